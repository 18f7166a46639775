/*
 * Builds the sample windows in which the rankings can be looked at: players, guilds, prizes,
 * phases, doors and an empty list. Each state first opens the content and then returns a new
 * window, filled from shared specimens and the records here.
 */
import { Tools } from '#core/tools/Tools'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import type { RankTab } from './RankAlert'
import { leaders, SpecimenDoors, SpecimenPhases, SpecimenRanks, tiers } from './specimens'

/**
 * The tabs stay a function, so that a countdown is reckoned from when they are asked for and not
 * from when the module loads.
 */
const window = (tabs: () => RankTab[]) => async () => {
  await open_content()
  return new SpecimenRanks(tabs)
}

/**
 * A function, because `own` is declared only below it: a plain array here would read it too early
 * and throw.
 */
const in_phases = () => [
  { txt: '排行榜', rows: leaders, own, places: 50 },
  { txt: '排行奖励', tiers },
]

const own = { name: '沈知微', avatar: 1, level: 69, note: '折柳山庄 · 晴都春市', point: 38_211_800, rank: 36 }
const guilds = ['晴光阁', '春市商会'].map((name, at) => ({
  name,
  badge: at + 1,
  level: 9 - at,
  point: 5200 - at * 830,
}))

export const states: States = {
  players: window(() => [
    { txt: '排行榜', rows: leaders, own, places: 50, countdown: { until: Tools.s_time + 223_000, text: '{0} 后结算' } },
    { txt: '排行奖励', tiers },
  ]),
  guilds: window(() => [
    {
      rows: guilds,
      places: 10,
      heads: ['排名', '家族', '声望'],
      own: { name: '纸鸢社', badge: 4, level: 2, point: 0 },
    },
  ]),
  tiers: window(() => [
    { txt: '排行奖励', tiers, rank: 36, note: '奖励在活动结束后通过邮件发放' },
    { txt: '排行榜', rows: [] },
  ]),
  async phases() {
    await open_content()
    return new SpecimenPhases(in_phases)
  },
  async doors() {
    await open_content()
    return new SpecimenDoors()
  },
  empty: window(() => [{ rows: [], heads: '伤害' }]),
}
