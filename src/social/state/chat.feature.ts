/*
 * Registers the chat state, hands three of the server's answers to ChatProxy, which is looked up
 * anew for each answer, and sets hear_web_notices as the start hook.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { chat_proxy } from './ChatProxy'
import { hear_web_notices } from './chat/notices'

export const feature: Feature = {
  state: { ChatProxy: chat_proxy },
  command: {
    [OZ_NETS.SC_USER_ZHANLI]: (reply) => retrv('ChatProxy').on_zhanli_back(reply),
    [OZ_NETS.SC_CHAT_JINYAN]: (reply) => retrv('ChatProxy').jinyan_cb(reply),
    [OZ_NETS.SC_CHAT_STRANGER]: (reply) => retrv('ChatProxy').stranger_cb(reply),
  },
  start: hear_web_notices,
}
