import type { weekly_type } from '#core/names/player'
import { HOUR } from './calendar'
import type { Moment } from './daily'
import { corner, type Player } from './World'

/** What is counted of a player's play. Where `weekly_type` has no name for something, add a word here. */
export type Deed =
  | keyof typeof weekly_type
  | 'sign' // days signed in
  | 'stamina' // stamina spent on anything
  | 'buy_silver' // purchases of silver
  | 'buy_tili' // purchases of stamina
  | 'worship' // offerings in the temple
  | 'gift_tili' // stamina sent to friends
  | 'comfort' // consorts comforted
  | 'home_visit' // consorts and children back from a visit
  | 'consort_out' // consorts sent on a visit
  | 'child_out' // children sent on a visit
  | 'birth' // children born
  | 'gem_up' // gems fed
  | 'feed_guard' // meals of guardian beasts
  | 'furnish' // pieces of furniture bought for the villa
  | 'tidy' // leaves and cobwebs swept from the villa
  | 'wild_yield' // yields of the wilds collected
  | 'catch' // spirits caught
  | 'lesson' // lessons in the study
  | 'treasure' // treasure maps followed to their end
  | 'spar' // sparrings of master and apprentice
  | 'seal_up' // levels of seals
  | 'flowers' // workers sent into the garden
  | 'hibiscus' // fights of the hibiscus event
  | 'share' // the game told of to others
  | 'invitation' // invitation cards written
  | 'return' // days on which she came again
  | `story_${number}` // bosses of that side story defeated
  | `boss_${number}` // challenges of that event's boss
  | `draws_${number}` // of the selection, by the achievement that counts them

/** Deed > hour since 1970 > count. */
const tallies = corner('deeds', (): Partial<Record<Deed, Record<number, number>>> => ({}))

/** Counts what she has just done. Tasks and achievements read these counts, and keep none of their own. */
export function deed({ player, now }: Moment, kind: Deed, add = 1): void {
  const own = tallies(player)
  const hour = Math.floor(now / HOUR)
  own[kind] = { ...own[kind], [hour]: (own[kind]?.[hour] ?? 0) + add }
}

/** How often she has done it: ever, or from the hour of `since` on, such as `day_start(visit)`. */
export function deeds(player: Player, kind: Deed, since = 0): number {
  const first = Math.floor(since / HOUR)
  const hours = Object.entries(tallies(player)[kind] ?? {})
  return hours.reduce((sum, [hour, count]) => (Number(hour) >= first ? sum + count : sum), 0)
}

/** How often she has done it while a run lasted. */
export const deeds_during = (player: Player, kind: Deed, { start, end }: { start: number; end: number }): number =>
  deeds(player, kind, start) - deeds(player, kind, end + HOUR)
