import { build } from '#core/config/build'
import { channel } from '#core/config/channel'
import { text_opt } from '#core/config/options'
import { BindWeChat, Main } from '#core/Main'
import { IosPlayerType } from '#core/names/channels'
import { OZ_TAG } from '#core/names/tags'

/** Where each role stands on the page's own host. An owner whose servers stand elsewhere writes their addresses here. */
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

const TABLES = {
  dev: 'json/',
  test: 'test/json/',
  [OZ_TAG.PF_OL]: 'online/json/',
} as Record<string, string>

const SOCKETS = { development: '/ws', union: '/union/ws', tw_android: '/tw/ws', tw_ios: '/tw/ios/ws' }

const ON_CHANNEL_SERVER = [
  ...[
    OZ_TAG.OPPO_WD,
    OZ_TAG.VIVO_WD,
    OZ_TAG.PF_YYB_AS,
    OZ_TAG.PF_WX_GAME,
    OZ_TAG.WX_ZQ,
    OZ_TAG.MIGU_H5,
    OZ_TAG.BAIDU_WD,
  ],
  ...[OZ_TAG.QIHOO_WD, OZ_TAG.LENOVO_WD, OZ_TAG.BILIBILI_WD, OZ_TAG.HONOR_WD],
]

const folder = (address: string): string => (address.endsWith('/') ? address : `${address}/`)

function find_server(): string {
  const { OZTag, GameLanguage } = build
  const forced = text_opt('oz_ds')
  if (forced && !channel.is_TW_channel()) return OZTag === OZ_TAG.OPPO_WD ? SERVERS.channel_test : folder(forced)
  if (GameLanguage === OZ_TAG.GT_LAN_TW)
    return OZTag === 'test' ? SERVERS.tw_test : OZTag === OZ_TAG.PF_OL ? SERVERS.tw_online : SERVERS.tw_preview
  if (GameLanguage !== OZ_TAG.GT_LAN_CN) return ''
  if (OZTag === OZ_TAG.QV_WD) return Main.TEMP_SERVER_ADDRESS ? folder(Main.TEMP_SERVER_ADDRESS) : SERVERS.channel
  if (OZTag === 'dev' || OZTag === 'devp') return SERVERS.development
  if (OZTag === OZ_TAG.PF_OL) return SERVERS.online
  return build.IsTag(ON_CHANNEL_SERVER) ? SERVERS.channel : SERVERS.test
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
    const folder = TABLES[build.OZTag] ?? TABLES.dev
    return text_opt('OZ_JSONPATH') || (channel.is_TW_channel() ? `tw/${folder}` : `${folder}`)
  },

  /** The chat socket. */
  get WEBS_ADD(): string {
    if (channel.is_TW_channel() && build.OZTag !== 'dev') return build.IsIOS ? SOCKETS.tw_ios : SOCKETS.tw_android
    if (build.GameLanguage !== OZ_TAG.GT_LAN_CN) return SOCKETS.development
    const union = channel.is_official_ios() && BindWeChat.ios_bind_wx_status === IosPlayerType.wxunion_ser
    if (channel.is_wx_channel() || union) return SOCKETS.union
    return text_opt('OZ_WEBS_ADD') || SOCKETS.development
  },
}
