import { build } from '#core/config/build'
import { channel } from '#core/config/channel'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'

/** Nobody checks names here, or the law does not ask for it. */
const NEVER = [
  ...[OZ_TAG.PF_YYB_AS, OZ_TAG.PF_2144, OZ_TAG.PF_OP_GAME, OZ_TAG.PF_HUAREN, OZ_TAG.PF_tovan, OZ_TAG.PF_ZJ_GAME],
  ...[OZ_TAG.IMGO_WD, OZ_TAG.BAIDU_WD, OZ_TAG.LENOVO_WD, OZ_TAG.BILIBILI_WD, OZ_TAG.XPlatform, OZ_TAG.QvBaiDu_WD],
  ...[OZ_TAG.PF_yuewen, OZ_TAG.BINGHU_WD, OZ_TAG.MMY_WD, OZ_TAG.JL, OZ_TAG.DY_WD, OZ_TAG.PF_BL_GAME, OZ_TAG.PF_BD_GAME],
]

/** The platform itself checks names. */
const BY_PLATFORM = [
  ...[OZ_TAG.PF_123, OZ_TAG.PF_YOUXI123, OZ_TAG.VIVO_WD, OZ_TAG.OZHL_H5, OZ_TAG.PF_1758, OZ_TAG.XPlatform],
  ...[OZ_TAG.PF_qunhei, OZ_TAG.PF_WX_GAME, OZ_TAG.PF_WANBA, OZ_TAG.PF_QQ_GAME, OZ_TAG.HUAWEI_H5, OZ_TAG.UC_XYX],
  ...[OZ_TAG.PF_MI_GAME, OZ_TAG.PF_KS_GAME, OZ_TAG.UC_WD, OZ_TAG.PF_VV_GAME, OZ_TAG.META_WD, OZ_TAG.PF_SHANYI],
  ...[OZ_TAG.PF_SIMO, OZ_TAG.PF_PPZY, OZ_TAG.shandianwan, OZ_TAG.OPPO_WD, OZ_TAG.PF_MT_GAME, OZ_TAG.PF_WXG2_GAME],
  ...[OZ_TAG.HONOR_WD, OZ_TAG.PF_QQG2_GAME, OZ_TAG.HUAWEI_WD],
]

/** State of the player's registration, as the views show it. */
export enum shiming_state {
  none = 0,
  verified = 1, // an adult: no time limit
  limited = 2, // a minor: the time online is counted
  review = 3,
}

/** Real-name rules: on channels where both `limit_no_shiming` and `special_no_shiming` hold, the game applies them itself. */
export const realname = {
  limit_no_shiming: (): boolean => !channel.shh && !channel.is_TW_channel() && !build.IsTag(NEVER),

  special_no_shiming(): boolean {
    const checked = build.OZTag === OZ_TAG.CHANGWEI_WD && Main.YY_CHANNEL_TAG === '23'
    return !checked && !build.IsTag(BY_PLATFORM)
  },

  get_shiming_state(): shiming_state {
    if (!realname.limit_no_shiming() || !realname.special_no_shiming()) return shiming_state.verified
    // The server's number is 2 minus "is a child".
    const states = [shiming_state.none, shiming_state.limited, shiming_state.verified, shiming_state.review]
    return states[Number(retrv('GameProxy').id_card)] ?? shiming_state.none
  },

  /** Offers the registration and its rewards. */
  check_sm_mainalert(): void {
    notice(OZ_NOTICE.POP_VIEW, { name: 'ShiMingLjdlAlert' })
  },

  /** Opens the form for name and card number. */
  shiming_check(): void {
    notice(OZ_NOTICE.POP_VIEW, { name: 'ShiMingAlert' })
  },
}
