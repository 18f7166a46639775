import { build } from '#core/config/build'
import { oz_get_opt } from '#core/config/options'
import { holds_here } from '#core/config/tags'
import { retrv } from '#core/facade/proxies'
import { BindWeChat, Main } from '#core/Main'
import { IosPlayerType } from '#core/names/channels'
import { OZ_TAG } from '#core/names/tags'

/** Which kind of channel the page and the player's account belong to. */
export const channel = {
  /** Set while a store reviews the build: texts and offers are held back. */
  get shh(): unknown {
    return oz_get_opt('shh')
  },

  is_TW_channel: (): boolean => build.GameLanguage === OZ_TAG.GT_LAN_TW,

  /** Does the chosen server belong to the union's group? */
  is_wx_union_server(): boolean {
    const group = Number(retrv('GameProxy').serds?.[Main.SER_ID ?? '']?.apptype)
    return group === OZ_TAG.S_WX_ZQ_IOS || group === OZ_TAG.S_WX_ZQ_AND
  },

  /** Does the player's account belong to the union's group? */
  is_wx_channel: (): boolean => Main.CHANNEL_SPECIAL_PARAM === 'wxunion' || channel.is_wx_union_server(),

  is_wx_union_channel: (): boolean => build.IsTag([OZ_TAG.WX_UNION, OZ_TAG.WX_UNION_N]),

  /** The maker's own iOS app. */
  is_official_ios: (): boolean => build.OZTag === OZ_TAG.QV_WD && build.GamePlatform === 'phone' && build.IsIOS,

  /** The same app, with the account bound to the union's servers. */
  is_ios_unionzq: (): boolean =>
    channel.is_official_ios() && BindWeChat.ios_bind_wx_status === IosPlayerType.wxunion_ser,

  IsDouyinIos: (): boolean => build.OZTag === OZ_TAG.PF_ZJ_GAME && build.IsIOS,

  /** Does the page close the chat of the world and the server? */
  is_WcnChat: (): boolean => Boolean(oz_get_opt('wcn_chat')),

  is_guest_login: (): boolean => Number(Main.IOS_LOGIN_TYPE) === OZ_TAG.QV_IOS_GUEST,

  get Is_WXG2(): boolean {
    return build.OZTag === OZ_TAG.PF_WXG2_GAME
  },
  get Is_QQG2(): boolean {
    return build.OZTag === OZ_TAG.PF_QQG2_GAME
  },
  /** The iOS web build: its page names the package. */
  get Is_H5_IOS(): boolean {
    return Boolean(oz_get_opt('iosbag'))
  },

  /** Must a guest bind a phone before anything else that asks who she is? */
  is_unbound_guest: (): boolean => holds_here('guests_bind_phone') && channel.is_guest_login(),

  /** Was the player's server moved to another operator? */
  check_zhuanfu: (): boolean => Boolean(retrv('GameProxy').zf_tag),

  /** The sub-channel number, or 0. */
  get_channel_tag2: (): number => Number.parseInt(Main.YY_CHANNEL_TAG, 10) || 0,
}
