/*
 * Connects the winter activity to the rest of the game. Requests leave through fronts, and each
 * reply comes back through command, where its state picks either a text key to show or a method of
 * the state object to call. The methods that record a change also have the activity's dot checked
 * again, and that dot reads waits. Changed token counts and progress made elsewhere come in
 * through things and events.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WINTER } from '#core/names/activity'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { riddle_answer, tree_gift, winter_claim } from '../outcomes'
import { Acty55Proxy } from './Acty55Proxy'
import { TOKENS } from './winter'

/**
 * Gives retrv the type behind this name. The key has to match the one under state, which creates
 * the object.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    Acty55Proxy: Acty55Proxy
  }
}

const winter = () => retrv('Acty55Proxy')

export const feature: Feature = {
  state: { Acty55Proxy: () => new Acty55Proxy() },
  seen: { [event_dot(WINTER, 'first')]: 'ActyShengDanScreen' },
  command: {
    [OZ_NETS.SC_XMAS_MAIN]: answer<'SC_XMAS_MAIN'>({
      [plain_outcome.refused]: null,
      other: (reply) => winter().on_main(reply),
    }),
    [OZ_NETS.SC_XMAS_ANSWER]: answer<'SC_XMAS_ANSWER'>({
      [riddle_answer.closed]: 'znq_award_receive_tip.0',
      // She has answered it on another device.
      [riddle_answer.passed]: () => fronts.cs_data({ t: OZ_NETS.CS_XMAS_MAIN, difinfo: true }),
      // Both halves are needed: the award comes from the reply, while on_answer finds the riddle's
      // place by the id in the request.
      other: (reply, { request }) => winter().on_answer(reply, request),
    }),
    [OZ_NETS.SC_XMAS_TASK_LQ]: answer<'SC_XMAS_TASK_LQ'>({
      [winter_claim.bad]: 'err01',
      // Here act_id is the id of a task, not of an activity; on_task marks that entry of task_info
      // as CLAIMED.
      [winter_claim.done]: (_, { request }) => winter().on_task(request.act_id),
      [winter_claim.twice]: 'p0014',
      [winter_claim.early]: 'schong04',
      [winter_claim.closed]: 'znq_award_receive_tip.0',
    }),
    [OZ_NETS.SC_ACTY55_PICK]: answer<'SC_ACTY55_PICK'>({
      [tree_gift.closed]: 'znq_award_receive_tip.0',
      [tree_gift.unchosen]: 'acty_sd046',
      [tree_gift.taken]: 'winter_taken',
      // The gift is known from the request alone. on_pick works out the price from the gifts held
      // before it adds this one.
      [tree_gift.done]: (_, { request }) => winter().on_pick(request.jl_id),
      [tree_gift.short]: 'acty_sd007',
    }),
  },
  events: [
    {
      acts: [WINTER],
      tables: ['XMASTASK', 'XMASAWARD', 'XMASCOST'],
      asks: () => [{ t: OZ_NETS.CS_XMAS_MAIN, difinfo: true }],
      enter: () => fronts.scene_change('ActyShengDanScreen'),
      dot: () => winter().waits,
      progress() {
        // Nothing is counted here: finish_task asks for the whole state again, and on_main
        // replaces the old counts.
        if (retrv('Acty2Proxy').check_act_open_by_type(WINTER, 2)) winter().finish_task()
      },
    },
  ],
  things: [{ ids: TOKENS, changed: () => winter().cal_pick_tishi() }],
}
