import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { oz_get_opt, text_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { clock } from '#engine/clock'
import { post_report } from './post_report'

const APP = 12345
const BEAT = 30_000

/**
 * What the service calls the platform of a game server, by the server's host up to ".com" or ".net". An owner writes the
 * names of his own hosts here.
 */
const PLATFORMS: Readonly<Record<string, string>> = {
  'wx.palace': 'wx',
  'yx123.palace': 'yx123',
  'tovan.palace': 'tovan',
  'tovan2.palace': 'tovan',
  'wb.palace': 'wb',
  'dev.palace': 'dev',
}
const ELSEWHERE = 'ly'

let heart = 0

/** The service never gets the login key, not even under the game server's own address. */
function post(path: string, fields: Readonly<Record<string, unknown>> = {}): void {
  if (!OspreyTools.is_open()) return
  const sender = { appId: APP, userId: Main.USER_ID, platform: OspreyTools.getPlatForm() }
  post_report(OspreyTools.uploadAttr + path, { ...sender, ...fields, key: undefined })
}

/** Reports the role's profile, purchases and time online to the house's analytics service. */
export const OspreyTools = {
  /** Base address of the service, which the page names; without one nothing is reported. */
  get uploadAttr(): string {
    return text_opt('skuaULLink').replace(/[^/]$/, '$&/')
  },

  /** Only roles of the union's servers are reported, unless the page asks for all. */
  is_open: (): boolean => Boolean(OspreyTools.uploadAttr && (channel.is_wx_union_server() || oz_get_opt('skuaULOpen'))),

  getPlatForm(): string {
    if (channel.is_wx_union_server()) return 'wxu'
    const address = AppConfig.SERVER_ADD('')
    const [, host = ''] = /\/\/(.*?)\.com/.exec(address) ?? /\/\/(.*?)\.net/.exec(address) ?? []
    return PLATFORMS[host] ?? ELSEWHERE
  },

  /** The role is there. From now on the time online is reported too. */
  uploadUserInfo(): void {
    const { user_name, user_vip } = retrv('GameProxy')
    const serId = Number(Main.SER_ID)
    post('api/userInfo.app', { userName: user_name, serId, vip: user_vip, channel: AppConfig.OZTag })
    if (OspreyTools.is_open() && !heart) heart = clock.every(BEAT, () => post('api/userOLTime.app'))
  },

  uploadUserPurchase: (amount: number): void => post('api/userPurchase.app', { amount }),

  /** The time online is no longer reported. */
  clear_heart(): void {
    clock.cancel(heart)
    heart = 0
  },
}
