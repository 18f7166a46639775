import { get_hero } from '#core/battle/lookup'
import { keepsake_skill } from '#core/battle/monster'
import { Skill } from '#core/battle/Skill'
import { highest_level } from '#core/growth/levelling'
import { keyed } from '#core/keyed'
import type { zhb_zht } from '#core/names/hero'
import { ApiTool } from '#core/tables/ApiTool'
import { checks } from '#core/tools/checks'
import type { TitleRecord } from './gear/fed_lines'
import { shaped } from './shaped'

type Levels = Record<string, number>

/** Level, progress and awakening of a seal or a beast soul. */
export interface Seal {
  level: number
  jindu: number
  juexing: number
}

/** An awakened form; the one in use has status 1. */
export interface Form {
  /** Of the record: requests name a form by it. */
  id?: number
  form: number
  status: number
  star: number
  talent?: number
  /** The levels of its two skills, and of its holiness. */
  skill1?: number
  skill2?: number
  shengM?: number
}

/** What a hero's six paths bring forth, and the image that it shows. */
interface SacredObject {
  hallows_id: number
  level: number
  unlock_image: string
  use_image: number
}

/** All that the server keeps of a hero, as a new one has it. */
export const untrained = () => ({
  /** Of the record, and of its row in HERO. */
  id: 0,
  mid: 0,
  level: 1,
  /** All the experience that it was ever given. */
  exp: 0,
  quality: 1,
  star: 1,
  talent_star: 0,
  shine_star: 0,
  shine_star_exp: 0,
  exceed_level: 0,
  exceed_exp: 0,
  level_mount: 0,
  level_river: 0,
  level_exp_mount: 0,
  level_exp_river: 0,
  sw_level: 0,
  sw_exp: 0,
  ay_level: 0,
  ay_exp: 0,
  /** Item ids of the equipment, and record ids of the gems, that it wears. */
  equip: [] as number[],
  equip_gem: [] as number[],
  /** Owned skins and unsealed ones, ids joined by "|": read them with `ids_in`. */
  skin: '',
  battle_image: '',
  use_skin: 0,
  /** By skin id. */
  skin_level: {} as Levels,
  skin_advance: {} as Levels,
  skin_refine: {} as Levels,
  /** Relation > the consorts ("id_2") and children ("id_1") who attend it. */
  hz_equip: {} as Record<string, string[]>,
  /** Written out, since the form in which it arrives is read from here. */
  nine_word: [0, 0, 0, 0, 0, 0, 0, 0, 0],
  jiuzi_advance: 0,
  /** Item id > how many were used. */
  practice: {} as Levels,
  practice_refining: 0,
  /** By id, "level|progress|awakening". */
  battle_soul: {} as Record<string, string>,
  soul_beast: {} as Record<string, string>,
  soul_ice_frost: {} as Record<string, Seal>,
  soul_holy: {} as Record<string, Seal>,
  /** Earned with its gems. */
  gem_title: undefined as TitleRecord | undefined,
  /** By the type of form. */
  csjx: {} as Record<string, Form>,
  /** The level of its six paths, their gear and their sacred object. */
  csld: 0,
  liudao_equip: {} as Levels,
  liudao_sacred: undefined as SacredObject | undefined,
  /** Slot > kind of the supporting hero; 0 is open and empty, -1 locked. */
  resonance_field: { 1: 0, 2: -1, 3: -1, 4: -1 } as Levels,
  resonance_level: 0,
  /** Cultures that may attend it besides its own. */
  wenhua_add: [] as number[],
  /** Lamps. */
  rapt: [] as { rapt_id: number; level: number | string; talent: number }[],
})

type Kept = ReturnType<typeof untrained>

/** Each by skill id. */
export interface SkillInfo {
  /** Levels above the first, as JSON text. */
  level?: string
  advance?: Levels
  awake?: Levels
}

/** A hero as the server keeps and sends it. */
export type SentHero = Kept & { skill_info: SkillInfo }

/** One owned hero. What the server writes as text is read when it arrives. */
export interface HeroRecord extends Omit<Kept, 'battle_soul' | 'soul_beast'> {
  /** Of its kind: aptitude, and its place in the order of battle. */
  Talent: number
  enmity_priority: number
  /** The six slots of its equipment. */
  equip_info: { id: number; etype: zhb_zht }[]
  /** By skill id. */
  skills: Record<string, Skill>
  /** Its seals and beast souls by id. */
  fy_skill: Record<string, Seal>
  hshi: Record<string, Seal>
  /** Not looked at yet. */
  new: boolean
  /** Kind of the hero whom it supports. */
  resonance_mid?: number
  /** The costume effect that it wears. */
  ycfs?: number
  /** Its power and its rank when it was last sorted. */
  zl?: number
  order?: number
}

/** The ids of a text that joins them by "|". */
export const ids_in = (text: unknown): number[] =>
  String(text ?? '')
    .split('|')
    .map(Number)
    .filter(Boolean)

/** The numbers of a JSON object by their keys; none for any other text. */
export function levels_in(json: unknown): Levels {
  try {
    const entries = Object.entries(JSON.parse(String(json)))
    return keyed(Object.fromEntries(entries.map(([id, level]) => [id, Number(level) || 0])))
  } catch {
    return keyed()
  }
}

/** Every skill of that kind of hero, at level 1 where the server names no other. */
export function skills_with(mid: number, { level, advance, awake }: SkillInfo): Record<string, Skill> {
  const more = levels_in(level)
  const others = keepsake_skill(mid)
  const skills: Record<string, Skill> = {}
  for (const { skill_id, Slot } of ApiTool.getAPINodes('SKILLNEWGROUP', { CasterID: mid }) ?? []) {
    if (others.includes(skill_id)) continue
    const grown = { skill_advance: advance?.[skill_id], skill_awake: awake?.[skill_id] }
    skills[skill_id] = new Skill({ skill_id, Slot, skill_level: 1 + (more[skill_id] ?? 0), ...grown })
  }
  return skills
}

/** Reads "level|progress|awakening". Without a level there is nothing; a level of 0 may have progress. */
export function seal_of(text: unknown = ''): Seal {
  const parts = String(text).split('|')
  const [level = 0, jindu = 0, juexing = 0] = parts.map((part) => Math.trunc(Number(part)) || 0)
  return level || parts[0] === '0' ? { level, jindu, juexing } : { level: 0, jindu: 0, juexing: 0 }
}

/** The seals of a kind of hero. One that its quality has opened starts at level 1. */
export function seals_of(mid: number, quality: number, own: Readonly<Record<string, Seal>>): Record<string, Seal> {
  const seals: Record<string, Seal> = {}
  for (const id of ids_in(get_hero(mid)?.fyin)) {
    const seal = own[id]
    if (seal?.level) seals[id] = seal
    else if (ApiTool.getAPINode('SOUL', { id }))
      seals[id] = { level: Number(checks.check_fy(id, quality)), jindu: 0, juexing: 0 }
  }
  return seals
}

/** Its quality has changed. */
export function open_seals(hero: HeroRecord): void {
  hero.fy_skill = seals_of(hero.mid, hero.quality, hero.fy_skill)
}

const BEAST_TALENTS = [4, 5]
const USUAL_BEASTS = '1|2|3|4'

/** The beast souls of a kind of hero. Only the gifted ones have any. */
export function beasts_of(mid: number, texts: Readonly<Record<string, string>>): Record<string, Seal> {
  const kind = get_hero(mid)
  if (!BEAST_TALENTS.includes(Number(kind?.Talent))) return {}
  return Object.fromEntries(ids_in(kind?.soul_beast || USUAL_BEASTS).map((id) => [id, seal_of(texts[id])]))
}

/** Can no hero have this level? */
export const beyond_levels = (level: unknown): boolean => Number(level) > highest_level()

/** A record with every field, whatever the server has left out. Nothing for a kind or a level that this build does not know. */
export function new_record(sent: Partial<SentHero> | null | undefined): HeroRecord | undefined {
  const kind = get_hero(Number(sent?.mid))
  if (!sent || !kind || !Number(sent.id) || beyond_levels(sent.level)) return undefined
  const { battle_soul, soul_beast, ...kept } = shaped(untrained(), sent)
  const seals = Object.fromEntries(Object.entries(battle_soul).map(([id, text]) => [id, seal_of(text)]))
  return {
    ...kept,
    Talent: Number(kind.Talent),
    enmity_priority: Number(kind.enmity_priority),
    new: false,
    equip_info: [],
    skills: skills_with(kept.mid, sent.skill_info ?? {}),
    fy_skill: seals_of(kept.mid, kept.quality, seals),
    hshi: beasts_of(kept.mid, soul_beast),
  }
}
