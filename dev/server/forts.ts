/** What plunder leaves of a player's palace: its defence, rest and protection, who holds it, and what is paid for it. */
import { CLOSED_RANK, is_closed, LEAST_BOUNTY, POINTS } from '#social/state/plunder/rules'
import { palace_gifts } from '#stage/state/guardians/adds'
import { DAY, HOUR } from './calendar'
import { guardians } from './handlers/guardians'
import { is_resident, manner, residents } from './others'
import { profile } from './profile'
import { rows } from './rows'
import { corner, type Player, type World } from './World'

export interface Raid {
  id: number
  from: number
  time: number
  won: boolean
  /** What was left of the defence, and how the intimacy changed. */
  left: number
  qinmi: number
  /** As the records name her. */
  taken?: { type: number; str: string }
}

export const REST = 4 * HOUR
export const SHELTER = 8 * HOUR
export const HOLD = HOUR
export const CLOSING = 3 * DAY
const MOST_RECORDS = 30
const WEEK = 7 * DAY
/** One resident of so many has a price on her head. */
const WANTED = 9
/** The part of a defence that comes back in an hour. */
const MENDED = 0.1
/** Silver for each level while the defence is whole. */
const TREASURY = 20_000
/** The part of the treasury that a raid takes. */
const LOOT = 0.05

const forts = corner('fort', () => ({
  points: POINTS.most,
  /** When the last of them came back. */
  points_since: 0,
  damage: 0,
  mended: 0,
  rests: 0,
  protected: 0,
  /** She may not close her palace again before. */
  closable: 0,
  /** Her temple rank before she closed it. */
  highest: 0,
  holder: { id: 0, until: 0 },
  sanction: { from: 0, until: 0 },
  bounties: [] as { from: number; num: number; time: number }[],
  /** Until then nobody sets another price on a resident's head. */
  wanted: 0,
  last_id: 0,
  raids: [] as Raid[],
}))

export type Fort = ReturnType<typeof forts>

/** Change it in place. Residents of some manners are always found as those are. */
export function fort(world: World, player: Player, now: number): Fort {
  const own = forts(player)
  const way = manner(player)
  if (own.rests && own.rests <= now) {
    own.rests = 0
    own.damage = 0
  }
  if (way === 'resting' && !own.rests) own.rests = now + REST
  if (way === 'protected' && own.protected <= now) own.protected = now + SHELTER
  if (way === 'claimed' && own.holder.until <= now)
    own.holder = { id: residents(world)[player.user_id % 9]?.user_id ?? 0, until: now + HOLD }
  const hours = Math.floor((now - own.mended) / HOUR)
  own.damage = Math.max(0, own.damage - Math.floor(full_defence(player) * MENDED * hours))
  own.mended += hours * HOUR
  const back = own.points < POINTS.most ? Math.floor((now - own.points_since) / POINTS.back) : 0
  own.points_since = own.points < POINTS.most ? own.points_since + back * POINTS.back : now
  if (back) own.points = Math.min(POINTS.most, own.points + back)
  own.bounties = own.bounties.filter(({ time }) => time > now)
  if (is_resident(player) && player.user_id % WANTED === 0 && own.wanted <= now) {
    own.wanted = now + WEEK
    own.bounties.push({ from: 0, num: LEAST_BOUNTY + (player.user_id % LEAST_BOUNTY), time: own.wanted })
  }
  return own
}

const rank_row = (player: Player) => rows('TAIMIAO').find(({ id }) => id === profile(player).user_xlv)

const gifts = (player: Player) => palace_gifts(guardians(player).beasts)

export const full_defence = (player: Player): number => (rank_row(player)?.defense_num ?? 40) + gifts(player).defence
export const strike = (player: Player): number => (rank_row(player)?.attack_num ?? 8) + gifts(player).attack
export const defence = (own: Fort, player: Player): number => Math.max(0, full_defence(player) - own.damage)

export const treasury = (own: Fort, player: Player): number =>
  Math.round((TREASURY * profile(player).user_lv * defence(own, player)) / full_defence(player))
export const loot = (own: Fort, player: Player): number => Math.round(treasury(own, player) * LOOT)

export function record(own: Fort, raid: Omit<Raid, 'id'>): void {
  own.raids = [{ ...raid, id: ++own.last_id }, ...own.raids].slice(0, MOST_RECORDS)
}

/** The highest rank in the temple that she has reached. */
export function highest_rank(player: Player): number {
  return Math.max(profile(player).user_xlv, forts(player).highest)
}

/** Has she closed her palace? */
export const is_secluded = (player: Player): boolean =>
  is_resident(player) ? manner(player) === 'secluded' : is_closed(profile(player).user_xlv, forts(player).highest)

export function close_palace(own: Fort, player: Player, now: number): void {
  const known = profile(player)
  own.highest = known.user_xlv
  own.closable = now + CLOSING
  known.user_xlv = CLOSED_RANK
}
