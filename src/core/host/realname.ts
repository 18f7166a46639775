import { build } from '#core/config/build'
import { channel } from '#core/config/channel'
import { holds_here } from '#core/config/tags'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'

/** State of the player's registration, as the views show it. */
export enum shiming_state {
  none = 0,
  verified = 1, // an adult: no time limit
  limited = 2, // a minor: the time online is counted
  review = 3,
}

/** Real-name rules: on channels where both `limit_no_shiming` and `special_no_shiming` hold, the game applies them itself. */
export const realname = {
  limit_no_shiming: (): boolean => !channel.shh && !channel.is_TW_channel() && !holds_here('names_unchecked'),

  special_no_shiming(): boolean {
    const checked = build.OZTag === OZ_TAG.CHANGWEI_WD && Main.YY_CHANNEL_TAG === '23'
    return !checked && !holds_here('names_by_platform')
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
