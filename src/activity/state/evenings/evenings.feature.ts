/*
 * Wires the seven evenings into the program: it supplies the state object, routes server replies
 * and notices to it, and describes the row in the list of activities. Requests go out when the
 * tables and counts are needed, the replies land in the handlers here, and those pass them to the
 * state, which relights the red dots. The claim handlers map each refusal to a text key and hand
 * just the successful outcome on to the state.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { acty_type } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { Evenings, PROGRESS } from './Evenings'
import { EVENINGS, evening_box, evening_task } from './rules'

declare module '../ActyProxy' {
  // Merging the interface makes the members of Evenings visible on what `retrv('ActyProxy')`
  // returns, to match the instance given under `state`.
  interface ActyProxy extends Evenings {}
}

const evenings = () => retrv('ActyProxy')

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new Evenings() },
  command: {
    // Such notices may come in a burst; the state gathers those of two seconds into one PROGRESS
    // request.
    [OZ_NOTICE.ACTY_JINDU]: () => evenings().ask_huyao_soon(),
    [OZ_NETS.SC_HUYAO_MAIN]: (reply) => evenings().init_huyao_act(reply),
    [OZ_NETS.SC_HUYAO_JINDU]: (reply) => evenings().init_hyao_red(reply),
    [OZ_NETS.SC_HUYAO_DAY_DATA]: answer<'SC_HUYAO_DAY_DATA'>({
      [plain_outcome.refused]: 'hd043',
      // The day is read from the request that was sent, not from the reply. A 0 or an unreadable
      // number is dropped by `huyao_day_data`.
      [plain_outcome.done]: (_, { request }) => evenings().huyao_day_data(Number(request.kaiqi)),
    }),
    [OZ_NETS.SC_HUYAO_DAY_AWARD]: answer<'SC_HUYAO_DAY_AWARD'>({
      [evening_task.bad]: 'err01',
      [evening_task.twice]: 'p0045',
      [evening_task.early]: 't0006',
      [evening_task.done]: (reply) => evenings().huyao_day_award(reply),
    }),
    [OZ_NETS.SC_HUYAO_BOX_AWARD]: answer<'SC_HUYAO_BOX_AWARD'>({
      [evening_box.bad]: 'err01',
      [evening_box.twice]: 'p0014',
      [evening_box.early]: 'yhu001',
      [evening_box.done]: (reply) => evenings().huyao_box_award(reply),
      [evening_box.over]: 'hy_final',
    }),
  },
  events: [
    {
      row: { id: EVENINGS, showType: acty_type.xianshi, banner: 8 },
      // On the day after the seventh evening `huyao` is 8, so the row still shows; the next timer
      // sets it to 0 and the row goes.
      shown: () => retrv('GameProxy').huyao > 0,
      tables: ['ACTHUYAO', 'ACTHUYAOTASK', 'ACTHUYAOAWARD'],
      // Two questions, as the claims and the time left come with the first reply and the counted
      // deeds with the second.
      asks: () => [{ t: OZ_NETS.CS_HUYAO_MAIN, skip: true }, PROGRESS],
      enter: () => fronts.scene_change('YHJSScreen'),
    },
  ],
  timers: {
    // Runs when an evening ends; `auto_cb` sets the timer for the next one itself until `huyao` is
    // back at 0.
    [auto_type.huyao]: () => evenings().auto_cb(),
  },
}
