/** The challenge of a feast. For client and server alike. */
import type { Num } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { tier_of } from '#core/tools/tier_of'

/** Fights that each day of the feast brings. Each claimed tier of points brings another one. */
export const FIGHTS_A_DAY = 2

/** How many tiers these points have reached. They are claimed in their order. */
export const tiers_reached = (points: number): number =>
  ApiTool.getAPI('ACTPEACHSTAGETASK').filter(({ integral }) => integral <= points).length

/** What a fight with that damage brings. */
export function damage_awards(act: Num, damage: number): AwardEntry[] {
  const tiers = ApiTool.getAPINodes('ACTPEACHSTAGEAWARD', { act_id: Number(act) }) ?? []
  return awards.get_award((tier_of(tiers, damage, { below: 'dps_max' }) ?? tiers.at(-1))?.award)
}
