import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { oz_get_opt, text_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { NetLoader } from '#core/net/NetLoader'
import { clock } from '#engine/clock'

const APP = 12345
const BEAT = 30_000

let heart = 0

/** Posts to the analytics service. It is another server, so it never gets the login. */
function post(path: string, fields: Record<string, unknown> = {}): void {
  const param = { appId: APP, userId: Main.USER_ID, platform: OspreyTools.getPlatForm(), ...fields }
  if (OspreyTools.is_open()) NetLoader.GET_OZ_LOADER({ type: '', url: OspreyTools.uploadAttr + path, param, nop: true })
}

/** Reports the role's profile, purchases and time online to the house's analytics service. */
export const OspreyTools = {
  /** Base address of the service, which the page names; without one nothing is reported. */
  get uploadAttr(): string {
    return text_opt('skuaULLink')
  },

  /** Only roles of the union's servers are reported, unless the page asks for all. */
  is_open: (): boolean => Boolean(OspreyTools.uploadAttr && (channel.is_wx_union_server() || oz_get_opt('skuaULOpen'))),

  getPlatForm: (): string => (channel.is_wx_union_server() ? 'wxu' : 'ly'),

  uploadUserInfo(): void {
    const { user_name, user_vip } = retrv('GameProxy')
    post('api/userInfo.app', { userName: user_name, serId: Main.SER_ID, vip: user_vip, channel: AppConfig.OZTag })
    if (OspreyTools.is_open() && !heart) heart = clock.every(BEAT, () => post('api/userOLTime.app'))
  },

  uploadUserPurchase: (amount: number): void => post('api/userPurchase.app', { amount }),

  /** The time online is no longer reported. */
  clear_heart(): void {
    clock.cancel(heart)
    heart = 0
  },
}
