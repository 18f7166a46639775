import { draw_cost, FREE_DRAWS, next_step, paid_draws, SILVER_CARDS } from '#activity/state/silver/rules'
import { acty_type } from '#core/names/activity'
import { per_run, type Run, run_of } from '../calendar'
import { daily } from '../daily'
import type { Handlers } from '../define'
import { draw } from '../draws'
import { give, take } from '../give'
import { profile } from '../profile'
import { by_rules, rows } from '../rows'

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
    return run ? { state: 1, ...today(visit), ...bought(run) } : { state: 0 }
  },

  CS_ACT_CYGG_BUY(_, visit) {
    const run = run_of(visit, RUN)
    if (!run?.running) return { state: 0 }
    const own = today(visit)
    const vip = profile(visit.player).user_vip
    const is_free = own.free > 0
    if (!is_free && own.paid >= by_rules(() => paid_draws(vip)))
      return { state: by_rules(() => next_step(vip)) ? 3 : 2 }
    if (!is_free && !take(visit, [by_rules(draw_cost)])) return { state: 4 }
    if (is_free) own.free--
    else own.paid++
    bought(run).cards++
    return { state: is_free ? 1 : 5 }
  },

  /** A card that she has bought can still be turned after the end. */
  CS_ACT_CYGG_CHOU(_, visit) {
    const run = run_of(visit, RUN)
    if (!run) return { state: 0 }
    if (!bought(run).cards) return { state: 1 }
    const [card] = draw(rows('CYGGAWARD'), 1)
    if (!card) return { state: 0 }
    bought(run).cards--
    return { state: 2, id: card.id, awards: give(visit, card.award, 'add') }
  },
}
