/*
 * Shows a path of gifts and hands each out once in a run. Both handlers find the run by the
 * activity asked for, then set the gifts against what she has paid and the ids she has claimed.
 */
import { gift_path_claim } from '#activity/state/outcomes'
import { gift_state, path_of } from '#activity/state/path/gifts'
import { acty_type } from '#core/names/activity'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import { type Held, per_run, type Run, run_of } from '../calendar'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { all_paid } from '../ledger'

const PATH = 19_031

export const runs: Run[] = [
  {
    act_id: PATH,
    name: '步步有礼',
    text: '掌柜沿路摆了礼，走到哪儿领到哪儿',
    banner: 3,
    kind: acty_type.xianshi,
    days: 7,
    level: 10,
  },
]

const claimed = per_run('gift path', () => ({ ids: [] as number[] }))
/**
 * Runs are looked up by the activity id times 100, so 19031 becomes 1903100.
 */
const path_run = (visit: Visit, act: Cell): Held | undefined => run_of(visit, Number(act) * 100)

export const handlers: Handlers = {
  CS_TGCF_INIT({ act_id }, visit) {
    const run = path_run(visit, act_id)
    return run
      ? { state: plain_outcome.done, lq: claimed(run).ids, pay: all_paid(visit.player, run) }
      : { state: plain_outcome.refused }
  },

  CS_TGCF_LQ({ act_id, gift_id }, visit) {
    const run = path_run(visit, act_id)
    // A run can be found and yet not be running; CS_TGCF_INIT still shows it then, but nothing can
    // be claimed.
    if (!run?.running) return { state: gift_path_claim.over }
    const gift = path_of(run.act_id).find(({ id }) => id === Number(gift_id))
    if (!gift) return { state: gift_path_claim.bad }
    const state = gift_state(gift, claimed(run).ids, all_paid(visit.player, run))
    if (state !== 'ready') return { state: state === 'claimed' ? gift_path_claim.twice : gift_path_claim.early }
    // gift_state is given this same list, so a second claim meets the id noted here.
    claimed(run).ids.push(gift.id)
    give(visit, gift.normal_award)
    return { state: gift_path_claim.done }
  },
}
