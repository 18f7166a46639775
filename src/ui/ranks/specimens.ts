import type { RankRowData } from '#ui/cells/MsjPhRender'
import type { Tier } from './places'
import { RankAlert, type RankTab } from './RankAlert'

// What pictures and tests of these views show.

export const leaders: RankRowData[] = '顾晚棠 裴春晓 今日不早朝 许朝颜 猫在龙椅上 林午晴 柳如烟 沈渡'
  .split(' ')
  .map((name, at) => ({
    ...{ name, user_id: 9001 + at, sid: 1 + (at % 2), avatar: [at + 1, at % 3 ? 0 : 203], level: 70 - at * 3 },
    ...(at === 2 && { vip: 8, vip_bg: 501, grade_id: 601 }),
    ...{ note: ['晴光阁', '春市商会', '折柳山庄'][at % 3], point: Math.round(21_040_000 / 3 ** at) },
  }))

export const tiers: Tier[] = [1, 2, 3, 10, 50, 200, 0].map((bottom, at) => ({
  bottom,
  award: ['4#974#2', '4#977#10', '4#1048#5', '2#0#300', '1#0#50000'].slice(Math.min(at, 3)).join('|'),
}))

type Tabs = (replies: readonly (RankRowData[] | undefined)[]) => RankTab[]

export class SpecimenRanks extends RankAlert<RankRowData, Tabs, RankRowData[]> {
  protected readonly title = '花灯榜'
  protected tabs: Tabs = this.adata
}
