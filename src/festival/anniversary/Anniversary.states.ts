/*
 * Builds ready-made starting points for looking at the anniversary's screens. `main` enters as
 * `act1320`, stocked by `prepare`, and its `walk` taps the given labels in order, so '换装', '装扮'
 * opens the suits screen and then its looks tab.
 */
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { book_payment } from '#dev/server/ledger'
import type { States } from '#engine/skin/States'

/** She has gathered something, and paid. */
function prepare(visit: Visit): void {
  give(visit, item(OZ_ITEM.znq_lq, 23))
  give(visit, item(OZ_ITEM.znq_xd, 2600))
  give(visit, item(OZ_ITEM.znqlb, 3))
  book_payment(visit, 98)
}

const main = (...taps: string[]) =>
  member('ZNQMainScreen', { who: 'act1320', prepare, walk: (game: Game) => game.tap(...taps) })

/**
 * `over` enters as `act1320_over` and gives no walk, so it stays on the main screen.
 */
export const states: States = {
  main: main(),
  over: member('ZNQMainScreen', { who: 'act1320_over', prepare }),
  draw: main('抽奖'),
  suits: main('换装'),
  looks: main('换装', '装扮'),
  pieces: main('换装', '兑换部件'),
  shop: main('礼包'),
  showcase: main('珍藏'),
  theme: main('陈设'),
}
