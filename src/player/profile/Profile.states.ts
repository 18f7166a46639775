/*
 * Names the situations in which the profile views can be brought up during development. Each is
 * built by `member` from a view to start in, with an optional preparation of the visit and a walk
 * of taps. `home` starts in `MainScreen` and opens her own page first, so its further taps land
 * there.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { wounds } from '#dev/server/looks'
import { profile } from '#dev/server/profile'
import { may_share } from '#dev/server/share_events'
import type { States } from '#engine/skin/States'

/** To her own page, as she gets there. */
const page =
  (...taps: string[]) =>
  async (game: Game) => {
    // The portrait is tapped before the rest, since the other taps need the page that it opens.
    await game.tap('top_ui.tx_ui', ...taps)
  }
const home = (wishes: { who?: string; prepare?: (visit: Visit) => unknown }, ...taps: string[]) =>
  member('MainScreen', { ...wishes, walk: page(...taps) })

/**
 * `other` has to walk through a ranking, because `OtherScreen` draws a player who has been looked
 * up.
 */
export const states: States = {
  page: home({}),
  veteran: home({ who: 'old1' }),
  newcomer: home({ who: 'new1', prepare: ({ player }) => Object.assign(profile(player), { guide: null }) }),
  wounded: home({ prepare: (visit) => wounds(visit, 3700) }),
  healing: home({ prepare: (visit) => wounds(visit, 3700) }, 'hf_b'),
  rename: home({}, 'rename_b'),
  child: member('XGSRenamePop', { param: { type: 'hz_rename', hz_name: '阿棠', zinv_id: 1 } }),
  code: home({}, '礼包码'),
  advice: home({}, '建议'),
  service: home({}, '客服'),
  other: member('MainScreen', { walk: (game) => game.tap('排行', '战力', '柳如烟 > tx_ui') }),
  hall: member('MainScreen', { walk: (game) => game.tap('排行') }),
  ranking: member('MainScreen', { walk: (game) => game.tap('排行', '战力') }),
  shared: member('WeekShareView'),
  sign: member('JingChengScreen', { prepare: (visit) => may_share(visit, 'lantern') }),
  sign_in_hall: member('YXDianScreen', { prepare: (visit) => may_share(visit, 'newcomer') }),
}
