import { amount_in } from '#core/battle/attr/keys'
import type { Id } from '#core/battle/record'
import { random_arr } from '../random'
import type { Battle, Role } from '../state'
import { attributeOf } from './attributes'
import { findRoles } from './table'

interface Aim {
  affectcamp: number
  aoenum: number
  /** "random", "all", "self", or "max" or "min", "f" for the present or "h" for the record's value, and a key: "max_f_AD". */
  target: string
}

function measure(b: Battle, role: Role, kind: string, key: string): number {
  const own = role[key as 'hp' | 'mp']
  if (typeof own === 'number') return own
  return kind === 'h' ? amount_in(role.hero_info, key) : attributeOf(b, role, key)
}

/** Picks from a list by a rule; of equal ones the first in the table. Random picks are distinct. */
export function get_target(b: Battle, roles: Role[], rule: string, count: number): Role[] {
  const [, most, kind = 'f', key = ''] = /^(max|min)_(?:([fh])_)?(\w+)$/.exec(rule) ?? []
  if (most) {
    const sign = most === 'max' ? -1 : 1
    const values = new Map(roles.map((role) => [role, measure(b, role, kind, key) * sign]))
    return roles.sort((one, other) => (values.get(one) ?? 0) - (values.get(other) ?? 0)).slice(0, count)
  }
  if (rule === 'all' || (count >= roles.length && rule !== 'random')) return roles
  const left = roles.slice()
  const picked: Role[] = []
  while (picked.length < count && left.length) picked.push(random_arr(b, left, true) as Role)
  return picked
}

/** The targets of a skill used by `id`. */
export function choose(b: Battle, id: Id, { affectcamp, aoenum, target }: Aim): Id[] {
  if (target === 'self') return [id]
  const found = findRoles(b, id, { camp: affectcamp })
  return get_target(b, found, target, aoenum).map((role) => role.hero_id)
}
