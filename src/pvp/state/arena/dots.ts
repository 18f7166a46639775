import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { may_like, SEASON_LIKES } from '#core/tools/likes'
import { arena_act } from '../arena_acts'
import { duel_achievements, duel_prizes } from '../duel_rules'
import { achievements_of, type DailyLadderRules, rank_prizes } from '../ladder_rules'
import { season } from '../seasons'
import { streak_days } from '../streak_rules'
import type { Ladder } from './Ladder'

/** Gifts for the days on which she plays during a season. */
export const STREAK_DOTS = {
  [arena_act.asura]: 'risk_kfjjc2_lxdl',
  [arena_act.day_and_night]: 'risk_kfjjc3_days',
} as const

export function light_streak(act: keyof typeof STREAK_DOTS): void {
  if (!ApiTool.getAPI2('KFJJCDAILY')) return
  const { login_days, claimed_days } = season(act)
  light(STREAK_DOTS[act], any_ready(streak_days(act, login_days, claimed_days)))
}

/** How likes name the ranking of its ladder. */
const LADDER = 1

/** They are counted anew each day. Before its screen has brought the table only the server knows. */
function light_achievements(key: string, { rules, fought, claimed }: Ladder<DailyLadderRules>): void {
  if (ApiTool.getAPI2(rules.achievements))
    light(key, any_ready(achievements_of(rules, fought, claimed)), { kept: 'today' })
}

/** What she can claim in the arenas has its dot, as soon as their screens have brought the tables. */
export function light_arenas(): void {
  const { classic, empress, duels, patrols } = retrv('JingJiProxy')
  light_achievements('risk_jjc_cj', classic)
  light_achievements('risk_nhjjc_cj', empress)
  if (ApiTool.getAPI2('JJCRANKAWARD')) light('risk_jjc_award', any_ready(rank_prizes(classic.best, classic.prizes)))
  for (const { rules, leaders, fought, claimed, best, prizes } of [duels, patrols]) {
    const run = retrv('Acty2Proxy').check_acty_by_type(rules.arena)
    const open = retrv('Acty2Proxy').check_act_open_by_type(rules.arena, 2)
    // Until she has been there, only the server knows.
    if (leaders.length) light(rules.dots[2], open && may_like(season(rules.arena).likes[LADDER], SEASON_LIKES))
    if (!ApiTool.getAPI2('KFJJC5CJ')) continue
    light(rules.dots[0], open && any_ready(duel_achievements(run, fought, claimed)), { kept: 'today' })
    light(rules.dots[1], open && any_ready(duel_prizes(run, best, prizes)))
  }
}
