/*
 * Routes server answers and notices inside the game to the player's proxy, to pop-ups or to
 * further requests. Several entries hand the reply straight on to a method of the proxy; the
 * others decide something here first, such as whether a level is high enough or the platform is
 * the right one. Where an answer changes the player's state, that is done before a view opens or a
 * notice goes out.
 */
import { AppConfig } from '#core/config/AppConfig'
import { text_opt } from '#core/config/options'
import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { OZ_TAG } from '#core/names/tags'
import { answer } from '#core/net/answer'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { share_gift } from './outcomes'

/**
 * Looked up at each use, so that loading this module does not yet need the proxy.
 */
const player = () => retrv('GameProxy')

/** Below this level nobody is told where silver comes from. */
const SILVER_LEVEL = 12
const FRIEND_MESSAGE = 3

function update_flags({ flags, sum_game_time }: Replies['SC_TISHI_STATE']): void {
  // A reply without flags sets none, yet the time below is still handed on.
  for (const [flag, value] of Object.entries(flags ?? {})) player().set_tishi(flag, value)
  player().sum_game_time(sum_game_time)
}

const collected = answer<'SC_WANBA_APP_AWAED'>({
  [error_code.done]: () => {
    // Set before the two notices, so that whoever looks at it on hearing them finds the new state.
    player().tishi_data.collection = true
    fronts.notice(OZ_NOTICE.FRESH_RIGHT, 'xzyl')
    fronts.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  },
  other: 'sys008',
})

const shared_this_week = answer<'SC_SHARE_WEEK'>({
  [share_gift.twice]: 'fx003',
  [share_gift.done]: () => {
    player().tishi_data.w_share = false
    fronts.close_pop('WeekShareView')
    fronts.notice(OZ_NOTICE.SHOW_AWARD)
  },
  other: 'p0007',
})

function where_is_silver(): void {
  // Level 12 already opens the view; level 11 gets the floating text.
  if (player().user_lv >= SILVER_LEVEL) fronts.pop_view('GetWayView', { type: itemtype.YINBI })
  else fronts.float(Lang.silver_early)
}

/** Answers and notices that belong to no feature's screen. */
export const SysCommand: Command = {
  [OZ_NETS.SC_TISHI_STATE]: update_flags,
  [OZ_NETS.SC_FLAG_STATE]: (reply) => player().init_tishi_data(reply),
  [OZ_NETS.SC_TOUXIANG_INFO]: (reply) => player().onGetAvatar(reply),
  [OZ_NETS.SC_CHANGE_QIPAO]: (reply) => player().change_qipao(reply),
  [OZ_NETS.SC_PINGBI_LIST]: (reply) => player().init_blocked(reply),
  [OZ_NETS.SC_PINGBI]: (reply) => player().hmdan_cb(reply),
  [OZ_NETS.SC_HBANG_AWARD]: (reply) => player().hbang_award_cb(reply),
  [OZ_NETS.SC_WANBA_APP_AWAED]: collected,
  [OZ_NETS.SC_WANBA_GIFT]: (reply) => {
    player().set_wanbalibao(reply)
    fronts.pop_view('WanBaLiBaoAlert')
  },
  [OZ_NETS.SC_SHARE_WEEK]: shared_this_week,
  /** The player has refused an offer for ever. */
  [OZ_NOTICE.ADD_LOCALSTORAGE]: (offer) => storage.set(`${offer}_${Main.USER_ID}`, '1'),
  [OZ_NOTICE.CHOOSE_CHECK]: (kind) => {
    // The kind may come as text or as a number; for anything but silver nothing happens.
    if (Number(kind) === itemtype.YINBI) where_is_silver()
  },
  [OZ_NOTICE.UPLOADUSERINFO]: () => player().reportUserInfo(),
  [OZ_NOTICE.CHECK_HERO_INFO]: (hero) => fronts.pop_view('HeroInfoView', { hero, xxiu: true }),
  [OZ_NOTICE.GAME_TS_MSG]: ({ uid, mtype, str }) => {
    if (AppConfig.OZTag !== OZ_TAG.PF_WANBA) return
    const qua = text_opt('oz_qua') || 'V1_IPH_QZ_7.3.5_1_APP_A'
    // Only a missing `mtype` becomes 3, since `??` lets a 0 through; the option above falls back
    // on an empty text too, because of `||`.
    fronts.cs_data({ t: OZ_NETS.CS_WB_MSG, friend_id: uid, msgtype: mtype ?? FRIEND_MESSAGE, content: str, qua })
  },
}
