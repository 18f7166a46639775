/** The rules of raids, for her client and the server. */
import type { Bounty } from '#core/names/messages/social'
import { ApiTool } from '#core/tables/ApiTool'

/** Plunder points: what a raid takes, up to where they come back, and how long one takes. */
export const POINTS = { raid: 20, most: 100, back: 600 }
/** With fewer she is not even asked. */
export const LEAST_POINTS = 10
/** Of a purchase of points: how many one brings, and the price by the purchases of the day. */
export const POINTS_BOUGHT = 20
const POINT_PRICES = [50, 80, 120, 150, 200]
/** The temple rank from which on people can be captured, and the one to which she falls who closes her palace. */
export const OPEN_RANK = 9
export const CLOSED_RANK = 8
export const LEAST_BOUNTY = 50
/** So much stronger, she need not fight. */
export const OVERWHELMING = 10
/** What a raid costs the two in intimacy. */
export const GRUDGE = 10

export const is_closed = (rank: number, highest: number): boolean => highest > CLOSED_RANK && rank <= CLOSED_RANK

export const point_price = (bought: number): number => POINT_PRICES[bought] ?? POINT_PRICES.at(-1) ?? 0

/** What so many more purchases cost together. */
export const points_price = (bought: number, count: number): number =>
  Array.from({ length: count }, (_, place) => point_price(bought + place)).reduce((sum, price) => sum + price, 0)

/** What is left of a bounty. */
export function bounty_left(bounty: Bounty, now: number): Bounty {
  const reward_list = bounty.reward_list.filter(({ time }) => time > now)
  return { ...bounty, reward_list, total: reward_list.reduce((sum, { num }) => sum + num, 0) }
}

/** What may be done about somebody: raid her, take revenge, put a sanction on her, or read what has befallen her. */
export enum approach {
  raid = 'raid',
  revenge = 'revenge',
  sanction = 'sanction',
  log = 'log',
}

interface Situation {
  /** The target rests; somebody has put a sanction on her; the player may. */
  rests: boolean
  sanctioned: boolean
  may_sanction: boolean
  /** She has raided the player, who rests now. */
  is_enemy: boolean
  /** The player rests, or has closed her palace. */
  resting: boolean
  closed: boolean
}

export type Refusal = 'ld144' | 'ld145' | 'ld147' | 'ld148' | 'ld157.5'

/** What the button of a row offers, and the text that refuses it. */
export function approach_to(at: Situation): { way: approach; refusal?: Refusal } {
  const way = way_to(at)
  if (at.closed) return { way, refusal: at.resting ? 'ld148' : 'ld145' }
  if (at.rests && at.sanctioned) return { way, refusal: 'ld157.5' }
  if (at.rests && way === approach.revenge) return { way, refusal: 'ld147' }
  return !at.rests && at.resting && !at.is_enemy ? { way, refusal: 'ld144' } : { way }
}

function way_to({ rests, sanctioned, may_sanction, is_enemy }: Situation): approach {
  if (rests && (sanctioned || may_sanction)) return approach.sanction
  if (is_enemy) return approach.revenge
  return rests ? approach.log : approach.raid
}

/** The thresholds of submission that hold for a captive of that charm. */
export const submission_of = (meili: number): readonly number[] => {
  const rows = ApiTool.getAPI('QIUFENGKOUCHU') ?? []
  const { dj1 = 0, dj2 = 0, dj3 = 0, dj4 = 0 } = rows.find((row) => row.meili >= meili) ?? rows.at(-1) ?? {}
  return [dj1, dj2, dj3, dj4]
}

/** How many of the thresholds she has reached. */
export const submission_stage = (qufu: number, steps: readonly number[]): number =>
  steps.filter((step) => qufu >= step).length
