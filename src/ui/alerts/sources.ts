import { find_proxy } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { get_way, item_category, itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { sells_late } from '#core/tools/coins'
import type { ItemObtainRecord } from '#core/tools/items'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'

/** One way to a thing. */
export interface GetWayRow {
  way: get_way
  /** What the way needs to know: a stage, an activity, a pack; else the thing itself. */
  ext: Cell
  /** The thing that is wanted. */
  s_id: Cell
  /** Instead of the way's own name. */
  text?: string | undefined
}

export interface Thing {
  type?: itemtype
  id?: Cell
}

interface Sources {
  rows: GetWayRow[]
  /** What is said when there are no rows. */
  note: string
}

/** Stages from here on are the hard ones. */
const HARD = 9999
const none = (text: string): Sources => ({ rows: [], note: text })
const parts = (text: unknown): string[] => (text && String(text) !== '0' ? String(text).split('|') : [])
const is_stage = (id: Cell): boolean => !!ApiTool.getStageNode({ id: Number(id) })

/** The keepsake's item stands for the keepsake of a hero. */
export const item_of = ({ type, id = 0 }: Thing): Cell =>
  type === itemtype.XINWU ? (ApiTool.getAPINode('KEEPSAKE', { hero: id })?.equip ?? id) : id

function record_of({ type = itemtype.ITEM, id = 0 }: Thing, given?: ItemObtainRecord): ItemObtainRecord | null {
  const own = Tools.get_item_obtain(id, type) ?? given
  if (own) return own
  const category = type === itemtype.ITEM ? Tools.get_item_info(type, id)?.Category : undefined
  if (type === itemtype.XINWU) return Tools.get_item_obtain(0, type)
  if (category === item_category.xzhsp) return Tools.get_item_obtain(-category, itemtype.ITEM)
  if (category !== item_category.xwsp) return null
  const hero = ApiTool.getAPINode('KEEPSAKE', { equip: id })?.hero
  return (hero && Tools.get_item_obtain(hero, itemtype.XINWU)) || Tools.get_item_obtain(0, itemtype.XINWU)
}

/** Where the clothes of a suit come from, by the kind of its source. */
const SUITS: Record<number, get_way> = { 1: get_way.ncgdz, 2: get_way.ncg, 5: get_way.nhjq }

function of_suit(id: Cell): Sources {
  const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: id })
  if (!suit) return none(Lang.p0156)
  if (!suit.link_to)
    return none(String(Number(suit.source) ? (Lang.itemobtain?.[suit.source] ?? Lang.p0156) : suit.source))
  const way = (Number(suit.link_to) === 1 && Number(suit.source)) || SUITS[suit.link_to]
  return way ? { rows: [{ way, ext: id, s_id: id }], note: '' } : none(Lang.p0156)
}

/** Ways whose extra is their own; all others lead to the thing. */
const has_extra = (way: get_way): boolean => way >= get_way.acty_jump || way === get_way.show_ty || way === get_way.fb

function rows_of({ path, ext, text }: ItemObtainRecord, s_id: Cell): GetWayRow[] {
  const ways = parts(path).map(Number) as get_way[]
  const extras = parts(ext)
  const names = parts(text)
  // Gift packs end both lists, however many extras the ways before them have.
  const own_ways = ways.slice(0, ways.findLastIndex((way) => way !== get_way.item_use) + 1)
  const packs = extras.splice(Math.max(0, extras.length - (ways.length - own_ways.length)))
  const lists_stages = !own_ways.length || `${own_ways}` === `${get_way.fuse}`
  const drops = lists_stages ? extras.filter(is_stage).map((id) => ({ way: get_way.fb, ext: Number(id), s_id })) : []
  return [
    ...drops,
    ...ways.flatMap((way, place): GetWayRow[] => {
      if (way === get_way.item_uses && extras.length)
        return extras.filter(Number).map((id) => ({ way, ext: Number(id), s_id }))
      const extra = (place < own_ways.length ? extras[place] : packs[place - own_ways.length]) ?? ''
      const own = has_extra(way) && Number.parseInt(extra, 10)
      const name = names[place]
      return [{ way, ext: own ? extra : s_id, s_id, ...(name && name !== '0' && { text: name }) }]
    }),
  ]
}

/** All ways to a thing, or in words where none leads there; `given` counts where the tables have none. */
export function find_sources(thing: Thing, given?: ItemObtainRecord): Sources {
  const { type = itemtype.ITEM, id = 0 } = thing
  if (type === itemtype.SUIT) return of_suit(id)
  const record = record_of(thing, given)
  const soul = type === itemtype.ITEM && Tools.get_item_info(type, id)?.Category === item_category.shchp
  const rows = record ? rows_of(record, item_of(thing)) : []
  return rows.length ? { rows, note: '' } : none(soul && !record ? Lang.p0065 : (parts(record?.text)[0] ?? Lang.p0156))
}

/** 0: none of the ways is a stage that can be swept; 1 normal stages, 2 hard ones. */
export const sweep_kind = (rows: readonly GetWayRow[]): 0 | 1 | 2 => {
  const stages = rows.filter(({ way }) => way === get_way.fb)
  return stages.some(({ ext }) => Number(ext) > HARD) ? 2 : stages.length ? 1 : 0
}

/** May the player fight there? Where the stages keep no state, her progress tells. */
export function stage_open(id: Cell): boolean {
  const state = find_proxy('FubenProxy')?.astate?.[id]
  if (state) return Number(state.kaiqi) !== 0
  const { tg_stage_id = 0, tg_jying_stage = 0 } = find_proxy('GameProxy') ?? {}
  return Number(id) <= Number(Number(id) > HARD ? tg_jying_stage : tg_stage_id)
}

/** Seasons of the arenas that have ways of their own, by their activity. */
const SEASONS: Partial<Record<get_way, number>> = { [get_way.jjc_xl_juedou]: 177, [get_way.ptqx]: 189 }

/** The activity that a way leads to, or 0. */
export const act_of = ({ way, ext }: GetWayRow): number =>
  way === get_way.acty_jump ? Number(ext) : (SEASONS[way] ?? 0)

/** Is the activity over, and does its shop still sell the thing for coins that are left? */
export function is_sold_late(row: GetWayRow): boolean {
  const act = act_of(row)
  const run = act ? find_proxy('Acty2Proxy')?.get_acty(act) : undefined
  if (!run || Tools.s_time <= run.endTime || Tools.s_time > run.show_endTime) return false
  const wares = ApiTool.getAPINodes('ACTYQXBZSHOP', { act_open_id: Number(run.id) }) ?? []
  return wares.some(
    ({ award, cost, limit_libao_id }) =>
      !limit_libao_id && sells_late(act, cost) && sum(award).some(({ id }) => id && id === Number(row.s_id)),
  )
}

/** Why the thing can't be had that way now: its activity is over, or begins later. */
export function why_shut(row: GetWayRow): string | undefined {
  const act = act_of(row)
  const activities = find_proxy('Acty2Proxy')
  if (!act || !activities || activities.check_act_open_by_type(act, 2) || is_sold_late(row)) return undefined
  const { startTime, endTime } = activities.get_acty(act) ?? {}
  if (!startTime || !endTime) return Lang.getway02?.[act] ?? Lang.getway06
  return endTime < Tools.s_time ? Lang.hd147 : Tools.format(Lang.fwp10, date_text(startTime))
}
