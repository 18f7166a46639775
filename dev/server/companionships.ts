/** What two companions share: food, notes, a wish to part and the tasks of a week. */
import { xztask_type } from '#core/names/social'
import { awards } from '#core/tools/awards'
import { by_freshness } from '#social/state/companions'
import { DAY } from './calendar'
import { day_of, type Moment, week_start } from './daily'
import { deeds } from './deeds'
import { payments } from './ledger'
import { manner, shuffled } from './others'
import { profile } from './profile'
import { rows } from './rows'
import { type Companionship, type Tie, ties_of } from './ties'
import { corner, type Player, type World } from './World'

/** After a bond has ended she waits so long for the next; food keeps so long. */
export const COLD = DAY
export const FRESH = 3 * DAY
export const cold = corner('companion_cold', () => ({ until: 0 }))

export interface Pair {
  bond: Companionship
  tie: Tie
  other: Player
}

export function pair_of(world: World, player: Player): Pair | undefined {
  for (const { tie, other } of ties_of(world, player)) if (tie.companions) return { tie, other, bond: tie.companions }
  return undefined
}

export function add_food(bond: Companionship, now: number, seed: number): void {
  const [row] = shuffled(rows('IF_FOOD'), seed)
  if (!row) return
  bond.foods.push({ id: ++bond.last_food, food_id: row.equip_id, expire_time: now + FRESH, quality: row.Quality })
}

/** When the next food spoils; 0 if there is none. */
export const last_expiry = ({ foods }: Companionship, now: number): number =>
  by_freshness(foods).find(({ expire_time }) => expire_time > now)?.expire_time ?? 0

/** A day of their tasks begins at this hour, and a week on Monday. */
const DAWN = 5

/** Days of this week on which she has been here. */
const visits = corner('companion_visits', () => ({ days: [] as number[] }))
export function note_visit(moment: Moment): void {
  const { days } = visits(moment.player)
  const today = day_of(moment, DAWN)
  if (!days.includes(today)) visits(moment.player).days = [...days.slice(-6), today]
}

/** The tasks of this week. */
export function week_of({ week }: Companionship, moment: Moment) {
  const start = week_start(moment, DAWN)
  if (week.start !== start) {
    week.start = start
    week.claimed = {}
    week.donated = {}
  }
  return week
}

const DEEDS: Partial<Record<number, (player: Player, start: number) => number>> = {
  [xztask_type.login_day]: (player, start) =>
    visits(player).days.filter((day) => day >= day_of({ now: start }, DAWN)).length,
  [xztask_type.charge_day]: (player, start) =>
    new Set(payments(player, { start, end: Infinity }).map(({ time }) => day_of({ now: time }, DAWN))).size,
  [xztask_type.charge_ybao]: (player, start) =>
    payments(player, { start, end: Infinity }).reduce((sum, { num }) => sum + num * 10, 0),
  [xztask_type.task_hydu]: (player, start) => deeds(player, 'hydu', start),
  [xztask_type.xhao_ybao]: (player, start) => deeds(player, 'ybao', start),
}

export const item_of = (task_name: string): number => Number(awards.get_cost(task_name).id)

/** How much one of the two has done of a task this week. A resident does her half of it day by day. */
export function share(bond: Companionship, who: Player, id: number, now: number): number {
  const task = rows('IFWEEKTASK').find((row) => row.id === id)
  const week = week_of(bond, { player: who, now })
  if (!task) return 0
  if (manner(who)) return Math.floor(((task.num / 2) * Math.min(6 * DAY, now - week.start)) / (6 * DAY))
  if (task.type === 2) return week.donated[who.user_id]?.[id] ?? 0
  return DEEDS[Number(task.task_type)]?.(who, week.start) ?? 0
}

export const level_of = (player: Player): number => profile(player).user_lv
