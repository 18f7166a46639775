import { chance } from '#core/chance'
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { clock } from '#engine/clock'

/** Not everybody asks at the same moment. */
const SPREAD = 30_000

/** What a new day changes, as far as this page has loaded it. The server says what it has become. */
function ask_again(): void {
  const { tili_d, djs_d } = retrv('DataProxy')
  if (tili_d || djs_d) fronts.cs_data({ t: OZ_NETS.CS_BUY_INFO })
  if (retrv('Acty2Proxy').acty_time) fronts.cs_data({ t: OZ_NETS.CS_ACTY_INFO })
  if (Object.keys(retrv('GameProxy').day_task_info).length) jumps.fresh_day_task()
  if (retrv('SignProxy').sign_time) fronts.cs_data({ t: OZ_NETS.CS_SIGN_INFO, skip: true })
}

/** From now on each midnight of the server brings a new day. */
function follow_days(): void {
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
    handleNotification({ body }) {
      if (body !== auto_type.zero) return
      retrv('GameProxy').day_num++
      clock.after(chance.below(SPREAD), ask_again)
    },
  })
}

export const feature: Feature = { start: follow_days }
