import { role_type } from '#core/battle/enums'
import { source } from '../hooks'
import { attributeOf } from '../roles/attributes'
import { hero_arr, isDead } from '../roles/table'
import type { Battle, Role } from '../state'

/** As soon as it is full, when nobody is left to act in the round, or once the order of action is settled. */
type When = 'full' | 'gap' | 'order'

/** A kind of counter. A holder's counters have the keys "name" or "name:anything". */
interface Counter {
  /** Its place among those that fire at the same moment. */
  order: number
  needs(b: Battle, holder: Role, key: string): number
  /** Nothing: not now. */
  when(b: Battle, holder: Role, key: string): When | undefined
  /** All that it has gathered fires at once. */
  all?(b: Battle, holder: Role, key: string): boolean
  /** So many uses at once, where that has a limit of its own. */
  most?(b: Battle, holder: Role, key: string): number
  /** Queues the attack or creates the effects, for `snum` uses that are paid. */
  fire(b: Battle, holder: Role, key: string, snum: number): void
}

const counters = new Map<string, Counter>()
const counterOf = (key: string): Counter | undefined => counters.get(key.split(':', 1)[0] ?? '')

export function counter(name: string, row: Counter): void {
  counters.set(name, row)
}

function add(b: Battle, holder: Role, key: string, amount: number, needs: number): void {
  const count = Math.max((holder.charges[key] ?? 0) + amount, 0)
  holder.charges[key] = count
  b.show?.push({ kind: 'figure', id: holder.hero_id, op: 'charge', key, count, needs })
}

const needed = (b: Battle, holder: Role, key: string): number => Math.max(counterOf(key)?.needs(b, holder, key) || 1, 1)

function discharge(b: Battle, holder: Role, key: string, now: When): boolean {
  const row = counterOf(key)
  const needs = needed(b, holder, key)
  const full = Math.floor((holder.charges[key] ?? 0) / needs)
  if (!row || !full || isDead(holder) || row.when(b, holder, key) !== now) return false
  const snum = row.all?.(b, holder, key) ? full : Math.min(full, row.most?.(b, holder, key) ?? 1)
  add(b, holder, key, -snum * needs, needs)
  row.fire(b, holder, key, snum)
  return true
}

/** Pays for one use that the caller sets off; false: there is not enough. */
export function pay(b: Battle, holder: Role, key: string): boolean {
  const needs = needed(b, holder, key)
  if ((holder.charges[key] ?? 0) < needs) return false
  add(b, holder, key, -needs, needs)
  return true
}

/** Counts, and fires what is due when full. */
export function charge(b: Battle, holder: Role, key: string, amount = 1): void {
  add(b, holder, key, amount, needed(b, holder, key))
  discharge(b, holder, key, 'full')
}

/** All counters in the order in which they fire: by kind, then the faster holder first; of equal guardians the enemy's. */
function held(b: Battle): { holder: Role; key: string }[] {
  const speed = (role: Role): number => attributeOf(b, role, 'AttactSpeed')
  const place = (key: string): number => counterOf(key)?.order ?? 0
  return hero_arr(b)
    .flatMap((holder) => Object.keys(holder.charges).map((key) => ({ holder, key })))
    .sort(
      (one, other) =>
        place(one.key) - place(other.key) ||
        speed(other.holder) - speed(one.holder) ||
        (one.holder.roletype === role_type.guard ? one.holder.hero_id - other.holder.hero_id : 0),
    )
}

source({
  'turn.gap': [10, (b) => held(b).some(({ holder, key }) => discharge(b, holder, key, 'gap'))],
  'round.order': [
    90,
    (b) => {
      for (const { holder, key } of held(b)) discharge(b, holder, key, 'order')
    },
  ],
})
