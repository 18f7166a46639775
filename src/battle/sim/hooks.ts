import type { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import type { EffectInfo } from '#core/battle/effect'
import { type cleanType, target_type, zdbuff } from '#core/battle/enums'
import type { Id } from '#core/battle/record'
import type { Attack } from './attack/records'
import { listAt } from './indexes'
import type { Moment, MomentOf, Moments, Time, Times } from './moments'
import type { Battle, Buff, Role } from './state'

/*
 * Rules are rows. The loop, the hit and the buff factory know moments, never content:
 *
 *     effect('beitian', { on: { 'self.hit.absorb': [10, (b, role, buff, damage) => ...] } })
 *     source({ 'role.build': [10, init_gem] })
 *
 * Rows are numbered in tens. The number decides, then the holder's place in the table, then the order of creation.
 */

type Handler<M extends Moment> = (
  b: Battle,
  role: Role,
  buff: Buff,
  x: Moments[M]['x'],
  y: Moments[M]['y'],
) => Moments[M]['answer']
type On = { [M in Moment]?: [order: number, act: Handler<M>] }

/** How an effect came about. */
export interface Cause {
  entry: EffectInfo
  attack: Attack | null
  /** The effect that caused it. */
  buff: Buff | null
  otherinfo?: string
}

export interface EffectRow {
  /** When it acts as part of a skill; `hit` without it. */
  zd?: zdbuff
  /** As part of a skill: what it does to the target's HP, negative hurts. Such an entry leaves no buff on the target. */
  blow?: (b: Battle, attack: Attack, attacker: Role, target: Role, entry: EffectInfo) => number
  /** Added to the factor of all blows of the skill that has it; like `blow` it leaves no buff. */
  factor?: (entry: EffectInfo) => number
  /** It takes hold, or grows by a layer; of an effect without duration this is all there is. */
  start?: (b: Battle, role: Role, buff: Buff, cause: Cause) => void
  /** The same where a whole side holds it. */
  onSide?: (b: Battle, buff: Buff) => void
  end?: (b: Battle, role: Role, buff: Buff, reason: cleanType) => void
  on?: On
  /** What it adds to the extra attributes of its role. */
  adds?: (buff: Buff, extra: Record<string, number>) => void
  /** It hurts by a part of somebody's HP, which has a limit against bosses. */
  ofHp?: true
  /** Several uses at once are made as one, of that many times the amount. */
  sums?: true
  /** Ends when the barrier of its creator's side breaks. */
  untilBroken?: true
  /** Bosses are immune. */
  noBoss?: true
  /** A role has the state or has it not: whoever gave it, the first of several acts alone. */
  single?: true
}

interface Row extends EffectRow {
  on: On
  moments: Moment[]
}
const rows: Row[] = []
const PLAIN: Row = { on: {}, moments: [] }

export function effect(name: keyof typeof buff_name, row: EffectRow): void {
  if (rows[buff_name[name]]) throw new Error(`The effect ${name} has two rows`)
  const on = row.on ?? {}
  rows[buff_name[name]] = { ...row, on, moments: Object.keys(on) as Moment[] }
}

/** The names of all effects that have a rule. */
export const effectNames = (): string[] => rows.flatMap((_row, type) => buff_name[type] ?? [])

export function rowOf(type: buff_name | 0): Row {
  return rows[type] ?? PLAIN
}

/** When an entry of a skill acts; its condition "first" puts it before the blow is computed. */
export function check_zdbuff({ type, con_info }: EffectInfo): zdbuff {
  return con_info.first === undefined ? (rowOf(type).zd ?? zdbuff.hit) : zdbuff.first
}

/** Under whose id effects are found: the holder's, its side's, or 0 for anybody. */
function scopeOf(moment: Moment, id: Id): Id {
  if (moment.startsWith('self.') || moment.startsWith('foe.')) return id
  return moment.startsWith('side.') ? Math.sign(id) * target_type.teamhero : 0
}

/** The buff begins to act. */
export function hold(b: Battle, buff: Buff): void {
  for (const moment of rowOf(buff.type).moments) {
    const list = listAt(b.ix.held, moment, scopeOf(moment, buff.buffdim))
    const later = list.findIndex((other) => comesBefore(b, moment, buff, other))
    list.splice(later < 0 ? list.length : later, 0, buff)
  }
}

export function release(b: Battle, buff: Buff): void {
  for (const moment of rowOf(buff.type).moments) {
    const list = listAt(b.ix.held, moment, scopeOf(moment, buff.buffdim))
    const place = list.indexOf(buff)
    if (place >= 0) list.splice(place, 1)
  }
}

/** The one order in which effects act. */
function comesBefore(b: Battle, moment: Moment, one: Buff, other: Buff): boolean {
  const byRow = (rowOf(one.type).on[moment]?.[0] ?? 0) - (rowOf(other.type).on[moment]?.[0] ?? 0)
  if (byRow) return byRow < 0
  if (one.buffdim !== other.buffdim) return b.order.indexOf(one.buffdim) < b.order.indexOf(other.buffdim)
  return one.seq < other.seq
}

const NOBODY: readonly Buff[] = []

/** Whether anything that `id` holds acts at the moment. */
export function holds(b: Battle, moment: Moment, id: Id): boolean {
  return holders(b, moment, id).length > 0
}

/** Live, so that an effect which ended on the way is passed over; walk a copy of it. */
function holders(b: Battle, moment: Moment, id: Id): readonly Buff[] {
  return b.ix.held.get(moment)?.get(scopeOf(moment, id)) ?? NOBODY
}

const isFirst = ({ ix }: Battle, buff: Buff): boolean =>
  ix.buffs
    .get(buff.buffdim)
    ?.get(buff.type)
    ?.find(({ asleep }) => !asleep) === buff

function act(b: Battle, moment: Moment, buff: Buff, x: unknown, y: unknown): unknown {
  if (buff.asleep || (rowOf(buff.type).single && !isFirst(b, buff))) return undefined
  const role = b.ix.roles.get(buff.buffdim)
  const rule = rowOf(buff.type).on[moment]?.[1] as ((...args: unknown[]) => unknown) | undefined
  return role && rule?.(b, role, buff, x, y)
}

/** The first answer among the effects held by `id`, or undefined. */
export function ask<M extends MomentOf<'ask'>>(
  b: Battle,
  moment: M,
  id: Id,
  x?: Moments[M]['x'],
  y?: Moments[M]['y'],
): Moments[M]['answer'] {
  const live = holders(b, moment, id)
  if (live.length) {
    for (const buff of live.slice()) {
      const answer = live.includes(buff) ? act(b, moment, buff, x, y) : undefined
      if (answer !== undefined) return answer as Moments[M]['answer']
    }
  }
  return undefined
}

export function tell<M extends MomentOf<'tell'>>(
  b: Battle,
  moment: M,
  id: Id,
  x?: Moments[M]['x'],
  y?: Moments[M]['y'],
): void {
  const live = holders(b, moment, id)
  if (live.length) for (const buff of live.slice()) if (live.includes(buff)) act(b, moment, buff, x, y)
}

/** `value` as the effects held by `id` leave it. */
export function fold<M extends MomentOf<'fold'>>(
  b: Battle,
  moment: M,
  id: Id,
  value: number,
  y?: Moments[M]['y'],
): number {
  const live = holders(b, moment, id)
  if (!live.length) return value
  let result = value
  for (const buff of live.slice()) {
    if (live.includes(buff)) result = (act(b, moment, buff, result, y) as number | undefined) ?? result
  }
  return result
}

type Rule<T extends Time> = (b: Battle, ...what: Times[T]) => unknown
interface Sourced {
  order: number
  modes: readonly battle_mode[] | null
  rule: Rule<Time>
}
const sources = new Map<Time, Sourced[]>()

/** What an equipment system does; with `modes`, what these modes have alone. */
export function source(
  row: { [T in Time]?: [order: number, rule: Rule<T>] },
  modes: readonly battle_mode[] | null = null,
): void {
  for (const [time, [order, rule]] of Object.entries(row) as [Time, [number, Rule<Time>]][]) {
    const list = sources.get(time) ?? []
    sources.set(
      time,
      [...list, { order, modes, rule }].sort((one, other) => one.order - other.order),
    )
  }
}

/** A role may fall by what it brings along; then nothing more enters with it. */
const isGone = (b: Battle, role: Role): boolean => b.ix.roles.get(role.hero_id) !== role

/** Lets every source act in order; `true` when one of them ended the moment. */
export function at<T extends Time>(b: Battle, time: T, ...what: Times[T]): boolean {
  for (const { modes, rule } of sources.get(time) ?? []) {
    if (time === 'role.enter' && isGone(b, what[0] as Role)) return true
    if ((!modes || modes.includes(b.mode)) && (rule as Rule<T>)(b, ...what) === true) return true
  }
  return false
}
