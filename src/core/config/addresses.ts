import { build } from '#core/config/build'
import { channel } from '#core/config/channel'
import { text_opt } from '#core/config/options'
import { holds_here } from '#core/config/tags'
import { Main } from '#core/Main'
import { OZ_TAG } from '#core/names/tags'

/** Where each role stands on the page's own host. A page whose servers stand elsewhere sets OZ_SERVER and OZ_SOCKET. */
const SERVERS = {
  development: '/',
  test: '/test/',
  online: '/online/',
  channel: '/channel/',
  channel_test: '/channel/test/',
  tw_preview: '/tw/preview/',
  tw_test: '/tw/test/',
  tw_online: '/tw/online/',
}

/** Folders of the static tables; other builds take those of development. */
const TABLES: Record<string, string> = { test: 'test/json/', [OZ_TAG.PF_OL]: 'online/json/' }

const SOCKETS = { development: '/ws', union: '/union/ws', tw_android: '/tw/ws', tw_ios: '/tw/ios/ws' }

const folder = (address: string): string => (address.endsWith('/') ? address : `${address}/`)

function find_server(): string {
  const { OZTag, GameLanguage } = build
  const own = text_opt('OZ_SERVER')
  const forced = text_opt('oz_ds')
  if (own) return folder(own)
  if (forced && !channel.is_TW_channel()) return OZTag === OZ_TAG.OPPO_WD ? SERVERS.channel_test : folder(forced)
  if (GameLanguage === OZ_TAG.GT_LAN_TW)
    return OZTag === 'test' ? SERVERS.tw_test : OZTag === OZ_TAG.PF_OL ? SERVERS.tw_online : SERVERS.tw_preview
  if (GameLanguage !== OZ_TAG.GT_LAN_CN) return ''
  if (OZTag === OZ_TAG.QV_WD) return Main.TEMP_SERVER_ADDRESS ? folder(Main.TEMP_SERVER_ADDRESS) : SERVERS.channel
  if (OZTag === 'dev' || OZTag === 'devp') return SERVERS.development
  if (OZTag === OZ_TAG.PF_OL) return SERVERS.online
  return holds_here('channel_server') ? SERVERS.channel : SERVERS.test
}

export const addresses = {
  /** The game server's address of that path, such as "App/member_bind". The server is chosen once a page. */
  SERVER_ADD(path: string): string {
    build.server ??= find_server()
    return build.server + path
  },

  get TestSer(): boolean {
    return [SERVERS.development, SERVERS.test, SERVERS.channel_test, SERVERS.tw_test].includes(addresses.SERVER_ADD(''))
  },

  /** The folder of the static tables. */
  get JSON_PATH(): string {
    const own = (channel.is_TW_channel() ? 'tw/' : '') + (TABLES[build.OZTag] ?? 'json/')
    return text_opt('OZ_JSONPATH') || own
  },

  /** The chat socket. */
  get WEBS_ADD(): string {
    const own = text_opt('OZ_SOCKET')
    if (own) return own
    if (channel.is_TW_channel() && build.OZTag !== 'dev') return build.IsIOS ? SOCKETS.tw_ios : SOCKETS.tw_android
    if (build.GameLanguage !== OZ_TAG.GT_LAN_CN) return SOCKETS.development
    if (channel.is_wx_channel() || channel.is_ios_unionzq()) return SOCKETS.union
    return text_opt('OZ_WEBS_ADD') || SOCKETS.development
  },
}
