/** The patrol and its hunt, for client and server alike. */
import type { AttrObject } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { attributes } from '#core/battle/power/sources/rules'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { has_passed, is_boss, type WaveRecord, wave_left } from '#pvp/state/waves'

export const PATROL = battle_mode.xbs
/** The round from which the hunt is open. */
export const HUNT_FROM = 25
/** So many battles are repeated at once. */
export const QUICK = 10
/** How often the best hunt is repeated: a request names the place in this list, from 1 on. */
export const HUNTS = [1, 10, 100] as const
/** A week has so many times the battles of a day. */
export const WEEK = 7

export const patrol_entry = { told: 1 } as const

/** What the server says when a battle of the patrol begins. */
export const patrol_start = { spent: 0, begun: 1, no_token: 2 } as const

/** What it says at its end. */
export const patrol_end = {
  faulty: 0,
  done: 1,
  unknown: 2,
  settling: 3, // the wave is being settled by another battle
  no_token: 4,
} as const

/** What it says to battles that are repeated. */
export const patrol_quick = { faulty: 0, settling: 1, spent: 2, no_token: 3, done: 8 } as const

/** What it says to a hunt. */
export const hunt_fight = {
  locked: 0,
  closed: 1,
  no_token: 2,
  done: 3,
  untried: 4, // there is no hunt yet that could be repeated
} as const

const COINS = { least: 4, a_wave: 12, a_boss: 30 }

/** What a battle brings, by the part of the wave that it has beaten. */
export function patrol_coins(before: WaveRecord, now: WaveRecord): AwardEntry[] {
  const share = wave_left(PATROL, before) - (has_passed(before, now) ? 0 : wave_left(PATROL, now))
  const whole = is_boss(PATROL, before) ? COINS.a_boss : COINS.a_wave
  return awards.get_award(`4#${OZ_ITEM.xsb}#${COINS.least + Math.round((whole * share) / 100)}`)
}

/** What a hunt of so much damage brings. */
export const hunt_award = (damage: number): AwardEntry[] =>
  awards.get_award(ApiTool.getAPI('XBSSLAWARD').findLast(({ dps_min }) => dps_min <= damage)?.award)

/** The step of the hunt's bonus that her round has reached, and the next one. */
export function hunt_steps(round: number) {
  const rows = ApiTool.getAPI('XBSBUFF')
  return { now: rows.findLast(({ stage }) => stage <= round), next: rows.find(({ stage }) => stage > round) }
}

/** By how many percent her round strengthens her heroes in the hunt. */
export const hunt_gains = (round: number): AttrObject => ({ ...attributes(hunt_steps(round).now?.buff) })
