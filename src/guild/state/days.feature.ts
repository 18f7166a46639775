import { chance } from '#core/chance'
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'

/** Not everybody asks at the same moment. */
const SPREAD = 30_000

/** What begins anew with the guild's day. */
const ASKS = [
  OZ_NETS.CS_UNION_MAIN,
  OZ_NETS.CS_UNION_DONATE_INFO,
  OZ_NETS.CS_UNIONTL_ACHIEVEMENT,
  OZ_NETS.CS_UNIONMJ_MAIN,
  OZ_NETS.CS_UNIONTL_MAIN,
  OZ_NETS.CS_UNIONPP_MAIN,
] as const

function ask_again(): void {
  const union = retrv('UnionProxy')
  if (!union.union_id) return
  for (const t of ASKS) fronts.cs_data({ t, skip: true })
  union.renew_wars()
}

function begin_night(): void {
  const union = retrv('UnionProxy')
  if (!union.union_id) return
  fronts.cs_data({ t: OZ_NETS.CS_UNIONAWAKE_MAIN, skip: true })
  union.check_uniontl_lxdl_red()
}

/** The guild's day begins at five. From midnight on its trials rest, and what it has awakened can be liked again. */
function follow_days(): void {
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
    handleNotification({ body }) {
      if (body === auto_type.five) clock.after(chance.below(SPREAD), ask_again)
      if (body === auto_type.zero) clock.after(chance.below(SPREAD), begin_night)
    },
  })
}

export const feature: Feature = {
  later: true,
  start: follow_days,
}
