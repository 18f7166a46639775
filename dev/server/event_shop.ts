/*
 * Sells the wares of an event run and keeps, for each run, how many of each she has bought. Daily
 * wares have a tally of their own, which `counts` empties on a new day, so sales and answers both
 * go through it.
 */
import { DAILY_WARE, lock_of, wares_of } from '#activity/state/event_wares'
import type { Cell } from '#core/tables/rows/cells'
import { type Held, per_run } from './calendar'
import { day_of } from './daily'
import type { Visit } from './define'
import { hero_of } from './handlers/heroes'
import { type Sale, sell } from './wares'

type Counts = Record<number, number>

const kept = per_run('event shop', () => ({ bought: {} as Counts, day: 0, today: {} as Counts }))

function counts(visit: Visit, run: Held) {
  const own = kept(run)
  const day = day_of(visit)
  if (own.day !== day) {
    own.day = day
    own.today = {}
  }
  return own
}

/** How often she has bought each thing. */
export function bought_in(visit: Visit, run: Held): Counts {
  const { bought, today } = counts(visit, run)
  return { ...bought, ...today }
}

/** Sells her something of the run's shop. Both numbers may come straight from a request. */
export function sell_in(visit: Visit, run: Held, id: Cell, num: Cell): Sale['outcome'] | 'locked' {
  // A ware with a `limit_libao_id` is treated like an unknown one and answers 'bad'.
  const row = wares_of(run.id).find((ware) => ware.id === Number(id) && !ware.limit_libao_id)
  if (!row) return 'bad'
  const stars_of = (mid: number, line: number) => {
    const hero = hero_of(visit.player, { mid })
    // Without the hero there is no number at all, while a hero without that line has 0 stars.
    return hero && Number(hero.csjx[line]?.star ?? 0)
  }
  if (lock_of(row, stars_of)) return 'locked'
  const { bought, today } = counts(visit, run)
  const ware = { id: row.id, award: row.award, cost: row.cost, limit: row.buy_limit }
  return sell(visit, ware, num, row.buy_limit_type === DAILY_WARE ? today : bought).outcome
}
