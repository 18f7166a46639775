/** The season in which players of several servers contend for the palaces of the hours, for client and server alike. */
import { ApiTool } from '#core/tables/ApiTool'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { arena_act } from './arena_acts'

/** Whose stars add to it, and without whom the first two palaces stay closed. */
export const PALACE_HERO = 183
export const HEROES_PALACES: readonly number[] = [1, 2]
/** The `type` of its rows in KFJJCCSJJ. */
export const PALACE_SUPPORT = 1

/** The row of KFJJCBUILD for who has no seat. */
export const OUTSIDE = 10
/** Battles a day, those that a thing adds, and seconds between two. */
export const DAILY_BATTLES = 10
export const BATTLES_PER_ITEM = 1
export const REST = 300
/** Coins of the season's shop for each battle. */
export const BATTLE_COINS = 8
/** What the season's exchange takes. */
export const TOKEN = 85_301
/** Members of a guild give it to each other. */
export const PALACE_GIFTS: GiftChannel = {
  secret: 9,
  act: arena_act.palaces,
  items: [TOKEN],
  dot: 'risk_kfjjc_gifts',
}
/** Nobody fights from midnight up to this hour. */
export const MORNING = 7

export enum palace_phase {
  open = 0,
  /** The results are being settled. */
  settling = 1,
  /** They are shown. */
  over = 2,
}

/** So long the results are being settled. */
const SETTLING = 1800

export const phase_at = (end: number, now: number): palace_phase => {
  if (now <= end) return palace_phase.open
  return now <= end + SETTLING ? palace_phase.settling : palace_phase.over
}

/** When they are shown. */
export const results_at = (end: number): number => end + SETTLING

/** The `type` of who holds a seat. */
export const seat_type = { guard: 1, player: 2 } as const

/** Palace, position there, and whether her guild holds all of it; zeros without a seat. */
export type Seat = readonly [palace: number, position: number, whole: number]
export const NO_SEAT: Seat = [0, 0, 0]

const row_of = (id: number) => ApiTool.getAPINode('KFJJCBUILD', { id })

export const palaces = () => ApiTool.getAPI('KFJJCBUILD').filter(({ id }) => id !== OUTSIDE)
export const palace_name = (id: number): string => row_of(id)?.name ?? ''
export const seats_in = (id: number): number => String(row_of(id)?.award ?? '').split('|').length

/** What a guild that holds a whole palace adds there, in percent. */
export const whole_bonus = (id: number): number => Math.round(100 * ((row_of(id)?.exclusive_ratio ?? 1) - 1))

const MINUTES = 60

/** The points of a seat in an hour. */
export function hourly_yield([id, position, whole]: Seat): number {
  const row = row_of(id)
  if (!row) return Math.round(MINUTES * Number(row_of(OUTSIDE)?.award ?? 0))
  const each = Number(String(row.award).split('|')[position - 1] ?? 0)
  return Math.round(MINUTES * each * (whole === 1 ? row.exclusive_ratio : 1))
}

/** What the awakening stars of the season's hero add to it, in percent. */
export const star_bonus_percent = (stars: number): number =>
  ApiTool.getAPI('KFJJCAWARDADD').findLast((row) => row.hero_awake_star <= stars)?.add ?? 0

/** What the server says to who would take a seat. */
export enum palace_fight {
  begun = 0,
  /** The palaces have changed meanwhile. */
  changed = 1,
  settling = 2,
  /** Somebody else fights for it. */
  busy = 3,
  resting = 4,
  /** Somebody else holds it by now. */
  moved = 5,
  spent = 6,
  own_guild = 7,
  faulty = 8,
  no_hero = 9,
  protected = 10,
}
