import { generator } from '#core/chance'
import type { Ranked } from '#core/names/messages/player'
import { DAY } from './daily'
import type { Visit } from './define'
import { card } from './faces'
import { everybody, is_resident } from './others'
import { profile } from './profile'
import { corner, type Player } from './World'

export interface Board {
  places: number
  /** Of all servers, not hers alone. */
  across?: boolean
}

const TOP_LEVEL = 70

/** The first places by a score that everybody has, and her own entry. Without a score her rank is 0. Ties go by id. */
export function ranked(visit: Visit, score: (player: Player) => number, { places, across }: Board) {
  const { world, player: her } = visit
  const order = everybody(world, across ? undefined : her.sid)
    .map((player) => ({ player, point: score(player) }))
    .filter(({ point }) => point > 0)
    .sort((a, b) => b.point - a.point || a.player.user_id - b.player.user_id)
  const rows = order.slice(0, places).map(({ player, point }, at): Ranked => ({ ...card(player), point, rank: at + 1 }))
  const own: Ranked = { ...card(her), point: score(her), rank: order.findIndex(({ player }) => player === her) + 1 }
  return { rows, own }
}

const scores = corner('scores', (): Record<string, number> => ({}))

/** How much of the best she reaches: the same for the same key, and on the whole rising with her level. */
function zeal(player: Player, key: string): number {
  const seed = [...key].reduce((hash, letter) => Math.imul(hash, 31) + letter.charCodeAt(0), player.user_id)
  return (profile(player).user_lv / TOP_LEVEL) ** 2 * (0.6 + 0.4 * generator(seed)())
}

const resident_score = (player: Player, key: string, best: number): number => Math.round(best * zeal(player, key))

/** How much of that time has passed. */
const passed = (now: number, { start, end }: { start: number; end: number }): number =>
  Math.max(0, Math.min(1, (now - start) / (end - start)))

/**
 * What a resident has done between two moments, in days of somebody who does all that there is to do. Nothing is kept of
 * it: the same key gives the same answer, and the later the moment, the more it is.
 */
export function share(resident: Player, key: string, since: number, now: number): number {
  return (zeal(resident, key) * Math.max(0, now - since)) / DAY
}

/**
 * A ranking of something that residents do not play: theirs are made up, to `best` at most, so that playing moves her up.
 * They earn their scores little by little `during` the time of the event.
 * Other members stand with the score with which they last looked. A new season has a new `key`.
 */
export function ranking(
  visit: Visit,
  key: string,
  own_score: number,
  board: Board & { best: number; during?: { start: number; end: number } },
) {
  scores(visit.player)[key] = own_score
  const best = board.during ? board.best * passed(visit.now, board.during) : board.best
  const score = (player: Player) =>
    is_resident(player) ? resident_score(player, key, best) : (scores(player)[key] ?? 0)
  return ranked(visit, score, board)
}

/** What the members of each guild have reached together, by the guild's id. */
export function guild_sums(places: readonly Ranked[]): Map<number, number> {
  const sums = new Map<number, number>()
  for (const { union_id, point } of places) if (union_id) sums.set(union_id, (sums.get(union_id) ?? 0) + point)
  return sums
}
