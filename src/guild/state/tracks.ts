/** The fifteen tracks along which donations raise a guild. */
import { HERO_TRACKS } from '#core/battle/power/sources/guild'
import { gold, silver } from '#core/growth/cost'
import { by_exp, type Curve } from '#core/growth/curve'
import { itemtype } from '#core/names/items'
import type { Requests } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import type { AwardEntry } from '#core/tools/awards'

export const union_jx_max = 15

/** What the first tracks raise. */
export const GUILD_LEVEL = 1
export const MEMBER_CAP = 2
export const OFFICE_SEATS = 3

/** The table with the levels of each track. */
export const TRACK_TABLES = {
  1: 'GHEXP',
  2: 'GHRENSHU',
  3: 'GHZHIWEI',
  4: 'GHTLBUFF',
  5: 'GHSECRETBUFF',
  6: 'GHTLBUFF',
  ...HERO_TRACKS,
} as const

/** What is donated to the tracks that take things; the others take money. */
export const TRACK_ITEMS: Readonly<Record<number, number>> = {
  7: OZ_ITEM.tzb,
  8: OZ_ITEM.gjcp,
  9: OZ_ITEM.blyt,
  10: OZ_ITEM.jzfc,
  11: OZ_ITEM.jzdd,
  12: OZ_ITEM.bshy,
  13: OZ_ITEM.sxzm,
  14: OZ_ITEM.lnmo,
  15: OZ_ITEM.hyz,
}

/** Is it the number of a track? */
export const is_track = (id: number): id is keyof typeof TRACK_TABLES => id in TRACK_TABLES

/** A track begins at level 1. Each row tells the experience with which its level ends. */
export const track_curve = (rows: readonly { level: number; exp: number }[]): Curve =>
  by_exp([{ level: 0, exp: 0 }, ...rows.slice(0, -1)], ({ level, exp }) => [level + 1, exp])

/** One way to donate to a track. */
export interface Donation {
  /** The request names it by this kind, and for things by their number. */
  kind: number
  num?: number
  cost: AwardEntry
  /** Experience for the track, and contribution for her. */
  gain: number
}

const BEAM = 9398
/** Experience that each thing brings. */
const GAIN_OF_THING = 50

const FOR_MONEY: readonly Donation[] = [
  { kind: 1, cost: silver(30_000), gain: 50 },
  { kind: 2, cost: gold(30), gain: 100 },
  { kind: 3, cost: gold(200), gain: 200 },
  { kind: 12, cost: { type: itemtype.ITEM, id: BEAM, num: 1 }, gain: 1000 },
]

/** What can be donated beside money. */
export const DONATED_ITEMS: readonly number[] = [BEAM, ...Object.values(TRACK_ITEMS)]

/** What a track takes, from the smallest to the largest. */
export function donations_to(track: number): readonly Donation[] {
  const id = TRACK_ITEMS[track]
  if (!id) return FOR_MONEY
  return [1, 10, 100, 300].map((num) => ({
    kind: track,
    num,
    cost: { type: itemtype.ITEM, id, num },
    gain: num * GAIN_OF_THING,
  }))
}

/** The donation that a request names; none if nothing is given so. */
export const donation_asked = ({ type, juanx, num }: Partial<Requests['CS_UNION_DONATE']>): Donation | undefined =>
  is_track(Number(type))
    ? donations_to(Number(type)).find((each) => each.kind === Number(juanx) && (each.num ?? 0) === (Number(num) || 0))
    : undefined
