/*
 * Adds guests to the visiting player's household: one whose fields a caller can override, reckoned
 * from the visit's clock, or fifty for whom nothing is passed along.
 */
import type { Visit } from '#dev/server/define'
import { add_guest, household } from '#dev/server/household'
import type { ConsortRecord } from '#palace/state/records'

/** Somebody who stands first in the hall. */
export const with_favourite =
  (fields: (now: number) => Partial<ConsortRecord> = () => ({})) =>
  ({ player, now }: Visit) =>
    add_guest(household(player), { name: '闻人望舒', meili: 200, ...fields(now) })

export function with_crowd({ player }: Visit): void {
  for (let count = 0; count < 50; count++) add_guest(household(player))
}

export const FIRST_CARD = 'cards.paged.list.0'
