/*
 * Ties the season pass to the rest of the program: it registers the proxy, sends server answers to
 * it and puts the pass into the list of events. An answer goes by its state either to a method of
 * the proxy, which changes what is known and checks the dot, or to a text that is floated. The
 * proxy holds all that lasts; nothing is kept here. Tasks are asked for again on progress and on
 * the five o'clock notice, and the whole standing when a run of the pass turns up.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer, entry_by_state } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import {
  pass_challenge,
  pass_claim,
  pass_claims,
  pass_exchange,
  pass_gift,
  pass_levels,
  pass_replacement,
  pass_task,
  pass_tier,
} from '../outcomes'
import { Acty85Proxy } from './Acty85Proxy'
import { PAID, PASS } from './pass'

declare module '#core/facade/proxies' {
  interface Proxies {
    Acty85Proxy: Acty85Proxy
  }
}

/**
 * Looked up at each use, so nothing is fetched while this module loads.
 */
const pass = () => retrv('Acty85Proxy')

export const feature: Feature = {
  state: { Acty85Proxy: () => new Acty85Proxy() },
  command: {
    [OZ_NETS.SC_SHZL_INIT]: answer<'SC_SHZL_INIT'>({
      [plain_outcome.refused]: 'acty85_lq_tips.1',
      other: (reply) => pass().init_shzl_info(reply),
    }),
    [OZ_NETS.SC_SHZL_TASK_INFO]: answer<'SC_SHZL_TASK_INFO'>({
      [plain_outcome.done]: (reply) => pass().init_shzl_task(reply),
      other: 'acty85_jinjie_cb_tips.0',
    }),
    [OZ_NETS.SC_SHZL_PH]: answer<'SC_SHZL_PH'>({
      [plain_outcome.refused]: 'acty85_lq_tips.1',
      other: (reply) => {
        // The ranking goes straight to its view and is not stored in the proxy.
        if (reply.rank_data) fronts.fresh_view(reply, 'Acty85PHAlert')
      },
    }),
    // Not wrapped in `answer`, as no state is looked at; `exp_change` itself passes over a message
    // without experience.
    [OZ_NETS.SC_SHZL_EXP]: (reply) => pass().exp_change(reply),
    [OZ_NETS.SC_SHZL_LQ]: answer<'SC_SHZL_LQ'>({
      [pass_claim.done]: ({ lq_id, both }) => {
        // Claiming level 3 with both sides marks 3 and 1003. Where the paid side alone is claimed,
        // the id is already 1003 and `both` is 0, so PAID is not added twice.
        if (lq_id) pass().lq_cb(both ? [lq_id, lq_id + PAID] : [lq_id])
      },
      other: entry_by_state('acty85_lq_tips'),
    }),
    [OZ_NETS.SC_SHZL_YJLQ]: answer<'SC_SHZL_YJLQ'>({
      // Here `lq_id` is a list, and a missing one claims nothing.
      [pass_claims.done]: ({ lq_id }) => pass().lq_cb(lq_id ?? []),
      other: entry_by_state('acty85_lq_tips'),
    }),
    [OZ_NETS.SC_SHZL_JINJIE]: answer<'SC_SHZL_JINJIE'>({
      [pass_tier.done]: (reply) => pass().jinjie_cb(reply),
      other: entry_by_state('acty85_jinjie_cb_tips'),
    }),
    [OZ_NETS.SC_ACTY85_GLV]: answer<'SC_ACTY85_GLV'>({
      [pass_levels.closed]: 'bhhd028',
      [pass_levels.top]: 'acty85yl007',
      [pass_levels.too_poor]: jumps.offer_zijin,
      // `glv` names the level but adds no experience: that must have come by SC_SHZL_EXP before.
      [pass_levels.done]: () => pass().glv(),
    }),
    [OZ_NETS.SC_SHZL_TASK_LQ]: answer<'SC_SHZL_TASK_LQ'>({
      [pass_task.done]: (reply) => pass().shzl_task_render_cb(reply),
      other: entry_by_state('acty85_week_award_tips'),
    }),
    [OZ_NETS.SC_SHZL_TASK_ZLTZ]: answer<'SC_SHZL_TASK_ZLTZ'>({
      // Which challenge it was is read from the request.
      [pass_challenge.done]: (_, { request }) => pass().shzl_tz_cb(Number(request.id)),
      other: entry_by_state('acty85_week_award_tips'),
    }),
    [OZ_NETS.SC_SHZL_TASK_REFRESH]: answer<'SC_SHZL_TASK_REFRESH'>({
      [pass_replacement.done]: ['acty85_refresh_cb.1', (reply) => pass().shzl_task_replace(reply)],
      other: entry_by_state('acty85_refresh_cb'),
    }),
    [OZ_NETS.SC_SHZL_TASK_LIBAO]: answer<'SC_SHZL_TASK_LIBAO'>({
      [pass_gift.closed]: 'acty85_libao_lq.0',
      [pass_gift.done]: () => pass().shzl_task_lb_cb(),
      [pass_gift.twice]: 'acty85_libao_lq.2',
    }),
    [OZ_NETS.SC_ACTY85_DH]: (reply) => pass().onDhInfo(reply),
    [OZ_NETS.SC_ACTY85_DHLQ]: answer<'SC_ACTY85_DHLQ'>({
      [pass_exchange.closed]: 'bhhd028',
      [pass_exchange.bad]: 'err01',
      [pass_exchange.over]: 'hd033',
      [pass_exchange.sold_out]: 'acty8502',
      [pass_exchange.short]: 'pick011',
      [pass_exchange.done]: (reply, { request }) => pass().onDhLq(reply, request),
    }),
  },
  events: [
    {
      acts: [PASS],
      enter: () => pass().enter(),
      dot: () => pass().waits,
      dot_when_over: true,
      progress: () => pass().ask_tasks(),
      // Ids may come as text or number, so they are compared as numbers.
      turned: (runs) => runs.some(({ act_id }) => Number(act_id) === PASS) && pass().ask_standing(),
    },
  ],
  /** Some mornings bring a new week. */
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      // `ask_tasks` sends nothing until a task list has come once.
      handleNotification: ({ body }) => body === auto_type.five && pass().ask_tasks(),
    })
  },
}
