/** What a player's collection hall keeps. */
import { achievement_level } from '#palace/state/hall/feats'
import { starting } from './accounts'
import { rows } from './rows'
import { corner, type Player } from './World'

/** How often a ready member has sent somebody to each nation. */
const PLAYED = [3, 1, 0, 0, 1]
const VETERAN = [12, 9, 8, 4, 3, 2, 1]
const TOP = Array<number>(8).fill(12)

export const hall = corner('hall', (player) => {
  const journeys = starting(player, { fresh: [], played: PLAYED, veteran: VETERAN, top: TOP })
  return {
    /** Nation > journeys that have come home. */
    journeys: Object.fromEntries(journeys.flatMap((num, place) => (num ? [[place + 1, num]] : []))) as Record<
      string,
      number
    >,
    painting: starting(player, { fresh: 0, veteran: 6, top: 24 }),
    /** Claimed achievements. */
    claimed: [] as number[],
    /** Everybody who was ever hers, by portrait, and what she has looked at, by `read_type`. */
    portraits: {} as Record<string, number>,
    read: undefined as Record<string, number[]> | undefined,
  }
})

export const journeys = (player: Player) =>
  Object.entries(hall(player).journeys).map(([nation_id, num]) => ({ nation_id: Number(nation_id), num }))

export function achievement_exp(player: Player): number {
  const { claimed } = hall(player)
  return rows('CHENGJIU').reduce((sum, { id, exp }) => (claimed.includes(id) ? sum + exp : sum), 0)
}

/** What the hall adds to her power, as her client and an opponent's read it. */
export const hall_adds = (player: Player) => ({
  travels: journeys(player),
  achievement_lv: achievement_level(achievement_exp(player)),
  dqlv: hall(player).painting,
})
