/*
 * Pays out the steps of the funds and reports which steps were claimed and which tiers were
 * bought. Each of the three claim requests first checks that its own kind of fund may be claimed
 * from now, then hands over to claim_steps. That reads her progress from whatever fills the fund,
 * compares it with the steps of the tier, marks the claims and gives the awards. The marks are
 * kept in the records that fund_claim returns, which logs() then reports to the client.
 */
import {
  BLOOD_KIND,
  blood_funds,
  type FundTable,
  get_fund_apis,
  LONG_TERM,
  RECOMMENDED,
  STORY,
} from '#activity/state/funds/families'
import { fund_step } from '#activity/state/outcomes'
import { acty_type } from '#core/names/activity'
import type { Requests } from '#core/names/messages'
import type { Said } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import { is_ready, step_standing } from '#core/tools/claims'
import { blood_run, points_of } from '../blood_lines'
import { type Run, run_of } from '../calendar'
import type { Handlers, Visit } from '../define'
import { bought_tiers, fund_claim, fund_claims, is_bought } from '../funds'
import { give } from '../give'
import { household } from '../household'
import { keepsakes } from '../keepsakes'
import { profile } from '../profile'
import { menagerie } from '../spirits'
import type { Player } from '../World'
import { last_battle } from '../wilds'
import { books_won } from './boss_stages'
import { patrolled } from './patrol'
import { side_story } from './story'
import { ascent } from './tower'

/**
 * The calendar is asked for the recommended fund's run by this number and not by the act_id
 * itself.
 */
const RUN = RECOMMENDED * 100

export const runs: Run[] = [
  {
    act_id: RECOMMENDED,
    name: '添丁进口基金',
    text: '家里添一口，库里添一笔',
    banner: 4,
    kind: acty_type.tuijian,
    days: 14,
    level: 10,
    usual: 'open',
  },
]

/**
 * These two have names because CS_JIJIN_INFO reports their counts as well.
 */
const CHILDREN = 5
const SPIRITS = 6

/** By type of progress. */
const COUNTS: Record<number, (player: Player) => number> = {
  1: (player) => profile(player).user_lv,
  3: (player) => ascent(player).floor,
  [CHILDREN]: (player) => household(player).children.length,
  [SPIRITS]: (player) => menagerie(player).all.length,
  15: (player) => keepsakes(player).length,
  24: patrolled,
  25: books_won,
  32: last_battle,
}

/**
 * For a blood fund the client gets the act_id in place of the type of each bought tier.
 */
const logs = (visit: Visit, table: FundTable) => ({
  getLog: fund_claims(visit, table),
  payLog: bought_tiers(visit, table).map(({ act_id, type, order }) => ({
    type: table === 'BLOODFUND' ? act_id : type,
    order,
  })),
})

/** How far she has come with what fills that fund. */
function progress_of(visit: Visit, act: number, type: number): number {
  // Without a run of that activity this stays undefined, and the count comes from the table below
  // like that of other funds.
  const blood_line = type === BLOOD_KIND ? blood_run(visit, act) : undefined
  if (blood_line) return points_of(visit, blood_line)
  // In the story fund the type says which side story is meant, not what is counted. A type that
  // COUNTS doesn't hold gives 0.
  return act === STORY ? side_story(visit.player, type).purify_num : (COUNTS[type]?.(visit.player) ?? 0)
}

/** A step gives its usual award once, and its other one once to those who have bought the tier. */
function claim_steps({ act_id, type, order, fund_id }: Requests['CS_JIJIN_LQ'], visit: Visit): Said<typeof fund_step> {
  const tier = { type: Number(type), order: Number(order) }
  const steps = get_fund_apis(Number(act_id), tier)
  // Without a fund_id the whole tier is asked for, and all that is ready in it is paid at once.
  const asked = steps.filter(({ id }) => fund_id === undefined || id === Number(fund_id))
  const count = progress_of(visit, Number(act_id), tier.type)
  const ready = asked.filter((row) => {
    const claim = fund_claim(visit, row)
    const bought = is_bought(visit, row)
    const step = {
      reached: count >= row.unlock,
      free: { done: claim.normal },
      paid: { done: claim.advance, bought },
    }
    return is_ready(step_standing(step))
  })
  const won = ready.flatMap((row) => {
    const claim = fund_claim(visit, row)
    const bought = is_bought(visit, row)
    // The awards are chosen before the marks are set, since they depend on the old ones. If she
    // claimed the usual award first and bought the tier later, normal is 1 and advance isn't, so
    // only the second award is left to give.
    const prizes = [claim.normal ? '' : row.normal_award, bought && !claim.advance ? row.advance_award : '']
    // Changes the stored record. When the tier isn't bought, spreading false adds nothing, so the
    // second award stays open for a later purchase.
    Object.assign(claim, { normal: 1, ...(bought && { advance: 1 }) })
    return prizes.flatMap((prize) => awards.get_award(prize))
  })
  if (won.length) give(visit, awards.costhb(won))
  // Early also covers steps that have nothing left to give; bad means that the request matched no
  // step at all.
  return ready.length ? fund_step.done : asked.length ? fund_step.early : fund_step.bad
}

/** Points can be claimed for as long as the activity is listed. */
function claim_blood_steps(ask: Requests['CS_139_JIJIN_LQ'], visit: Visit) {
  const act = Number(ask.act_id)
  if (!blood_funds().includes(act)) return { state: fund_step.bad }
  if (!blood_run(visit, act)) return { state: fund_step.closed }
  const state = claim_steps(ask, visit)
  // A successful claim is answered with the logs alone, without a state.
  return state === fund_step.done ? logs(visit, 'BLOODFUND') : { state }
}

export const handlers: Handlers = {
  CS_BLOODJIJIN_LQ: claim_blood_steps,
  CS_139_JIJIN_LQ: claim_blood_steps,

  CS_JIJIN_INFO: (_, visit) => ({
    ...logs(visit, 'ACTFUND'),
    kaifu: [CHILDREN, SPIRITS].map((type) => ({ type, num: COUNTS[type]?.(visit.player) ?? 0 })),
  }),

  /** What has been reached can be claimed from the fund's start for as long as it is listed. */
  CS_JIJIN_LQ(ask, visit) {
    const act = Number(ask.act_id)
    if (act !== LONG_TERM && act !== RECOMMENDED) return { state: fund_step.bad }
    const run = run_of(visit, RUN)
    // Only the recommended fund depends on the calendar, and being listed isn't enough, because
    // its start must have come too. The long-term one can be claimed from at any time.
    if (act === RECOMMENDED && !(run && visit.now >= run.start)) return { state: fund_step.closed }
    const state = claim_steps(ask, visit)
    // Here the logs go along with a refusal too, unlike in the other claims.
    return { state, ...logs(visit, 'ACTFUND') }
  },

  CS_JQ_JJLQ(ask, visit) {
    if (Number(ask.act_id) !== STORY) return { state: fund_step.bad }
    const state = claim_steps(ask, visit)
    return state === fund_step.done ? logs(visit, 'SSFUND') : { state }
  },
}
