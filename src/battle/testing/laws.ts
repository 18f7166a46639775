import { target_type } from '#core/battle/enums'
import type { LaunchRecord } from '#core/battle/record'
import { emptyPicture, follow, picture_of } from '../sim/picture'
import { over, step_alone } from '../sim/road'
import { takeOrders } from '../sim/show'
import '../sim/rules'
import { load, newBattle, save } from '../sim/save'
import type { Battle } from '../sim/state'

/** More steps than any battle of a checked record can have. */
const ENDLESS = 200_000

function fail(b: Battle, law: string): never {
  throw new Error(`${law} (round ${b.round_num}, step ${b.steps}, phase ${b.at})`)
}

/** What is not the same after JSON: the path to it, or nothing. */
function unsaved(value: unknown, path = 'battle'): string {
  if (typeof value === 'number')
    return Number.isFinite(value) && !Object.is(value, -0) ? '' : `${path} is ${Object.is(value, -0) ? '-0' : value}`
  if (value === undefined || typeof value === 'function') return `${path} is ${typeof value}`
  if (typeof value !== 'object' || value === null) return ''
  const plain = Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype
  if (!plain) return `${path} is no plain record`
  for (const key in value) {
    const found = unsaved((value as Record<string, unknown>)[key], `${path}.${key}`)
    if (found) return found
  }
  return ''
}

/** What must hold between any two steps. */
export function checkState(b: Battle): void {
  const { ix: _ix, show: _show, rec: _rec, ...state } = b
  const odd = unsaved(state)
  if (odd) fail(b, odd)
  const known = (id: number): boolean => id === 0 || Math.abs(id) >= target_type.hero || b.roles[id] !== undefined
  for (const role of b.ix.roles.values()) {
    if (!(role.hp >= 0 && role.hp <= role.maxHp)) fail(b, `${role.hero_id} has ${role.hp} of ${role.maxHp} HP`)
    if (!(role.mp >= 0 && role.mp <= role.max_mp)) fail(b, `${role.hero_id} has ${role.mp} of ${role.max_mp} mana`)
  }
  for (const { buffdim, EffectParam } of b.buffs) if (!known(buffdim)) fail(b, `${EffectParam} acts on nobody`)
  for (const { EventPlayer } of b.triggers) if (!known(EventPlayer)) fail(b, 'a trigger belongs to nobody')
  for (const { hero_id } of [...b.round_atk, ...b.temp_atk]) if (!known(hero_id)) fail(b, 'an attack has no attacker')
}

/** The path to the first difference of two saved battles or pictures. It runs at every step, so it builds no path in vain. */
function difference(one: unknown, other: unknown): string {
  if (Object.is(one, other)) return ''
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) {
    return `: ${JSON.stringify(one)} and ${JSON.stringify(other)}`
  }
  const left = one as Record<string, unknown>
  const right = other as Record<string, unknown>
  for (const key in left) {
    const found = difference(left[key], right[key])
    if (found) return `.${key}${found}`
  }
  for (const key in right) {
    if (!(key in left) && right[key] !== undefined) return `.${key}${difference(undefined, right[key])}`
  }
  return ''
}

/** Walks a battle that was left alone and one that was visited side by side, to the first step where they differ. */
function explain(rec: LaunchRecord, law: string, visit: (b: Battle) => Battle): never {
  const alone = newBattle(rec)
  let visited = newBattle(rec)
  while (!over(alone)) {
    const at = alone.at
    step_alone(alone)
    visited = visit(visited)
    step_alone(visited)
    const found = difference(JSON.parse(save(alone)), JSON.parse(save(visited)))
    if (found) fail(alone, `${law} from ${at} on: ${found}`)
  }
  fail(alone, `${law} in the order of keys`)
}

function freeze<T>(value: T): T {
  if (typeof value === 'object' && value !== null && !Object.isFrozen(value)) {
    Object.freeze(value)
    for (const inner of Object.values(value)) freeze(inner)
  }
  return value
}

export interface Course {
  /** Stops before this round. */
  until?: number
  /** Checks and saves at every so many steps. */
  every?: number
}

/** Runs a battle to its end or a round; `visit` may replace it between two steps. */
function go(rec: LaunchRecord, { until = Number.POSITIVE_INFINITY }: Course, visit: (b: Battle) => Battle): Battle {
  let b = newBattle(rec)
  while (!over(b) && !(b.at === 'round' && b.round_num >= until)) {
    step_alone(b)
    b = visit(b)
    if (b.steps > ENDLESS) fail(b, 'The battle does not end')
  }
  return b
}

/**
 * Plays the record and proves the laws on the way: played, computed, saved and continued battles end equal, nothing changes the
 * record, the state is sound between the steps, and whoever follows the orders sees what the battle holds.
 */
export function lawful(record: LaunchRecord, course: Course = {}): Battle {
  const every = course.every ?? 10
  const rec = freeze(structuredClone(record))
  const computed = go(rec, course, (b) => b)
  const seen = emptyPicture()
  const played = go(rec, course, (b) => {
    for (const order of takeOrders(b)) follow(seen, freeze(order))
    if (b.steps % every === 0) checkState(b)
    const unseen = difference(seen, picture_of(b))
    if (unseen) fail(b, `Orders and battle differ at ${unseen}`)
    return b
  })
  const continued = go(rec, course, (b) => (b.steps % every === 0 ? load(save(b)) : b))
  checkState(computed)
  const end = save(computed)
  if (save(played) !== end) explain(rec, 'Played and computed battles differ', (b) => ({ ...b, show: [] }))
  if (save(continued) !== end) explain(rec, 'A saved and continued battle differs', (b) => load(save(b)))
  return computed
}
