/*
 * Names the states in which the two screens of the blood lines can be looked at. Each state is a
 * member who is stocked by `prepare`, opens a screen together with its main request and is then
 * led by `walk` to the view that is wanted. `single` and `contained` differ in the screen and its
 * request, and the table at the end adds the activity, the member and the taps.
 */
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { book_payment } from '#dev/server/ledger'
import type { States } from '#engine/skin/States'

/**
 * The same stock for each state, so that two states differ by activity, member and taps alone.
 */
function prepare(visit: Visit): void {
  give(visit, item(90_000, 46))
  give(visit, item(90_001, 8))
  give(visit, item(90_002, 65))
  book_payment(visit, 38)
}

/** The story's award comes first. */
const walk =
  (taps: readonly string[]) =>
  async (game: Game): Promise<void> => {
    // The award covers the screen only when it is still due, so it is tapped away if shown; a
    // member who has had it goes straight on to the taps.
    if (game.shown.includes('PRewardAlert')) await game.tap('PRewardAlert.ok_b')
    await game.tap(...taps)
  }

/**
 * `single(89)` enters as `act89`. Taps are the remaining arguments, so a state with taps must name
 * its member first, even if it is the usual one.
 */
const single = (act_id: number, who = `act${act_id}`, ...taps: string[]) =>
  member('Acty75Screen', {
    who,
    prepare,
    param: { act_id, net: [{ t: OZ_NETS.CS_ACTY75_MAIN, act_id }] },
    walk: walk(taps),
  })

/**
 * The screen and the main request belong together, so both change against `single`.
 */
const contained = (act_id: number, who = `act${act_id}`, ...taps: string[]) =>
  member('Acty139Screen', {
    who,
    prepare,
    param: { act_id, net: [{ t: OZ_NETS.CS_139_MAIN, act_id }] },
    walk: walk(taps),
  })

/**
 * Taps run in their order: `wheel_odds` opens the view behind 充能 first and then taps 几率.
 */
export const states: States = {
  single: single(89),
  over: single(89, 'act89_over'),
  contained: contained(178),
  second_pool: contained(178, 'act178', '深缘池'),
  pool: single(89, 'act89', '奖池'),
  lanterns: single(99, 'act99', '奖池'),
  heroes: contained(182, 'act182', '英雄'),
  rules: contained(178, 'act178', 'sm_b'),
  choose: single(91),
  mix: single(78, 'act78', '合成'),
  swap: single(89, 'act89', '换装'),
  suit: single(89, 'act89', '华服'),
  lines: contained(178, 'act178', '血脉'),
  wheel: contained(178, 'act178', '充能'),
  wheel_odds: contained(178, 'act178', '充能', '几率'),
}
