/*
 * Puts one hero into the side-story team and compares her HP under different amounts of intimacy,
 * inside the companions' story and outside it. All cases share the same proxies, so `life` sets
 * both intimacy and stage before it builds the team.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { COMPANION_STORY } from '../side_stories'
import { own_team } from './sides'

test('the intimacy of companions strengthens her heroes in their own story alone', () => {
  play('old1')
  ask({ t: OZ_NETS.CS_HERO_INFO })
  const heroes = retrv('HeroProxy')
  heroes.teams[lingyao_team.fwp] = Object.keys(heroes.heroes).slice(0, 1).map(Number)
  const life = (stage_id: number, qinmi: number): number => {
    Object.assign(retrv('TongPaoProxy'), { tp_info: { has_marry: '1', marry_user_id: '9001', qinmi: String(qinmi) } })
    retrv('FubenProxy').set_stage_id(stage_id)
    return Number(own_team(battle_mode.fwp).heroes['1']?.HP)
  }
  const usual = life(COMPANION_STORY, 499)
  // 499 lies just below a tier, so it serves as the base for the ratios.
  expect(usual).toBeGreaterThan(0)
  expect(life(COMPANION_STORY, 500) / usual).toBeCloseTo(1.01)
  expect(life(COMPANION_STORY, 20_000) / usual).toBeCloseTo(1.08)
  expect(life(COMPANION_STORY + 1, 20_000)).toBe(usual)
})
