/*
 * Runs the daily sign-in: a cycle of numbered days, one award for each signature, and boxes that
 * open at certain counts. Each request first goes through `today`, which works out the day of the
 * cycle and puts a fresh record in place once a new cycle has begun. Signing and making up a
 * missed day both hand out the next award in line, so the count of signatures picks the award, not
 * the calendar day.
 */
import { gold } from '#core/growth/cost'
import { plain_outcome } from '#core/names/outcomes'
import { late_sign_in, sign_in, sign_in_gift } from '#player/state/outcomes'
import { make_up_price } from '#player/state/sign_in'
import { starting } from '../accounts'
import { DAY } from '../calendar'
import { claim } from '../claims'
import { day_of, day_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { give, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'

/** A box is known by the days that it needs. */
const BOXES = [
  { id: 3, award: '4#1001#2' },
  { id: 10, award: '4#1059#3' },
  { id: 17, award: '4#1060#2' },
  { id: 28, award: '4#974#1|2#0#200' },
]

interface Cycle {
  kind: number
  /**
   * Awards handed out in this cycle, and so also the index of the next row.
   */
  count: number
  /** The day of the cycle on which she last signed. */
  signed: number
  /**
   * Make-up signatures bought in this cycle; the price of the next one is worked out from it.
   */
  bu_q: number
  boxes: number[]
}

const kept = corner('sign', (): { cycle?: Cycle } => ({}))

/** A cycle has as many days as there are awards. The first begins on the day on which she came. */
function today(visit: Visit): { day: number; own: Cycle } {
  const days = rows('DAILYSIGN').length
  const record = kept(visit.player)
  const age = Math.max(0, day_of(visit) - day_of({ now: visit.player.since }))
  // With 30 awards, an age of 64 days gives kind 2 and day 5.
  const kind = Math.floor(age / days)
  const day = (age % days) + 1
  if (record.cycle?.kind !== kind) {
    // A player who had an earlier cycle starts with a count of 0. On a first record, 3 missed days
    // on day 5 give a count of 2, and the floor of 0 covers days 1 and 2.
    const missed = record.cycle ? day : starting(visit.player, { fresh: day, played: 3, top: 1 })
    record.cycle = { kind, count: Math.max(0, day - missed), signed: 0, bu_q: 0, boxes: [] }
  }
  return { day, own: record.cycle }
}

const boxes_of = ({ boxes }: Cycle) =>
  BOXES.map(({ id, award }) => ({ day: id, award, lq: Number(boxes.includes(id)) }))

function give_next(visit: Visit, own: Cycle): void {
  // The old count is the index: a count of 4 hands out the fifth row and leaves 5.
  const row = rows('DAILYSIGN')[own.count++]
  if (!row) return
  const doubled = row.vip > 0 && profile(visit.player).user_vip >= row.vip
  give(visit, [{ type: row.type, id: row.item_id, num: row.num * (doubled ? 2 : 1) }])
}

export const dots: Dots = {
  shouqi_qdao(visit) {
    const { day, own } = today(visit)
    return own.signed !== day
  },
}

export const handlers: Handlers = {
  CS_SIGN_INFO(_, visit) {
    const { day, own } = today(visit)
    const { kind, count, bu_q } = own
    const begin = day_start(visit) - (day - 1) * DAY
    // The last unit of time before the next cycle begins.
    const end = begin + rows('DAILYSIGN').length * DAY - 1
    return {
      state: plain_outcome.done,
      kind,
      begin,
      end,
      day,
      count,
      bu_q,
      has_sign: Number(own.signed === day),
      box: boxes_of(own),
    }
  },

  CS_SIGN(_, visit) {
    const { day, own } = today(visit)
    if (own.signed === day) return { state: sign_in.twice }
    own.signed = day
    deed(visit, 'sign')
    give_next(visit, own)
    return { state: sign_in.done }
  },

  CS_SIGN_BUQIAN(_, visit) {
    const { day, own } = today(visit)
    // Today must be signed first, so a count below the day means missed days: on day 5 a count of
    // 3 leaves two to make up.
    if (own.signed !== day) return { state: late_sign_in.bad }
    if (own.count >= day) return { state: late_sign_in.none_left }
    if (!take(visit, [gold(make_up_price(own.bu_q))])) return { state: late_sign_in.too_poor }
    own.bu_q++
    give_next(visit, own)
    return { state: late_sign_in.done, count: own.count }
  },

  CS_SIGN_BOX({ day = 0 }, visit) {
    const { own } = today(visit)
    // Boxes are measured by the count, so days made up later help to reach them.
    const boxes = BOXES.map((box) => ({ ...box, now: own.count, need: box.id }))
    const { outcome } = claim(visit, boxes, own.boxes, day)
    return { state: sign_in_gift[outcome], box: boxes_of(own) }
  },
}
