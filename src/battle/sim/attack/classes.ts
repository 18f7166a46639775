import { skill_type } from '#core/battle/enums'
import type { Battle, Skill } from '../state'
import type { Attack, DamageRecord } from './records'

/** The steps of an attack that a skill may have of its own. */
interface AttackRow {
  before_caldamage?: (b: Battle, attack: Attack) => void
  after_caldamage?: (b: Battle, attack: Attack) => void
  /** Replaces how one record is applied to its target. */
  hit_ef?: (b: Battle, attack: Attack, record: DamageRecord, apply: () => void) => void
  after_buff_hit?: (b: Battle, attack: Attack, record: DamageRecord) => void
  before_attack_end?: (b: Battle, attack: Attack) => void
}

const COMMON = 'CommonAttack'
const classes = new Map<string, AttackRow>([[COMMON, {}]])
const skill_map = new Map<string, string>()

/** A class of skills; `keys` are skill ids, or "guard" and the id of a guardian's skill. */
export function attack(name: string, keys: readonly (number | string)[], row: AttackRow): void {
  classes.set(name, row)
  for (const key of keys) skill_map.set(String(key), name)
}

/** The class of a skill: by its id, else by its base skill. */
export function classOf({ skill_type: type, skill_id, base_skill }: Skill): string {
  if (type === skill_type.guard) return skill_map.get(`guard${skill_id}`) ?? COMMON
  if (type !== skill_type.skill) return COMMON
  return skill_map.get(String(skill_id)) ?? skill_map.get(String(base_skill)) ?? COMMON
}

export const stepsOf = ({ cls }: Attack): AttackRow => classes.get(cls) ?? {}
