/** What lies between two players. It is kept once, so both see the same. */
import type { Food } from '#core/names/messages/social'
import { starting } from './accounts'
import { manner, player_of, residents, shuffled } from './others'
import { type Player, seconds, shared, type World } from './World'

export interface Note {
  day: number
  text: string
  read: boolean
}

/** By the partners' ids: what each has eaten and written, and done in the week that began at `start`. */
export interface Companionship {
  since: number
  foods: Food[]
  last_food: number
  full: Record<string, number>
  fed: Record<string, number>
  notes: Record<string, Note>
  parting?: { from: number; until: number }
  week: { start: number; claimed: Record<string, number[]>; donated: Record<string, Record<string, number>> }
}

export const new_companionship = (since = seconds()): Companionship => ({
  since,
  foods: [],
  last_food: 0,
  full: {},
  fed: {},
  notes: {},
  week: { start: 0, claimed: {}, donated: {} },
})

export interface Tie {
  friends?: boolean
  /** Their children have married. */
  in_laws?: boolean
  companions?: Companionship
  /** Below 0 they are enemies. */
  qinmi: number
  /** Who has asked for the other's friendship, and when. */
  application?: { from: number; time: number }
}

/** By both ids, the lower first. */
const ties = shared('ties', (): Record<string, Tie> => ({}))

const key_of = (a: Player, b: Player): string => [a.user_id, b.user_id].sort((x, y) => x - y).join('|')

/** To look at: strangers have none. */
export const find_tie = (world: World, a: Player, b: Player): Tie | undefined => ties(world)[key_of(a, b)]

/** To change in place. */
export function tie(world: World, a: Player, b: Player): Tie {
  const all = ties(world)
  const key = key_of(a, b)
  all[key] ??= { qinmi: 0 }
  return all[key]
}

/** Everybody whom she has to do with. */
export const ties_of = (world: World, player: Player): { other: Player; tie: Tie }[] =>
  Object.entries(ties(world)).flatMap(([key, tie]) => {
    const ids = key.split('|').map(Number)
    const other = ids.includes(player.user_id) && player_of(world, ids[1 - ids.indexOf(player.user_id)])
    return other ? { other, tie } : []
  })

/** The relation as the client knows it. */
export function guanxi({ friends, in_laws, companions, qinmi }: Tie = { qinmi: 0 }): number {
  if (companions) return in_laws ? 7 : 6
  if (qinmi < 0) return in_laws ? 5 : 4
  return (friends ? 1 : 0) + (in_laws ? 2 : 0)
}

const DAY = 86_400
const FRIENDSHIPS = [8600, 2400, 1980, 760, 495, 320, 180, 95, 60, 30, 10, 0]

/** Gives a role that has played for a while her friends, in-laws, enemies and applications. */
export function introduce(world: World, player: Player): void {
  const neighbours = residents(world).filter((other) => other.sid === player.sid && manner(other) === 'willing')
  const known = shuffled(neighbours, player.sid)
  const tied: ((other: Player) => Tie)[] = [
    ...FRIENDSHIPS.map((qinmi, place) => () => ({ friends: true, in_laws: place === 1, qinmi })),
    () => ({ in_laws: true, qinmi: 40 }),
    ...[-5, -260].map((qinmi) => () => ({ qinmi })),
    ...[1, 20, 60].map((hours) => ({ user_id }: Player) => ({
      qinmi: 0,
      application: { from: user_id, time: seconds() - hours * 3600 },
    })),
  ]
  for (const [place, other] of known.slice(0, tied.length).entries())
    Object.assign(tie(world, player, other), tied[place]?.(other))
  const [closest] = known
  const since = seconds() - 36 * DAY
  if (closest && starting(player, { fresh: false, veteran: true }))
    tie(world, player, closest).companions = new_companionship(since)
}
