/** A player's wild domain: her districts, the road, its tales and its ship. */

import type { Person } from '#palace/state/records'
import { type HYStageRecord, new_district, officers_in, rate_of, settle } from '#stage/state/wilds/district_rules'
import { FIRST, last_won, limits, type Progress, strength_of } from '#stage/state/wilds/route_rules'
import { starting } from './accounts'
import type { Moment } from './daily'
import { people } from './household'
import { rows } from './rows'
import { corner, type Player, seconds } from './World'

/** Tribute to trade with, the last battle that she has won, and the last tale that she has heard. */
const BEGUN = { guoyun: 0, won: 10_000, story: 20_000 }
const PLAYED = { guoyun: 12_000, won: 10_015, story: 20_000 }
const VETERAN = { guoyun: 80_000, won: 10_026, story: 20_004 }
const TOP = { guoyun: 400_000, won: 10_037, story: 20_011 }

/** What a ready member has recruited in each district. */
const WORKERS = 12
const MARROW = 40

interface Domain {
  guoyun: number
  marrow: number
  progress: Progress
  /** The most that she has done to the boss who stands in her way. */
  damage: number
  story: number
  districts: Record<string, HYStageRecord>
  /** District > places for officers that she has bought. */
  extra: Record<string, number>
  /** When the local produce can be used again. */
  produce: number
}

function begin(player: Player): Domain {
  const { guoyun, won, story } = starting(player, { fresh: BEGUN, played: PLAYED, veteran: VETERAN, top: TOP })
  const now = seconds()
  const next = rows('HY_BATTLE').find(({ id }) => id === won + 1)
  const reached = rows('HY_DISTRICT').filter(
    ({ stage_unlock_type: type, stage_unlock2: need }) =>
      won >= FIRST && (type === 1 ? need <= won : type === 2 ? need <= story : true),
  )
  // The last one is left for her to open.
  const own = reached.filter((row) => row !== reached.findLast(({ type }) => type !== 1))
  return {
    guoyun,
    marrow: own.some(({ type }) => type === 1) ? MARROW : 0,
    progress: next ? { stage: next.id, hp: strength_of(next) } : { stage: won, hp: 0 },
    damage: 0,
    story,
    districts: Object.fromEntries(own.map(({ id }) => [id, { ...new_district(id, now), human_num: WORKERS }])),
    extra: Object.fromEntries(own.flatMap(({ id, type }) => (type === 1 ? [[id, 2]] : []))),
    produce: 0,
  }
}

export const wilds = corner('wilds', begin)

/** The last battle that she has won there. */
export const last_battle = (player: Player): number => last_won(wilds(player).progress)

export const officers = (player: Player, district: number): Person[] => officers_in(people(player), district)

/**
 * Her domain as it is now. Where officers have grown, come or gone since it was last looked at, what has gathered until
 * now goes by those who were there.
 */
export function domain({ player, now }: Moment): Domain {
  const own = wilds(player)
  const { minutes } = limits(own.progress)
  for (const record of Object.values(own.districts)) {
    const rate = rate_of(officers(player, record.stage))
    if (rate === record.rate) continue
    settle(record, minutes, now)
    record.rate = rate
  }
  return own
}

/** Reckons all districts up to now, before a battle changes how much they can gather. */
export function settle_all(own: Domain, now: number): void {
  const { minutes } = limits(own.progress)
  for (const record of Object.values(own.districts)) settle(record, minutes, now)
}
