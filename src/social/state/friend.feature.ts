/*
 * Sets up the state of friendship and hands each server reply to the proxy that keeps it:
 * FriendProxy for nearly all of them, WaiJiaoProxy for SC_FRIEND_HGONG. Notices from other
 * players' clients take another path: they don't change the friend list themselves but have it and
 * the applicants asked for again.
 */
import { on_web_notice } from '#core/chat/receive'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { whole } from './chat/foreign'
import { ask_again } from './chat/notices'
import { FriendProxy } from './FriendProxy'
import { ASK_APPLICANTS } from './friends'
import { WaiJiaoProxy } from './WaiJiaoProxy'

declare module '#core/facade/proxies' {
  // Types alone: they tell retrv what it returns. The objects come from state below, so the names
  // in both places must agree.
  interface Proxies {
    FriendProxy: FriendProxy
    WaiJiaoProxy: WaiJiaoProxy
  }
}

const friend = () => retrv('FriendProxy')

/** What may have changed when another player's client tells of it. */
const TOLD: readonly Request[] = [{ t: OZ_NETS.CS_FRIEND_DATA }, ASK_APPLICANTS]

export const feature: Feature = {
  state: { FriendProxy: () => new FriendProxy(), WaiJiaoProxy: () => new WaiJiaoProxy() },
  command: {
    [OZ_NETS.SC_FRIEND_DATA]: (reply) => friend().init_friend_data(reply),
    // Shares its method with the reply above, so a change to init_friend_data touches both.
    [OZ_NETS.SC_KG_FRIEND]: (reply) => friend().init_friend_data(reply),
    [OZ_NETS.SC_FRIEND_SQ_DATA]: (reply) => friend().init_friend_sq_data(reply),
    [OZ_NETS.SC_FRIEND_TUIJIAN]: (reply) => friend().init_tuijian(reply),
    [OZ_NETS.SC_FRIEND_SEARCH]: (reply) => friend().friend_sousuo(reply),
    [OZ_NETS.SC_FRIEND_VISIT]: (reply) => friend().friend_visit_cb(reply),
    [OZ_NETS.SC_FREIEND_YJBAIF]: (reply) => friend().yjbaifang_cb(reply),
    [OZ_NETS.SC_FRIEND_GIFT]: (reply) => friend().friend_gift_cb(reply),
    [OZ_NETS.SC_FRIEND_SQING]: (reply) => friend().friend_sq_cb(reply),
    [OZ_NETS.SC_FRIEND_ACCEPT]: (reply) => friend().friend_accept_cb(reply),
    [OZ_NETS.SC_FRIEND_REMOVE]: (reply) => friend().friend_remove_cb(reply),
    [OZ_NETS.SC_FRIEND_BEIZHU]: (reply) => friend().friend_beizhu(reply),
    [OZ_NETS.SC_FREIEND_SHOULI]: (reply) => friend().shouli_cb(reply),
    [OZ_NETS.SC_FREIEND_YJSL]: (reply) => friend().yjshouli_cb(reply),
    [OZ_NETS.SC_CHECK_YJSL]: (reply) => friend().check_yjsl_cb(reply),
    [OZ_NETS.SC_FRIEND_BUY]: (reply) => friend().on_buy_gift(reply),
    [OZ_NETS.SC_FRIEND_BUY_LOG]: (reply) => friend().friend_gift_buy_log(reply),
    [OZ_NETS.SC_ZHONGQIU_HAOY]: (reply) => friend().zhongqiu_haoyou(reply),
    [OZ_NETS.SC_FRIEND_HGONG]: (reply) => retrv('WaiJiaoProxy').init_hgong(reply),
  },
  once: { [OZ_NETS.CS_FRIEND_TUIJIAN]: 60_000 },
  start() {
    // Both notices ask for the same TOLD, so they share one pause in ask_again. Notices at 0, 1
    // and 4 seconds lead to one round of requests at once and one more at 5 seconds.
    on_web_notice(WEB_NOTICE.HAOYOU, ({ user_id }) => {
      ask_again(TOLD)
      // The cards of players tell by what the chat knows whether she may ask for their friendship.
      if (whole(user_id)) retrv('ChatProxy').look_up([whole(user_id)])
    })
    on_web_notice(WEB_NOTICE.ROSEHEART, ({ chat_time }) => {
      // The time is taken from the notice itself; the friend data is asked for anew.
      retrv('GameProxy').roseheart_time = whole(chat_time)
      ask_again(TOLD)
    })
  },
}
