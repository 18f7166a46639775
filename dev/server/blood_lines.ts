/** What the server keeps of a player in the activities of the blood lines. */
import type { Cell } from '#core/tables/rows/cells'
import { is_blood_act, is_rerun, most_child_points, NOBODY } from '#festival/state/blood/acts'
import type { Feats } from '#festival/state/bloodgoods/feats'
import { act_run, type Held, per_run } from './calendar'
import { day_of } from './daily'
import type { Visit } from './define'
import { all_paid } from './ledger'
import { no_drops } from './play_drops'
import { profile } from './profile'

const POINTS_PER_YUAN = 10
export const POINTS_PER_CHILD = 10
const WEEK = 7

export const lines = per_run('blood lines', () => ({
  /** By pool: the draws since the last hero, and all. */
  pools: [
    { misses: 0, draws: 0 },
    { misses: 0, draws: 0 },
  ],
  /** Won by drawing and fighting. */
  point: 0,
  /** By phase, and how many have been counted there. */
  phase_points: {} as Record<number, number>,
  counted: 0,
  /** Children who have brought points. */
  children: [] as string[],
  /** Whom she draws for. */
  hero: NOBODY,
  /** Rows of prizes that come only once. */
  won: [] as number[],
  /** By hero: how often she was drawn. */
  heroes: {} as Record<number, number>,
  /** Draws that payments had earned, and that she has made. */
  charged: 0,
  /** Chapters whose award she has. */
  chapters: [] as number[],
  /** Days on which she came. */
  days: [] as number[],
  /** Awards that she has: for days, for coming, for heroes and for points. */
  signed: [] as number[],
  streak: [] as number[],
  collected: [] as number[],
  achieved: [] as number[],
  /** By row of its shop: how often she has bought it. */
  bought: {} as Record<number, number>,
  /** Rankings whose prizes have been sent. */
  prized: [] as string[],
}))

export function blood_run(visit: Visit, act: Cell | undefined): Held | undefined {
  const act_id = Number(act)
  return is_blood_act(act_id) ? act_run(visit, act_id) : undefined
}

/** What she has paid in that run, as far as it earns draws and points. */
export const paid_in = (visit: Visit, run: Held): number => (is_rerun(run.act_id) ? 0 : all_paid(visit.player, run))

export const child_points = (run: Held): number => POINTS_PER_CHILD * lines(run).children.length

/** Phases last a week. */
export const phases_of = ({ days = 0 }: Held): number => Math.ceil(days / WEEK)
const week_of = (run: Held): number => Math.min(phases_of(run), Math.max(1, Math.ceil(run.day / WEEK)))

/** In which phase it is; 0 where there is only one. */
export const phase_of = (run: Held): number => (phases_of(run) > 1 ? week_of(run) : 0)

export function points_of(visit: Visit, run: Held): number {
  const own = lines(run)
  const children = Math.min(child_points(run), most_child_points(profile(visit.player).user_vip))
  const points = own.point + POINTS_PER_YUAN * paid_in(visit, run) + children
  const week = week_of(run)
  own.phase_points[week] = (own.phase_points[week] ?? 0) + points - own.counted
  own.counted = points
  return points
}

/** She comes; each day counts once. */
export function come(visit: Visit, run: Held): void {
  const { days } = lines(run)
  const today = day_of(visit)
  if (run.running && !days.includes(today)) days.push(today)
}

/** How far she has come, as the awards ask for it. */
export function feats_of(visit: Visit, run: Held): Feats {
  const { pools, chapters, days, signed, streak, collected, achieved, heroes } = lines(run)
  return {
    act_id: run.act_id,
    point: points_of(visit, run),
    phase: phase_of(run),
    hhPoint: drops(run).points,
    boxes_id: chapters,
    sign_day: days.length,
    sign_pay: all_paid(visit.player, run),
    sign_lq: signed,
    heroNum: heroes,
    total_pick_num: pools.map(({ draws }) => draws),
    heroLq: collected,
    chengjiu_ylq: achieved,
    dayNum: days.length,
    lxdl_lq: streak,
  }
}

/** What her play has brought in a festival: today by item, and the points for its chapters. */
export const drops = per_run('blood drops', () => ({ ...no_drops(), points: 0 }))
