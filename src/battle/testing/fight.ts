import { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import { role_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import type { LaunchRecord, RoleRecord, TeamMap } from '#core/battle/record'
import type { Battle, Role } from '../sim/state'
import { loadContent } from './content'
import { type Course, lawful } from './laws'

/** A combatant in a few words; what is not said is plain: 1000 HP, 100 attack, 100 armour, one blow. */
export type Member = Partial<RoleRecord> & {
  /** Effects of its only blow, "damage#0|0|0|100|0|0|0" without them. */
  blow?: string
  /** Effects that it begins with. */
  given?: string
}

const BLOW = 'damage#0|0|0|100|0|0|0'
const PLAIN = { HP: 1000, AD: 100, AD_Armor: 100, AttactSpeed: 100 }
/** Its blows weigh the same against players and monsters, whatever the tuning gives everybody by nature. */
const LEVELLED = Object.fromEntries(['PVP_DMG', 'HYSZ_DMG'].map((key) => [key, -(fconfig.natural[key] ?? 0)]))

function member({ blow = BLOW, given, ...known }: Member, place: number): RoleRecord {
  const skill = { skill_level: 1, affectcamp: -1, aoenum: 1, target: 'random', CD: 0 }
  const skill_list = [
    { ...skill, skill_id: 900 + place, action_s: 'atk', EffectParam: blow },
    ...(given ? [{ ...skill, skill_id: 950 + place, action_s: 'passive', EffectParam: given }] : []),
  ]
  return { mid: 9056, roletype: role_type.hero, ...PLAIN, ...LEVELLED, skill_list, ...known }
}

export const team = (members: readonly Member[], sign: 1 | -1): TeamMap =>
  Object.fromEntries(members.map((one, place) => [String(sign * (place + 1)), member(one, place + 1)]))

export interface Terms extends Course {
  seed?: number
  mode?: battle_mode
  record?: Partial<LaunchRecord>
}

/** Lets two teams fight, under the laws of every battle. Ids are 1, 2 ... and -1, -2 ... in order. */
export function fight(ours: readonly Member[], theirs: readonly Member[], terms: Terms = {}): Battle {
  loadContent()
  const { seed = 1, mode = battle_mode.jjc, record = {}, ...course } = terms
  const hero_data = { 1: team(ours, 1), 2: team(theirs, -1) }
  return lawful({ mode, startTime: seed, hero_data, ...record }, { every: 1, ...course })
}

/** Two teams that have taken the field, before the first round: to hit and bewitch by hand. */
export const field = (ours: readonly Member[], theirs: readonly Member[], terms: Terms = {}): Battle =>
  fight(ours, theirs, { ...terms, until: 1 })

/** The role, which must stand. */
export function role(b: Battle, id: number): Role {
  const found = b.ix.roles.get(id)
  if (!found) throw new Error(`${id} is not there in round ${b.round_num}`)
  return found
}

/** The names of the effects on a role. */
export const effectsOn = (b: Battle, id: number): string[] =>
  (b.ix.all.get(id) ?? []).map(({ type }) => buff_name[type])
