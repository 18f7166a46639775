/*
 * Creates the two activity proxies and passes them what concerns the schedule: the server's list
 * of events, finished weekly tasks, requests to check a dot, and the timer of a run's turn. The
 * list itself is asked for again at midnight. One act is handled right here, by lighting its dot
 * if it is open once scheduled.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { event_dots } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { light } from '#core/tools/dots'
import { acty2_proxy } from './Acty2Proxy'
import { ActyProxy } from './ActyProxy'

/** An act of which the game knows only that its dot is lit while it runs. */
const DOT_ALONE = 108

export const feature: Feature = {
  state: { ActyProxy: () => new ActyProxy(), Acty2Proxy: acty2_proxy },
  command: {
    [OZ_NETS.SC_ACTY_INFO]: (reply) => retrv('Acty2Proxy').init_acty(reply),
    [OZ_NOTICE.WEEKLYTASK_FINISH]: (body) => retrv('Acty2Proxy').tell_progress(body),
    // The notice also comes with other types, whose bodies must not reach the check by act.
    [OZ_NOTICE.CHECK_REDPOINT]: (body, type) => {
      if (type !== 'acty') return
      retrv('Acty2Proxy').check_acty_by_id(body)
    },
  },
  events: [
    {
      acts: [DOT_ALONE],
      scheduled() {
        if (retrv('ActyProxy').check_act_open(DOT_ALONE)) light(event_dots(DOT_ALONE), true)
      },
    },
  ],
  once: { [OZ_NETS.CS_ACTY_INFO]: 'midnight' },
  timers: { [auto_type.run_turn]: ({ time }) => retrv('Acty2Proxy').runs_turn(time) },
  look: () => retrv('Acty2Proxy').check_acty_init(),
}
