import { ApiTool } from '#core/tables/ApiTool'

export interface HeroSkill {
  skill_id: number
  skill_level: number
  skill_advance: number
  skill_awake: number
  Slot: number
}

/** Level, progress and awakening of a seal. */
export interface Seal {
  level: number
  jindu: number
  juexing: number
}

const numbers = {
  ...{ id: 0, mid: 0, level: 1, exp: 0, quality: 1, star: 1, talent_star: 0, use_skin: 0 },
  ...{ practice_refining: 0, jiuzi_advance: 0, shine_star: 0, shine_star_exp: 0, resonance_level: 0 },
  ...{ level_mount: 0, level_river: 0, level_exp_mount: 0, level_exp_river: 0, exceed_level: 0, exceed_exp: 0 },
  ...{ sw_level: 0, sw_exp: 0, ay_level: 0, ay_exp: 0 },
}

type Levels = Record<string, number>

/** One owned hero. */
export interface HeroRecord extends Record<keyof typeof numbers, number> {
  /** Of its kind: aptitude, and its place in the order of battle. */
  Talent: number
  enmity_priority: number
  /** Item ids of the equipment worn, and the six slots. */
  equip: number[]
  equip_info: object[]
  equip_gem: object[]
  /** By skill id. */
  skills: Record<string, HeroSkill>
  /** Owned skins and images of awakened forms, joined by "|". */
  skin: string
  battle_image: string
  skin_level: Levels
  skin_advance: Levels
  skin_refine: Levels
  /** Relation > consorts who are assigned to the hero. */
  hz_equip: Record<string, string[]>
  nine_word: number[]
  practice: Levels
  /** Progress of seals and beast souls as the server writes it, and as it is read. */
  battle_soul: Record<string, string>
  soul_beast: Record<string, string>
  fy_skill: Record<string, Seal>
  /** Awakened forms by kind. */
  csjx: Record<string, object>
  /** Slot > supporting hero; 0 is open and empty, -1 locked. */
  resonance_field: Levels
  soul_ice_frost: object
  soul_holy: object
  rapt: object[]
  /** Not looked at yet. */
  new: boolean
}

interface SkillInfo {
  /** Skill id > levels above the first, as JSON text. */
  level?: string
  advance?: Levels
  awake?: Levels
}

/** A hero as the server sends it: the record's fields, with its skills packed. */
export type SentHero = Partial<Omit<HeroRecord, 'skills'>> & { skill_info?: SkillInfo }

function levels_of(text: string | undefined): Levels {
  try {
    return JSON.parse(text || '{}') as Levels
  } catch {
    return {}
  }
}

/** Every skill of the hero's kind, at level 1 where the server names no other. */
function skills_of(mid: number, { level, advance = {}, awake = {} }: SkillInfo = {}): Record<string, HeroSkill> {
  const keepsake = String(ApiTool.getAPINode('KEEPSAKE', { hero: mid })?.skill ?? '').split('|')
  const more = levels_of(level)
  const rows = ApiTool.getAPINodes('SKILLNEWGROUP', { CasterID: mid }) ?? []
  const own = rows.filter(({ skill_id }) => !keepsake.includes(String(skill_id)))
  return Object.fromEntries(
    own.map(({ skill_id, Slot }) => [
      skill_id,
      {
        ...{ skill_id, Slot, skill_level: 1 + (more[skill_id] ?? 0) },
        ...{ skill_advance: advance[skill_id] ?? 0, skill_awake: awake[skill_id] ?? 0 },
      },
    ]),
  )
}

const seal_of = (text = ''): Seal => {
  const [level = 0, jindu = 0, juexing = 0] = text.split('|').map((part) => Number(part) || 0)
  return { level, jindu, juexing }
}

/** A record with every field, whatever the server has left out. Nothing for a kind that this build does not know. */
export function new_record(sent: SentHero): HeroRecord | undefined {
  const kind = ApiTool.getAPINode('HERO', { id: sent.mid })
  if (!kind || !sent.id) return undefined
  const { skill_info, ...known } = sent
  const whole = Object.fromEntries(
    Object.entries(numbers).map(([name, start]) => [name, Number(known[name as 'id'] ?? start) || 0]),
  ) as Record<keyof typeof numbers, number>
  return {
    ...{ equip: [], equip_info: [], equip_gem: [], skin: '', battle_image: '', hz_equip: {}, practice: {}, csjx: {} },
    ...{ skin_level: {}, skin_advance: {}, skin_refine: {}, soul_ice_frost: {}, soul_holy: {}, rapt: [] },
    ...{ battle_soul: {}, soul_beast: {}, nine_word: Array<number>(9).fill(0), new: false },
    resonance_field: { 1: 0, 2: -1, 3: -1, 4: -1 },
    ...known,
    ...whole,
    Talent: Number(kind.Talent),
    enmity_priority: Number(kind.enmity_priority),
    skills: skills_of(whole.mid, skill_info),
    fy_skill: Object.fromEntries(Object.entries(known.battle_soul ?? {}).map(([id, text]) => [id, seal_of(text)])),
  }
}
