import { buff_name } from '#core/battle/buff_name'
import type { Conditions } from '#core/battle/effect'
import { check_mode } from '#core/battle/modes'
import type { Id } from '#core/battle/record'
import { oz_log } from '#core/log'
import type { Attack } from '../attack/records'
import { check_galiv } from '../random'
import { checkBoss } from '../roles/boss'
import { findRoles } from '../roles/table'
import type { Battle, Buff, Role } from '../state'
import { checkState } from './live'

/** What a condition is asked about. */
export interface Asked {
  /** Who would receive or holds the effect; a side has none. */
  role: Role | undefined
  /** Who causes it. */
  creator: Id
  attack: Attack | null
}

type Value = number | string
/** `once` is only asked when the effect is made: it may draw. */
interface ConditionRow {
  gate?: (b: Battle, value: Value, asked: Asked) => boolean
  once?: (b: Battle, value: Value, asked: Asked) => boolean
}

/** "2" or "1_3". */
const isOneOf = (list: Value, value: number): boolean => String(list).split('_').map(Number).includes(value)
const typeNamed = (name: Value): buff_name => buff_name[String(name) as keyof typeof buff_name]
const hasUnit = (b: Battle, id: Id, unit: Value): boolean =>
  findRoles(b, id, { type: 1 }).some(({ mid }) => isOneOf(unit, mid))

const GATES: Record<string, ConditionRow> = {
  rnd: { once: (b, percent) => check_galiv(b, Number(percent)) },
  herotype: { gate: (_b, types, { role }) => role !== undefined && isOneOf(types, role.herotype) },
  boss: { gate: (b, _value, { role }) => role !== undefined && checkBoss(b, role.hero_id, 2) },
  pvp: { gate: (b) => b.isPVP },
  pve: { gate: (b) => !b.isPVP },
  mode: { gate: (b, mode) => mode === b.mode || check_mode(b.mode, String(mode)) },
  stage: { gate: (b, stage) => stage === b.stage_id },
  battle_id: { gate: (b, id) => id === b.rec.stage_data?.battle_id },
  round: { gate: ({ round_num }, round) => round === (round_num % 2 ? 'odd' : 'even') || isOneOf(round, round_num) },
  enemy: { gate: (_b, _value, { role, creator }) => role !== undefined && role.hero_id * creator < 0 },
  hashero: { gate: (b, unit, { creator }) => hasUnit(b, creator, unit) },
  nohero: { gate: (b, unit, { creator }) => !hasUnit(b, creator, unit) },
  teamhasxt: {
    gate: (b, line, { creator }) =>
      findRoles(b, creator, { type: 1 }).some(({ hero_info }) => isOneOf(line, Number(hero_info.wenhua))),
  },
  has: { gate: (b, name, { role }) => role !== undefined && checkState(b, role, typeNamed(name)) },
  no: { gate: (b, name, { role }) => role === undefined || !checkState(b, role, typeNamed(name)) },
}

const CONDITIONS = new Map(Object.entries(GATES))

/** Keys that say how much, how long or how firmly; whoever applies them reads them from the buff. */
const READ = new Set(
  (
    'ceng cun byattr self baseattr byhp teamsx bydmg dmgtype bybossdmg maxValue noclean nobuff noattr extraadd attadd noround ' +
    'concheck valcheck buffmul hplosemul dieremove eftr eftlimit maxtime htalent trigger tnum ef type ttype doef tar weak ' +
    'action xhzs kbdr maxadd usetimes cd conuse dmgbyh dmgbyself dmgbyskill xuetong talentzu talentzu2 fuhuo_type poison shenwei ' +
    'first name bufftype thid thef info when kbgr'
  ).split(' '),
)

export const conditionKeys = (): string[] => [...CONDITIONS.keys(), ...READ]

/** The effects that a buff sets off. */
export const doefOf = ({ con_info: { doef } }: Buff): string => (typeof doef === 'string' ? doef : '')

/** Whether an effect may be made; draws where a chance is written, in the order of the text. An unknown key holds. */
export function mayBegin(b: Battle, conditions: Conditions, asked: Asked): boolean {
  for (const key in conditions) {
    const row = CONDITIONS.get(key)
    const test = row?.once ?? row?.gate
    if (test && !test(b, conditions[key] ?? 1, asked)) return false
    if (!row && !READ.has(key)) oz_log(`Unknown condition ${key}`, 'error')
  }
  return true
}

/** Whether the conditions of an effect still hold; never draws. */
export function check_condition(b: Battle, conditions: Conditions, asked: Asked): boolean {
  for (const key in conditions) if (CONDITIONS.get(key)?.gate?.(b, conditions[key] ?? 1, asked) === false) return false
  return true
}
