/*
 * Supplies ranking windows with invented rows and fixed titles. `famous` takes its first three
 * people from `leaders`, and the podium shows them beside `guilds`; the rank windows get their
 * tabs from whoever opens them. Values are constants or follow from the index, so repeated runs
 * show the same content.
 */
import type { Awakenings } from '#core/tools/support'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { BonusAlert } from './BonusAlert'
import type { FameEntry } from './FameUI'
import { PodiumAlert } from './PodiumAlert'
import type { Tier } from './places'
import { RankAlert, type RankTab } from './RankAlert'
import type { RankDoor } from './RankDoorRender'
import { RankDoorsAlert } from './RankDoorsAlert'
import { ZoneAlert } from './ZoneAlert'
import type { ZoneServer } from './ZoneRender'

// What pictures and tests of these views show.

export const leaders: RankRowData[] = '顾晚棠 裴春晓 今日不早朝 许朝颜 猫在龙椅上 林午晴 柳如烟 沈渡'
  .split(' ')
  .map((name, at) => ({
    name,
    user_id: 9001 + at,
    sid: 1 + (at % 2),
    avatar: [at + 1, at % 3 ? 0 : 203],
    level: 70 - at * 3,
    ...(at === 2 && { vip: 8, vip_bg: 501, grade_id: 601 }),
    note: ['晴光阁', '春市商会', '折柳山庄'][at % 3],
    point: Math.round(21_040_000 / 3 ** at),
  }))

/**
 * The award string gets shorter down the first four tiers: `at` 0 joins five entries, 1 four, 2
 * three, and from 3 on the last two stay.
 */
export const tiers: Tier[] = [1, 2, 3, 10, 50, 200, 0].map((bottom, at) => ({
  bottom,
  award: ['4#974#2', '4#977#10', '4#1048#5', '2#0#300', '1#0#50000'].slice(Math.min(at, 3)).join('|'),
}))

/**
 * Passed in as the window's data, so one class can show many sets of tabs.
 */
type Tabs = (replies: readonly (RankRowData[] | undefined)[], phase: number) => RankTab[]

export class SpecimenRanks extends RankAlert<RankRowData, Tabs, RankRowData[]> {
  protected readonly title = '花灯榜'
  /**
   * Read once, right after the base constructor, so `adata` has to be set by then.
   */
  protected tabs: Tabs = this.adata
}

export class SpecimenPhases extends SpecimenRanks {
  protected override readonly first_phase = 1
  protected override phases = () => ['初赛', '复赛', '决赛']
}

export class SpecimenDoors extends RankDoorsAlert {
  protected readonly title = '花灯赛季排行'
  protected doors = (): RankDoor[] => [
    { name: '积分排行', picture: 'banner-arena_png', rank: 12, enter: () => {} },
    { name: '首领排行', picture: 'banner-forge_png', rank: 0, ts: true, enter: () => {} },
  ]
}

/**
 * The third entry has an empty `gh_name` and a `first_count` of 0, so the views also meet a person
 * without these.
 */
export const famous: FameEntry[] = leaders.slice(0, 3).map(({ name, user_id, sid, avatar, level }, at) => ({
  name,
  user_id,
  sid,
  avatar,
  level,
  rank: at + 1,
  like_num: 1205 - at * 340,
  first_count: [3, 1, 0][at],
  relation_flag: [1, 0, 2][at],
  gh_name: ['晴光阁', '春市商会', ''][at],
  clothes: [1001, 3001 + at, 5001 + at],
  qianming: '今日也是不想早朝的一天',
}))

/**
 * Halved at each step: 86400, 43200, 21600. These entries carry no `name` or `user_id`.
 */
export const guilds: FameEntry[] = ['晴光阁', '春市商会', '折柳山庄'].map((gh_name, at) => ({
  gh_name,
  gh_id: at + 1,
  gh_logo: at + 1,
  gh_sid_name: '凤栖台',
  like_num: 86_400 >> at,
}))

export class SpecimenPodium extends PodiumAlert {
  protected readonly title = '花灯赛季'
  protected readonly run = { startTime: 1_790_000_000, endTime: 1_790_600_000 }
  protected tabs = () => [
    { txt: '个人', list: famous },
    { txt: '家族', list: guilds, guilds: true },
  ]
  protected enter = (): void => {}
}

export class SpecimenZone extends ZoneAlert {
  /**
   * Bare names and objects with either flag are mixed, to cover both forms of an entry.
   */
  servers = (): ZoneServer[] => [
    '凤栖台',
    { sid_name: '长乐宫', has_second: 1 },
    { sid_name: '昭华殿', has_first: 1 },
    '撷芳亭',
  ]
}

export class SpecimenBonus extends BonusAlert {
  protected readonly title = '花灯助力'
  protected readonly kind = 1
  protected readonly banner = 'banner-arena_png'
  protected readonly note = '助力越多，全服英雄属性加成越高'
  protected readonly stars_title = '助力加成说明'
  /**
   * The return type includes `number` so that the subclass below may override this with a plain
   * 12.
   */
  protected awakenings = (): Awakenings | number => ({ 101: 3, 102: 5, 103: 1 })
}

/** Its supports are known as a number, and bring things. */
export class SpecimenThings extends SpecimenBonus {
  protected override awakenings = () => 12
  protected override things = () => '4#974#2|4#977#10|4#1048#5|2#0#300|4#903#5|4#1001#3|1#0#50000'
}
