import { honour, honour_level, reached_honours } from '#player/state/honours'
import { corner, type Player } from './World'

/** Experience of the badge and the frame that the contest between guilds earns. */
export const honours = corner('honours', () => ({ badge: 0, frame: 0 }))

export const told_honours = (player: Player) => [
  { type: 0, exp: honours(player).badge },
  { type: 1, exp: honours(player).frame },
]

/** What they add to her power, by the ids of TXNAME. */
export function honour_ids(player: Player): number[] {
  const { badge, frame } = honours(player)
  const rows = [
    ...reached_honours(honour.badge, honour_level(badge)),
    ...reached_honours(honour.frame, honour_level(frame)),
  ]
  return rows.map(({ id }) => id)
}
