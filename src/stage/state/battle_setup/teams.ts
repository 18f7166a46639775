import type { AttrObject } from '#core/battle/attr/keys'
import { get_attr_num } from '#core/battle/attr/numbers'
import type { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { get_talent } from '#core/battle/lookup'
import { check_pvp } from '#core/battle/modes'
import { keepsake_skill } from '#core/battle/monster'
import type { RoleRecord, SideInfo, SkillRecord, TeamMap } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'

export interface HeroSkill extends SkillRecord {
  Slot?: number
  skill_advance?: number
  skill_awake?: number
}

/** A hero of either side with its attributes summed, as its feature hands it over for a battle. */
export interface BattleHero {
  id: number
  mid: number
  level: number
  quality: number
  star: number
  talent_star?: number
  use_skin?: number
  /** All its attributes. */
  zdsxing: AttrObject
  skills: readonly HeroSkill[]
  keepsake?: { keepsake_id: number; star: number; level: number } | null
  csjx?: Record<string, { status?: number; star?: number }>
  /** Its seals by id. */
  fy_skill?: Record<string, { level: number }>
  /** Percent of its speed that the lineup asks for. */
  heroSpeedData?: number
  /** Outside player battles. */
  sum_mb_charm?: number
  /** The unit that fights in its place. */
  dzhero?: BattleHero
  dzmid?: number
  /** Equipment systems hand their own fields through. */
  [system: string]: unknown
}

/** A copy of the hero that fights as another unit: its looks, stars and skills, with the hero's own levels slot by slot. */
export function hero_dz(hero: BattleHero, other: BattleHero, withGems = false): BattleHero {
  const rows = ApiTool.getAPINodes('SKILLNEWGROUP', { CasterID: other.mid }) ?? []
  const own = keepsake_skill(other.mid)
  const skills = rows
    .filter(({ skill_id }) => !own.includes(skill_id))
    .map(({ skill_id, Slot }): HeroSkill => {
      const {
        skill_level = 1,
        skill_advance = 0,
        skill_awake = 0,
      } = hero.skills.find((skill) => skill.Slot === Slot) ?? {}
      return { skill_id, Slot, skill_level, skill_advance, skill_awake }
    })
  const { star, talent_star, csjx, csld, use_skin, keepsake } = other
  return {
    ...hero,
    ...{ star, talent_star, csjx, csld, use_skin, skills },
    ...(withGems && { equip_gem: other.equip_gem }),
    keepsake:
      keepsake && hero.keepsake ? { ...hero.keepsake, keepsake_id: keepsake.keepsake_id, star: keepsake.star } : null,
    dzhero: other,
    dzmid: hero.mid,
  }
}

/** The battle record of one hero. */
export function hero2battle(hero: BattleHero, mode: battle_mode): RoleRecord {
  const { zdsxing, skills, heroSpeedData = 100, dzhero, sum_mb_charm, fy_skill = {}, ...known } = hero
  const mid = dzhero?.mid ?? hero.mid
  const awake = Object.values(hero.csjx ?? {}).some(({ status }) => status === 1)
  const record: RoleRecord = {
    ...{ mp: 0, hp_prc: 100 },
    ...known,
    ...zdsxing,
    mid,
    roletype: role_type.hero,
    talent: awake ? 6 : get_talent(mid),
    skill_list: skills.map((skill) => ({ ...skill })),
    battle_soul: Object.fromEntries(Object.entries(fy_skill).map(([id, { level }]) => [id, level])),
  }
  if (!check_pvp(mode) && sum_mb_charm !== undefined) record.sum_mb_charm = sum_mb_charm
  if (heroSpeedData > 0 && heroSpeedData < 100) {
    record.AttactSpeed = get_attr_num((Number(record.AttactSpeed ?? 0) * heroSpeedData) / 100)
  }
  return record
}

/** What a feature changes about the player's heroes, by unit id. */
export type HeroChanges = Record<number, Partial<RoleRecord>>

function changed(record: RoleRecord, change: Partial<RoleRecord> | undefined): RoleRecord {
  if (!change) return record
  const { mid } = change
  if (mid === undefined) return { ...record, ...change }
  const skill_list = record.skill_list?.map((skill) => ({ ...skill, skill_id: 100 * mid + Number(skill.Slot ?? 0) }))
  return { ...record, ...change, use_skin: 0, skill_list }
}

/** The player's team in fighting order, keys 1, 2, 3 ...; who has no HP left stays away. */
export function start_battle(heroes: readonly BattleHero[], mode: battle_mode, changes: HeroChanges = {}): TeamMap {
  const records = heroes.map((hero) => hero2battle(hero, mode)).filter(({ hp_prc }) => Number(hp_prc) > 0)
  return Object.fromEntries(records.map((record, place) => [String(place + 1), changed(record, changes[record.mid])]))
}

/** In fighting order, keys -1, -2, -3 ... */
export const enemy_keys = (records: readonly RoleRecord[]): TeamMap =>
  Object.fromEntries(records.map((record, place) => [String(-place - 1), record]))

/** The opponent's team. */
export function enemy_battle(heroes: readonly BattleHero[], mode: battle_mode): TeamMap {
  return enemy_keys(heroes.map((hero) => hero2battle(hero, mode)))
}

/** The spirits of a side. Their quality is 1 whatever they are. */
export function lyao_battle(elves: readonly BattleHero[]): RoleRecord[] {
  return elves
    .filter(({ mid }) => mid)
    .map(({ zdsxing, skills, ...known }, place) => ({
      ...known,
      ...zdsxing,
      id: known.id ?? place,
      quality: 1,
      talent: get_talent(known.mid) || 1,
      skill_list: skills.map((skill) => ({ ...skill })),
    }))
}

/** Growth data of a team that battle rules read by the same names. */
const COPIED = [
  ...[
    'all_way_info',
    'battleCloth',
    'fruit_info',
    'gj_info',
    'shengyu',
    'dqlv',
    'unionjx',
    'space_skilljj',
    'hjjy_info',
  ],
  ...['huizhang_lv', 'jjyk_lv', 'mask_star', 'artifact_info', 'space_scene_id', 'zhenfa_jjie'],
] as const

/** The team-wide part of a side; equipment systems add theirs. */
export function team2zd(team: Readonly<Record<string, unknown>>, info: SideInfo): SideInfo {
  const copied = COPIED.filter((key) => team[key] !== undefined).map((key) => [key, team[key]])
  return { ...Object.fromEntries(copied), ...info }
}
