/*
 * Joins `Summons`, `Bonds` and `QuickGrowth` into the one PalaceProxy state and leads the server's
 * replies to the methods that answer them. It also has the uses renewed when the clock's zero
 * check comes round.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { Bonds } from './Bonds'
import { QuickGrowth } from './QuickGrowth'
import { Summons } from './Summons'

/**
 * This only tells the compiler what `join` below puts together, so the two lists of classes must
 * agree.
 */
declare module '../PalaceProxy' {
  interface PalaceProxy extends Summons, Bonds, QuickGrowth {}
}

const palace = () => retrv('PalaceProxy')

export const feature: Feature = {
  state: { PalaceProxy: () => join({}, new Summons(), new Bonds(), new QuickGrowth()) },
  command: {
    [OZ_NETS.SC_YXD_SHIQIN]: (reply) => palace().shiqin_succ(reply),
    [OZ_NETS.SC_YXD_STATE]: (reply) => palace().change_fz_status(reply),
    // Both replies bring `feizi`, so the answer about one consort takes the same way as the state
    // of many.
    [OZ_NETS.SC_CFZ_INFO]: (reply) => palace().change_fz_status(reply),
    [OZ_NETS.SC_YXD_SPEED]: (reply) => palace().yxd_speed_cb(reply),
    [OZ_NETS.SC_JIBAN_JIESUO]: (reply) => palace().jiesuo_jiban_cb(reply),
    [OZ_NETS.SC_FZ_YJJF]: (reply) => palace().yj_jf(reply),
    [OZ_NETS.SC_YXD_PF_CIZI]: (reply) => palace().cizi_end(reply),
    [OZ_NETS.SC_YXD_PF_XIAOZI]: (reply) => palace().xiaozi_end(reply),
    [OZ_NETS.SC_YXD_SKILL]: (reply) => palace().yxd_skill_cb(reply),
    [OZ_NETS.SC_YXD_KSCZ]: (reply) => palace().kscz_cb(reply),
    [OZ_NETS.SC_YXD_KSCZ_DH]: (reply) => palace().kscz_dh(reply),
  },
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      // Other time checks are let pass.
      handleNotification: ({ body }) => body === auto_type.zero && palace().renew_uses(),
    })
  },
  once: { [OZ_NETS.CS_YXD_STATE]: 'never' },
}
