/*
 * Lists the states of the festival's screens, each reached by opening a screen as a member and
 * tapping through it. `boss` and `queen` fix the screen and the request sent with it; without
 * taps, `walk` leaves the screen as it opened.
 */
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const boss = (...taps: string[]) =>
  member('JFSFubenScreen', {
    param: { net: [{ t: OZ_NETS.CS_WLM_MAIN }] },
    walk: (game) => (taps.length ? game.tap(...taps) : undefined),
  })

const queen = (...taps: string[]) =>
  member('HuaKuiScreen', {
    who: 'act199',
    param: { net: [{ t: OZ_NETS.CS_HUAKUI_DATA }] },
    walk: (game) => (taps.length ? game.tap(...taps) : undefined),
  })

export const states: States = {
  doors: member('JFSScreen', { who: 'act199' }),
  champion: boss(),
  champion_rank: boss('rank_b'),
  queen: queen(),
  gift: queen('fans_b'),
  rank: queen('rank_b'),
  balls: queen('fans_b', 'HkGiftAlert.ok_b', 'balls_b'),
  ball: queen('balls_b', 'HKXLiAlert.list.3'),
}
