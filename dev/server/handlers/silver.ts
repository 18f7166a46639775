/*
 * Runs a card game of a timed event in two steps: she buys a draw, then turns a card for it.
 * Buying uses up the free draws of the day before the paid ones, and adds one to the cards that
 * wait in this run. Turning picks a random row, takes one waiting card away and gives the award.
 * The counts of draws belong to the day, the waiting cards to the run.
 */
import {
  draw_cost,
  FREE_DRAWS,
  next_step,
  paid_draws,
  SILVER_CARDS,
  silver_card,
  silver_purchase,
} from '#activity/state/silver/rules'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import { per_run, type Run, run_of } from '../calendar'
import { daily } from '../daily'
import type { Handlers } from '../define'
import { draw } from '../draws'
import { give, take } from '../give'
import { profile } from '../profile'
import { rows } from '../rows'

const RUN = SILVER_CARDS * 100

export const runs: Run[] = [
  {
    act_id: SILVER_CARDS,
    name: '碎银翻牌',
    text: '六张牌扣在桌上，碎银也能翻出好运',
    banner: 3,
    kind: acty_type.xianshi,
    days: 7,
    level: 10,
  },
]

const today = daily('silver_draws', () => ({ free: FREE_DRAWS, paid: 0 }))
/** Draws whose card she has not turned yet. */
const bought = per_run('silver', () => ({ cards: 0 }))

export const handlers: Handlers = {
  CS_CYGG_MAIN(_, visit) {
    const run = run_of(visit, RUN)
    // The answer is the same whether the run is still going or over, as long as `run_of` finds
    // one.
    return run ? { state: plain_outcome.done, ...today(visit), ...bought(run) } : { state: plain_outcome.refused }
  },

  CS_ACT_CYGG_BUY(_, visit) {
    const run = run_of(visit, RUN)
    if (!run?.running) return { state: silver_purchase.refused }
    const own = today(visit)
    const vip = profile(visit.player).user_vip
    const is_free = own.free > 0
    // The paid limit matters once the free draws are gone, and it depends on her VIP level.
    if (!is_free && own.paid >= paid_draws(vip))
      return { state: next_step(vip) ? silver_purchase.needs_vip : silver_purchase.none_left }
    // Payment is the last check, so a refusal leaves both counts as they were.
    if (!is_free && !take(visit, [draw_cost()])) return { state: silver_purchase.needs_silver }
    if (is_free) own.free--
    else own.paid++
    bought(run).cards++
    return { state: is_free ? silver_purchase.free : silver_purchase.paid }
  },

  /** A card that she has bought can still be turned after the end. */
  CS_ACT_CYGG_CHOU(_, visit) {
    const run = run_of(visit, RUN)
    if (!run) return { state: silver_card.refused }
    if (!bought(run).cards) return { state: silver_card.not_bought }
    const [card] = draw(rows('CYGGAWARD'), 1)
    if (!card) return { state: silver_card.refused }
    // The card is used up after a row has been found; an empty draw leaves it waiting.
    bought(run).cards--
    return { state: silver_card.turned, id: card.id, awards: give(visit, card.award, 'add') }
  },
}
