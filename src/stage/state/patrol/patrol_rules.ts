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
/** So many battles are repeated at once, and so many hunts. */
export const QUICK = 10
export const HUNTS = [10, 100] as const
/** A week has so many times the battles of a day. */
export const WEEK = 7

/** What the server says to a battle of the patrol or a hunt. */
export enum patrol_fight {
  done,
  faulty,
  spent,
  no_token,
  /** There is nothing yet that could be repeated. */
  untried,
  locked,
  /** Somebody has beaten the wave while she fought it. */
  changed,
}

const COINS = { least: 4, a_wave: 12, a_boss: 30 }

/** What a battle brings, by the part of the wave that it has beaten. */
export function patrol_coins(before: WaveRecord, now: WaveRecord): AwardEntry[] {
  const share = wave_left(PATROL, before) - (has_passed(before, now) ? 0 : wave_left(PATROL, now))
  const whole = is_boss(before) ? COINS.a_boss : COINS.a_wave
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
