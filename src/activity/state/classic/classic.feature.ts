/*
 * Puts the ladders of the first days, the permanent ladder and several plain entries into the
 * event list. One reply, SC_ACTY_LADDERS, fills the Ladders state for all ladders; a successful
 * claim then marks its row there, and payments raise the totals. The dots are worked out from the
 * steps of that state, while the plain entries look at GameProxy or have no dot.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { acty_type } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { any_ready } from '#core/tools/claims'
import { fronts } from '#core/tools/fronts'
import { recharge } from '#core/tools/recharge'
import { ladder_claim } from '../outcomes'
import { OPENING_LADDERS, PAYING_LADDERS, PERMANENT_LADDER } from './boxes'
import { Ladders } from './Ladders'

declare module '../ActyProxy' {
  interface ActyProxy extends Ladders {}
}

const classics = () => retrv('ActyProxy')
const player = () => retrv('GameProxy')
const { xianshi, changqi } = acty_type

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new Ladders() },
  command: {
    [OZ_NETS.SC_ACTY_LADDERS]: (reply) => classics().init_ladders(reply),
    [OZ_NETS.SC_ACTY_AWARD]: answer<'SC_ACTY_AWARD'>({
      [ladder_claim.bad]: 'hd008',
      [ladder_claim.twice]: 'hd009',
      [ladder_claim.bad_2]: 'err01',
      [ladder_claim.bad_3]: 'hd010',
      [ladder_claim.used_up]: 'hd011',
      [ladder_claim.early]: 'hd026',
      [ladder_claim.early_7]: 'hd026',
      // The claim was sent with the list number less one, so one is added back: a box of the
      // permanent ladder 997 goes out with key_id 996 and is booked under 997 again.
      [ladder_claim.done]: (_, { request }) =>
        classics().acty_award_cb(Number(request.key_id) + 1, Number(request.act_id)),
    }),
  },
  events: [
    {
      acts: [PERMANENT_LADDER],
      tables: ['CHARGELEIJIAWARD'],
      // Hidden as long as recharge.why_unsold() gives a reason, since this ladder grows only by
      // paying.
      shown: () => !recharge.why_unsold(),
      asks: () => [{ t: OZ_NETS.CS_ACTY_LADDERS }],
      enter: () => fronts.pop_view('ActyLadderAlert', { act_id: PERMANENT_LADDER }),
      dot: () => any_ready(classics().yongjiu_steps()),
      // This one call also raises those PAYING_LADDERS that are open. The event for the opening
      // ladders therefore has no paid handler; with one, the same money would count twice.
      paid: (money) => classics().add_yongjiu_pay(money),
    },
    {
      acts: OPENING_LADDERS,
      tables: ['ACTHUODONG'],
      // Only lists 3 and 4 depend on whether anything can be bought; 1, 2 and 5 are shown
      // regardless. Number() is needed because includes compares strictly and would not find a
      // string '3'.
      shown: ({ act_id }) => !PAYING_LADDERS.includes(Number(act_id)) || !recharge.why_unsold(),
      asks: () => [{ t: OZ_NETS.CS_ACTY_LADDERS }],
      enter: ({ act_id }) => fronts.pop_view('ActyLadderAlert', { act_id: Number(act_id) }),
      dot: (run) => any_ready(classics().ladder_steps(Number(run.act_id))),
    },
    {
      row: { id: 'kfjj', showType: changqi, banner: 15 },
      // The entry leaves the list once user_jijin has reached MAX_KFJIJIN.
      shown: () => player().user_jijin < OZ_COMMON.MAX_KFJIJIN,
      enter: () => fronts.pop_view('KFJJView'),
      dot: () => player().fund_waits,
    },
    {
      row: { id: 'sc', showType: xianshi, banner: 3 },
      shown: () => player().user_sc[0] !== 2,
      enter: () => fronts.pop_view('MermaidActyAlert'),
    },
    {
      row: { id: 'qifu', showType: changqi, banner: 4 },
      enter: () => fronts.pop_view('QiFuAlert'),
      dot: () => player().prayer_waits,
    },
    { row: { id: '1001', showType: changqi, banner: 11 }, enter: () => fronts.pop_view('NvHuangKaQuanView') },
    { row: { id: 'qkvip', showType: changqi, banner: 8 }, enter: () => fronts.pop_view('ActyQKVIPAlert') },
  ],
}
