/*
 * Answers three requests about an exploration: claiming feats, the ranking, and suggestions of
 * strangers. The first two look up the run of the act and answer with a closed or over state when
 * there is none; the work itself is done by the explorations module. Suggestions need no run, as
 * they depend on just her server, her friends and the moment.
 */
import { error_code } from '#core/names/outcomes'
import { feat_claim } from '#team/state/explorations/rules'
import { event_look } from '#team/state/outcomes'
import type { Handlers } from '../define'
import { claim_feat, exploration_run, explorers } from '../explorations'
import { entry_of, friends_of } from '../friendships'
import { everybody, shuffled } from '../others'

/** So many players are suggested at once. */
const SUGGESTED = 10

export const handlers: Handlers = {
  CS_KG_LQCJ({ act_id, task_id }, visit) {
    const run = exploration_run(visit, act_id)
    if (!run) return { state: feat_claim.closed, act_id: Number(act_id) }
    const { outcome, ids } = claim_feat(visit, run, task_id)
    // A feat not yet reached and one already claimed get the same answer, nothing.
    const states = { done: feat_claim.done, bad: feat_claim.bad, early: feat_claim.nothing, twice: feat_claim.nothing }
    return { state: states[outcome], act_id: run.act_id, lq_id: ids }
  },

  CS_KG_RANK({ act_id }, visit) {
    const run = exploration_run(visit, act_id)
    if (!run) return { state: event_look.over }
    const { rows: rank, own } = explorers(visit, run)
    return { state: event_look.told, rank, own }
  },

  /** Strangers, others each time. */
  CS_KG_SUIJI(_, visit) {
    const { world, player, now } = visit
    const known = friends_of(world, player)
    const strangers = everybody(world, player.sid).filter((other) => other !== player && !known.includes(other))
    // Her id and the moment together set the shuffle. With fewer strangers than SUGGESTED the list
    // is simply shorter.
    const data = shuffled(strangers, player.user_id + now).slice(0, SUGGESTED)
    return { state: error_code.done, data: data.map((other) => entry_of(visit, other)) }
  },
}
