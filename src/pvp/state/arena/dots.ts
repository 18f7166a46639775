import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { duel_achievements, duel_prizes } from '../duel_rules'
import { achievements_of, type DailyLadderRules, rank_prizes } from '../ladder_rules'
import type { Ladder } from './Ladder'

const has_achievement = ({ rules, fought, claimed }: Ladder<DailyLadderRules>): boolean =>
  ApiTool.getAPI2(rules.achievements) !== undefined && any_ready(achievements_of(rules, fought, claimed))

/** What she can claim in the arenas has its dot, as soon as their screens have brought the tables. */
export function light_arenas(): void {
  const { classic, empress, duels, patrols } = retrv('JingJiProxy')
  light('risk_jjc_cj', has_achievement(classic))
  light('risk_nhjjc_cj', has_achievement(empress))
  if (ApiTool.getAPI2('JJCRANKAWARD')) light('risk_jjc_award', any_ready(rank_prizes(classic.best, classic.prizes)))
  if (!ApiTool.getAPI2('KFJJC5CJ')) return
  for (const { rules, fought, claimed, best, prizes } of [duels, patrols]) {
    const run = retrv('Acty2Proxy').check_acty_by_type(rules.arena)
    light(rules.dots[0], any_ready(duel_achievements(run, fought, claimed)))
    light(rules.dots[1], any_ready(duel_prizes(run, best, prizes)))
  }
}
