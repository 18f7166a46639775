/** The rules of the selection, for the screen and the server alike. */
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { MODULE_NAME } from '#core/names/modules'
import { xuanxiu_type } from '#core/names/palace'
import { auto_type } from '#core/names/timers'
import type { NetRequest } from '#core/net/order'
import type { Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'

/** What any draw has brought, also outside the selection. */
export interface DrawResult {
  items: readonly Award[]
  /** How often it drew, where that is not one thing a draw. */
  num?: number
  point?: number
  /** The new spirits' own ids, in the order of their awards. */
  elf_id?: readonly Id[]
  /** Its great prize is among them. */
  great?: boolean
  /** The request that draws the same once more. */
  again: NetRequest
}

const { mingshi, guoshi, junzi, shitu, yuanfen, suoyao, paiyi } = xuanxiu_type

export interface DrawKind {
  type: xuanxiu_type
  /** What opens its tab. */
  module?: string
  vip?: number
  /** The currency beside the tickets. */
  balance?: string
  /** Its free draw: the fields that tell the wait in its record and in a draw's reply, its timer and its red dot. */
  free?: {
    field: 'diamond_cold' | 'week_cold' | 'cold_time'
    reply: 'diamond_cold' | 'week_cold' | 'coin_cold'
    timer: auto_type
    dot: string
  }
  /** A hero of this talent at least comes within so many draws; the field counts those since the last one. */
  sure?: { field: 'bizhong' | 'bizhong2'; every: number; talent: number }
  /** The achievement that counts its draws, and whether the week's tasks do. */
  achievement?: number
  weekly?: true
  /** The key of its rules. */
  rules?: string
  /** The event during which its boxes can be opened. */
  boxes?: { act_id: number }
}

const WEEKLY = { field: 'week_cold', reply: 'week_cold' } as const

/** The second event that has boxes. */
export const STAR_SEA = 512

/** In the order of their tabs. */
export const DRAW_KINDS: readonly DrawKind[] = [
  {
    type: mingshi,
    balance: 'ybao',
    achievement: 6,
    weekly: true,
    rules: 'xhms',
    free: { field: 'diamond_cold', reply: 'diamond_cold', timer: auto_type.ybao, dot: 'xuxiu_ybao' },
    sure: { field: 'bizhong', every: 10, talent: 3 },
  },
  {
    type: guoshi,
    vip: 1,
    balance: 'hsbi',
    achievement: 7,
    weekly: true,
    rules: 'xhgs',
    free: { ...WEEKLY, timer: auto_type.zjin, dot: 'xuxiu_zjin' },
    sure: { field: 'bizhong2', every: 100, talent: 5 },
  },
  {
    type: junzi,
    balance: 'ybi',
    achievement: 5,
    rules: 'xhjz',
    free: { field: 'cold_time', reply: 'coin_cold', timer: auto_type.ybi, dot: 'xuxiu_ybi' },
  },
  {
    type: yuanfen,
    module: MODULE_NAME.embodiment,
    balance: 'hsbi',
    free: { ...WEEKLY, timer: auto_type.yuanfen, dot: 'xuxiu_yuanfen_pick' },
  },
  { type: shitu, module: MODULE_NAME.gzjian, rules: 'xhst' },
  { type: suoyao, rules: 'xhsy', boxes: { act_id: 279 } },
  { type: paiyi, rules: 'xhsy', boxes: { act_id: STAR_SEA } },
]

export const draw_kind = (type: unknown): DrawKind | undefined => DRAW_KINDS.find((kind) => kind.type === Number(type))

/** All others belong to the first event. */
const STAR_SEA_BOXES = [101, 102, 103, 104]
export const kind_of_box = (pool: unknown): DrawKind | undefined =>
  draw_kind(STAR_SEA_BOXES.includes(Number(pool)) ? paiyi : suoyao)

/** Added to a kind: its row of costs. */
export const POOL = 100
export const FREE_A_DAY = 5
export const FATE_CLAIMS = 'xuxiu_yuanfen_cj'

export const draw_counts = (type: xuanxiu_type, level: number): number[] =>
  type === junzi && level >= 45 ? [1, 10, 100] : [1, 10]

/** From here on the day's free draws follow each other without a wait. */
export const never_waits = (level: number, vip: number): boolean => level >= 50 || vip >= 8

export function draw_cost({ one_time_cost, ten_times_cost }: Row<'PICKAWARDSCOST'>, count: number): AwardEntry {
  const { type, id, num } = awards.get_cost(count === 1 ? one_time_cost : ten_times_cost)
  return { type, id, num: num * Math.ceil(count / 10) }
}

/** 1 to 7. */
export const fate_day = (start: number, now: number): number =>
  (Math.floor(Math.max(0, now - start) / OZ_COMMON.TIMESTAMP_DAY) % OZ_COMMON.YUANFEN_CYCLE) + 1

export type Prize = AwardEntry & { talent?: number }

/** The heroes of a talent share its weight. Those from here on come by events alone. */
const EVENT_HEROES = 140

export function hero_pool({ talents = '', things = '' }: Row<'PICKAWARDSCOST'>, all: readonly Row<'HERO'>[]): Prize[] {
  const heroes = talents.split('|').flatMap((share) => {
    const [talent = 0, weight = 0] = share.split('#').map(Number)
    const equals = all.filter(
      ({ id, Talent, UnitType }) => UnitType === 'Hero' && id < EVENT_HEROES && Talent === talent,
    )
    return equals.map(({ id }) => ({ type: itemtype.HERO, id, num: 1, rate: weight / equals.length, talent }))
  })
  return [...heroes, ...awards.get_award(things)]
}

const CONSORT = 2

export const fate_pool = (rows: readonly Row<'YUANFEN_PICKAWARDS'>[], featured: number): Prize[] =>
  rows.flatMap((row): Prize[] => {
    if (row.type !== CONSORT) return awards.get_award(row.awards)
    const id = Number(row.awards.split('|')[1])
    return [{ type: itemtype.YUANFEN, id, num: 1, rate: row.rate + (id === featured ? row.up_rate : 0) }]
  })

export const consorts_in = (pool: readonly Prize[]): number[] =>
  pool.filter(({ type }) => type === itemtype.YUANFEN).map(({ id }) => id)

/** Whom a drawn thing stands for, also where it came in place of one whom she has already. */
export const consort_of = ({ type, id, system_fz_id }: { type: number; id: number; system_fz_id?: unknown }): number =>
  Number(system_fz_id) || (type === itemtype.YUANFEN ? id : 0)
