/** The contest beside the boss stages: one boss, fought for damage. For client and server alike. */
import type { AttrObject } from '#core/battle/attr/keys'
import { attributes, sum_of } from '#core/battle/power/sources/rules'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'

export const BOSS_CONTEST = 525
/** Fights that each day brings. */
export const CONTEST_FIGHTS = 3

/** What the server says to whoever enters the contest. */
export enum contest_entry {
  open,
  unearned,
}

/** What the server says to a fight, and to whoever claims those of the day. */
export enum contest_fight {
  done,
  faulty,
  closed,
  spent,
  claimed,
  untried,
}

/** What it says to a like for one of the best. */
export enum contest_like {
  done,
  faulty,
  closed,
  used_up,
  herself,
}

export enum contest_skill {
  done,
  faulty,
  closed,
  no_points,
  highest,
}

/** What a fight of so much damage brings. */
export const contest_award = (damage: number): AwardEntry[] =>
  awards.get_award(ApiTool.getAPI('WENSHUQSDPS').findLast(({ dps_min }) => dps_min <= damage)?.award)

export const talent_row = (type: number, level: number) => ApiTool.getAPINode('WENSHUQSBUFF', { type, level })

export const talent_types = (): number[] => [...new Set(ApiTool.getAPI('WENSHUQSBUFF').map(({ type }) => type))]

export const highest_talent = (type: number): number => ApiTool.getAPINodes('WENSHUQSBUFF', { type })?.length ?? 0

/** Each level takes as many points as it has. */
export const talent_price = (level: number): number => level

/** By how many percent her talents strengthen her heroes. */
export const talent_gains = (skills: Readonly<Record<string, number>>): AttrObject =>
  sum_of(Object.entries(skills), ([type, level]) => attributes(talent_row(Number(type), level)?.buff))
