/** The trial of the duel season: one hero duels alone, keeps his wounds and grows by boons. For client and server alike. */
import { cal_point_add } from '#core/battle/attr/points'
import { getatt } from '#core/battle/attr/strings'
import { add_to } from '#core/battle/power/sources/rules'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { tier_of } from '#core/tools/tier_of'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { arena_act } from './arena_acts'
import { DUELS } from './ladder_rules'
import type { RivalRules } from './rivals'
import { star_bonus } from './season_rules'

export const DUEL_HERO = DUELS.hero
const ACT = arena_act.duels

/** Members of a guild give each other challenges. */
export const DUEL_GIFTS: GiftChannel = {
  secret: 5,
  act: ACT,
  items: [DUELS.item],
  dot: 'risk_kfjjc5_dx_zl_sq',
  kept: true,
}

/** Its two rankings by their numbers, by duels and by damage, and the place of each among the lists of the season. */
export const TRIAL_LISTS: Readonly<Record<number, number>> = { 1: 2, 3: 3 }

/** The `type` of its rows in KFJJCCSJJ: for his duels, and for his battles against the boss. */
export const TRIAL_SUPPORT = 24
export const BOSS_SUPPORT = 38

/** Whoever counts much hides who he is until the first blow: `state` is what he has left, in percent. */
export const TRIAL_RIVALS: RivalRules = { multipliers: [6, 8, 10, 1, 2, 3], open_up_to: 5, untouched: 100, battles: 6 }

/** Each duel brings her nearer to a boon; with so many points she has to choose one before he fights again. */
export const BOON_DUE = 10
export const boon_points = (won: boolean): number => (won ? 4 : 2)
const LEVELS = 5

/** By so many levels a chosen boon grows; his awakening stars add some. */
export const boon_levels = (stars: number): number => LEVELS + (star_bonus(TRIAL_SUPPORT, stars)?.num ?? 0)

/** By the power of who sends him, with what his stars add. */
export function duellist_attributes(zl: number, stars: number) {
  const apis = ApiTool.getAPINodes('ACTNIANPOINTADD', { act_id: ACT }) ?? []
  return add_to(cal_point_add({ apis, zl }), getatt(star_bonus(TRIAL_SUPPORT, stars)?.add))
}

export const duellist_life = (zl: number, stars: number): number => Math.round(duellist_attributes(zl, stars).HP ?? 0)

/** What a battle against the boss brings, by its damage. */
export function boss_award(damage: number): AwardEntry[] {
  const rows = ApiTool.getAPI('XJXDPS')
  return awards.get_award((tier_of(rows, damage, { to: 'dps_max' }) ?? rows.at(-1))?.award)
}

export const boss_bonus = (stars: number): AwardEntry[] => awards.get_award(star_bonus(BOSS_SUPPORT, stars)?.extra_item)
