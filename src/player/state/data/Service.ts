/*
 * Turns the server's answer about chat players into the records that ChatProxy holds, and decides
 * whether the customer service has a message for this player. The answer is stored first and then
 * two views are refreshed, so they read the new list. The decision passes the guide, the channel
 * and then the rows of a table, and stops at the first that says no.
 */
import { concerns } from '#core/chat/history'
import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { MSG_TYPE } from '#core/names/chat'
import type { Told } from '#core/names/messages'
import { OZ_TAG } from '#core/names/tags'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { is_friend } from '#social/state/friends'

const on_channel = (): boolean => {
  if (AppConfig.OZTag === 'dev' || channel.Is_WXG2 || channel.Is_QQG2) return true
  return AppConfig.OZTag !== OZ_TAG.PF_WX_GAME && channel.is_wx_union_server()
}

/** Whom the chat meets, and the customer service that writes by itself. */
export class Service {
  /** Players whom the chat has asked for. */
  on_chatinfo_back({ data }: Told<'SC_USER_CHAT'>): void {
    // The whole list is replaced, so nobody from an earlier answer stays, and an answer without
    // data empties it. An empty city name becomes `Lang.china`.
    retrv('ChatProxy').common_info = Object.values(data ?? {}).map((sent) => ({
      ...sent,
      user_ser: sent.sid,
      user_name: sent.name,
      user_avatar: sent.avatar,
      user_vip: sent.vip,
      user_lv: sent.level,
      user_qpao: sent.bubble,
      user_title: sent.title_id,
      isFriend: is_friend(sent.guanxi),
      user_city_name: sent.city_name || Lang.china,
    }))
    fronts.fresh_view('people', 'ChatScreen')
    fronts.fresh_view(MSG_TYPE.chat, 'ChatUI')
  }

  /** Has it something to say to this player? */
  check_zskf_msg(): boolean {
    if (is_guided() || !on_channel()) return false
    return ApiTool.getAPI('WEBCHATLIMIT').some(concerns)
  }
}
