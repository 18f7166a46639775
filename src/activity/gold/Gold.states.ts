/*
 * Named states of ActyHBScreen for a player during the activity and after it, each with a payment
 * of 98 booked in the preparation and then its taps.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { book_payment } from '#dev/server/ledger'
import type { States } from '#engine/skin/States'

const packets = (who: string, ...taps: string[]) =>
  member('ActyHBScreen', {
    who,
    prepare: (visit: Visit) => book_payment(visit, 98),
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  packets: packets('act60'),
  opened: packets('act60', '领取'),
  looked_at: packets('act60', '已领完'),
  over: packets('act60_over'),
}
