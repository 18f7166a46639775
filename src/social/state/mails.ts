/*
 * Names the types and states of mails, tells which of them still hold a gift, and makes the mails
 * that no server sends. Each maker returns an empty list or a single mail, and `local_mails` joins
 * them with the new year's first. Nothing is kept between calls: clock, level, options and the
 * stored refusal are read each time, so a refusal works from the next call on.
 */
import { build } from '#core/config/build'
import { channel } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { gameFunc } from '#core/names/channels'
import type { MailEntry } from '#core/names/messages/social'
import { OZ_TAG } from '#core/names/tags'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { features } from '#core/tools/features'
import { clock } from '#engine/clock'

export enum mail_type {
  /** Official with `kind` 1, else personal. */
  letter = 1,
  notice = 2,
  /** These two carry attachments. */
  supplies = 3,
  parcel = 4,
  /** The client makes these. */
  invitation = 100,
  community = 101,
  new_year = 102,
}

export enum mail_state {
  unread = 0,
  read = 1,
  finished = 2,
}

/**
 * Only `read` closes a gift: a parcel in state 0 or 2 still counts, one in state 1 does not.
 * Letters and notices never count.
 */
export const has_gift = ({ type, state }: MailEntry): boolean =>
  state !== mail_state.read && [mail_type.supplies, mail_type.parcel].includes(type)

const INVITED = 'OZ_ADD_QQS'
/** On one channel only players above this level are invited. */
const WANBA_LEVEL = 20

/** The address of the channel's group of players, if its page names one. */
export const qqTeamUrl = (): string => String(oz_get_opt('qqTeamUrl') || '')

/** This device is not invited again. */
export const decline_invitation = (): void => storage.set(INVITED, '1')

/**
 * The level limit holds on one channel alone. Without an address for the group there is nothing to
 * invite to, so no mail is made.
 */
function invitation(): MailEntry[] {
  const too_new = build.OZTag === OZ_TAG.PF_WANBA && retrv('GameProxy').user_lv <= WANBA_LEVEL
  const barred =
    features.check_game_func(gameFunc.noJoinMail) || channel.is_wx_union_channel() || channel.is_ios_unionzq()
  if (!qqTeamUrl() || too_new || barred || storage.get(INVITED)) return []
  return [{ content: Lang.qqTeamMailTitle, state: mail_state.unread, type: mail_type.invitation }]
}

/**
 * Start and end in seconds since the epoch, used when the options name no season of their own.
 */
const NEW_YEAR = [1_608_220_800, 1_646_927_999]
const TAP: string[] = ['dev', OZ_TAG.TAP_H5, OZ_TAG.TAP_WD]
const CELEBRATING = [...TAP, OZ_TAG.VIVO_WD, OZ_TAG.HUAWEI_WD, OZ_TAG.PF_WX_GAME, OZ_TAG.PF_WXG2_GAME]

/**
 * Both bounds are exclusive. A bound missing from the option becomes 0, so a season given without
 * its end has always passed, and no mail appears.
 */
function new_year(): MailEntry[] {
  const [start = 0, end = 0] = (oz_get_opt('offline_acty') as { newyear?: number[] } | null)?.newyear ?? NEW_YEAR
  const now = Math.floor(clock.epoch() / 1000)
  if (!CELEBRATING.includes(build.OZTag) || now <= start || now >= end) return []
  const places: Record<string, string> = Lang.newyear
  // The tags in `TAP` share one entry; any other tag takes its own, or `default` where it has
  // none.
  const mail_content = `${Lang.newyear1}${places[TAP.includes(build.OZTag) ? 'tap' : build.OZTag] ?? places.default}`
  return [
    { content: Lang.newyear_title, mail_content, state: mail_state.unread, acty_mail: 1, type: mail_type.new_year },
  ]
}

/** What stands above the server's mails. */
export const local_mails = (): MailEntry[] => [...new_year(), ...invitation()]
