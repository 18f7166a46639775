/*
 * Connects the tongpao bond to replies, notices, timers and the passing of the day. Replies go by
 * their code to methods of the one TongPaoProxy, and three web notices share the requests in TOLD.
 * A mediator registered by start handles what happens inside the client: task progress is handed
 * to the state, and time checks either begin a new day or ask for the tasks again.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { keep_asking } from '#core/net/NetLoader'
import { ASK_APPLICANTS } from './friends'
import { TongPaoProxy } from './TongPaoProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    TongPaoProxy: TongPaoProxy
  }
}

/**
 * Fetched anew at each use; the state is created from the factory below, not by this module's
 * loading.
 */
const bond = () => retrv('TongPaoProxy')

/** She may write another note, and open food boxes again. */
function begin_day(): void {
  // Cleared even for a player without a bond; only the request below depends on tp_id.
  bond().current_day_content = ''
  if (bond().tp_id) keep_asking({ t: OZ_NETS.CS_TONGPAO_INFO })
}

/** What may have changed when another player's client tells of it. */
const TOLD: readonly Request[] = [{ t: OZ_NETS.CS_TONGPAO_INFO }, ASK_APPLICANTS]

export const feature: Feature = {
  state: { TongPaoProxy: () => new TongPaoProxy() },
  command: {
    [OZ_NETS.SC_TONGPAO_INFO]: (reply) => bond().tongpao_info(reply),
    [OZ_NETS.SC_TONGPAO_PH]: (reply) => bond().tongpao_paihang(reply),
    [OZ_NETS.SC_TONGPAO_TWEI_INFO]: (reply) => bond().tongpao_touwei_info(reply),
    [OZ_NETS.SC_TONGPAO_XQING]: (reply) => bond().tongpao_xiangqing(reply),
    [OZ_NETS.SC_TONGPAO_TWEI]: (reply) => bond().tongpao_touwei(reply),
    [OZ_NETS.SC_TONGPAO_GEPAO]: (reply) => bond().tongpao_gepao(reply),
    [OZ_NETS.SC_TONGPAO_XYGP_DAOQI]: (reply) => bond().tongpao_xygp_daoqi(reply),
    [OZ_NETS.SC_TONGPAO_FOOD_DAOQI]: (reply) => bond().tongpao_food_daoqi(reply),
    [OZ_NETS.SC_TONGPAO_JIYU_INFO]: (reply) => bond().tongpao_jiyu(reply),
    [OZ_NETS.SC_TONGPAO_SEND_JIYU]: (reply) => bond().tongpao_send_jiyu(reply),
    [OZ_NETS.SC_TONGPAO_SHOW_JIYU]: (reply) => bond().tongpao_show_jiyu(reply),
    [OZ_NETS.SC_TPXZ_MAIN]: (reply) => bond().tpxz_main(reply),
    [OZ_NETS.SC_TPXZ_LQ]: (reply) => bond().tpxz_lq(reply),
    [OZ_NETS.SC_TPXZ_JX]: (reply) => bond().tpxz_jx(reply),
    [OZ_NETS.SC_TPGP_SQ]: (reply) => bond().tpgp_sq(reply),
    [OZ_NETS.SC_NO_TONGPAO]: (reply) => bond().no_tongpao(reply),
  },
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.XZTASK_JINDU, OZ_NOTICE.TIME_CHECK],
      handleNotification({ name, body }) {
        // One branch runs for each notice. XZTASK_JINDU is recognised by its name; anything else
        // must be a TIME_CHECK. Of those, the zero check begins the day and does not ask for the
        // tasks, while other checks ask for them, and only if xz_task already holds some.
        if (name === OZ_NOTICE.XZTASK_JINDU) bond().finish_task(body as NoticeBodies['XZTASK_JINDU'])
        else if (body === auto_type.zero) begin_day()
        else if (bond().xz_task.length) keep_asking({ t: OZ_NETS.CS_TPXZ_MAIN })
      },
    })
  },
  home: [{ asks: [{ t: OZ_NETS.CS_TONGPAO_INFO }] }],
  web_notices: { [WEB_NOTICE.TPAO_XYGP]: TOLD, [WEB_NOTICE.TPAO_GEPAO]: TOLD, [WEB_NOTICE.TPAO_JIYU]: TOLD },
  timers: {
    // Unlike the handlers of replies, these two callbacks get no argument, so the state has to
    // know by itself what has run out.
    [auto_type.tp_gepao]: () => bond().auto_cb(),
    [auto_type.tp_food]: () => bond().food_auto_cb(),
  },
}
