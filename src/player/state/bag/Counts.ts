import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { oz_log } from '#core/log'
import { itemtype } from '#core/names/items'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { type Asked, answered, asked, is_counted_in, may_be_swapped } from '#core/net/dispatch'
import { doubts } from '#core/net/doubts'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { is_kept_elsewhere } from '#core/tools/owned'
import type { Rewards } from '#ui/alerts/PRewardAlert'
import { is_precious_fragment } from '../bag_tabs'

/** Things of one kind that the player owns. The server may send more of its own. */
interface BagEntry {
  item_id: number
  num: number
  name: string
  [more: string]: unknown
}

/** Category > item id > what is owned of it. */
export type Bag = Record<string, Record<string, BagEntry>>

/** An amount of an item; without one it is a single thing. */
interface Amount {
  item_id: number | string
  num?: number | string
}

/** Features that look at some of the items themselves. */
const WATCHED: readonly (readonly [from: number, to: number, look: () => void])[] = [
  [2038, 2041, () => find_proxy('ActyProxy')?.check_lingshi_tishi?.()],
  [9700, 9731, () => find_proxy('HYProxy')?.check_gjsj_tishi()],
]

/** The ladders of the arenas whose challenges a thing adds to, by their screen. */
const LADDERS = { JJCNewMainScreen: 'classic', NHJJCMainScreen: 'empress' } as const

const ladder_here = () => {
  const name = Object.entries(LADDERS).find(([screen]) => screen === AppConfig.CURR_SCENE_ID)?.[1]
  return name && find_proxy('JingJiProxy')?.[name]
}

/** What is bought for an arena on its own screen can be used at once. */
export const is_arena_point = (id: number): boolean => ladder_here()?.rules.item === id

/** Shows what the player has more of now. */
export function show_gain(id: number, gain: number, has: number): void {
  const param: Rewards = { item: [{ type: itemtype.ITEM, id, num: gain }] }
  const ladder = ladder_here()
  if (ladder && is_arena_point(id)) {
    ladder.take({ bought: ladder.bought + gain })
    param.success = () => fronts.pop_view('PackUseItemView', { item_id: id, has, style: 'jjc' })
  }
  fronts.pop_view('PRewardAlert', param)
}

/** How many of each item the player owns. */
export class Counts {
  /** Nothing until the server has sent the bag. */
  p_items: Bag | undefined = undefined
  /** What the last search by name has found. */
  s_items: Bag | undefined = undefined
  /** Another number whenever a kind has come or gone: who keeps them in an order makes it anew. */
  kinds = 0

  /** A count came before the bag did, and is lost: the bag is asked for once more. */
  #stale = false

  /** Item > the answer that told how many she has. */
  readonly #tellers = new Map<number, Asked>()

  get_item_num(id: number | string): number {
    const category = ApiTool.getItem(id)?.Category
    return Number(this.p_items?.[String(category)]?.[id]?.num) || 0
  }

  /** The server says that the player owns so many now. What the page has reckoned itself goes through `change_item`. */
  set_item_num(id: number | string, count: number | string): void {
    const is_old = this.#has_counted(id)
    if (is_old && answered().time) return
    const item = this.#write(id, count)
    if (!item) return
    this.#tellers.set(item.id, answered())
    this.#tell(item)
  }

  /** She has bought so many. Not every answer tells how many she owns now. */
  add_bought(item_id: number, num: number, owned?: number): void {
    if (owned === undefined) this.change_item([{ item_id, num }], true)
    else this.set_item_num(item_id, owned)
  }

  /** Lowers the counts by what was spent, or with `add` raises them. All are written before anybody hears of one. */
  change_item(list: readonly Amount[], add = false): void {
    const changed = list
      .filter(({ item_id }) => !this.#has_counted(item_id))
      .map(({ item_id, num = 1 }) =>
        this.#write(item_id, this.get_item_num(item_id) + (add ? Number(num) : -Number(num))),
      )
    for (const item of new Set(changed)) if (item) this.#tell(item)
  }

  /** The server may have taken some of them: the page asks how many are left. A bag that was asked for before does not tell. */
  recount(item_id: number): void {
    fronts.cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM, item_id, skip: true })
  }

  /** The owned items of some categories, joined by "|"; with `search` only those that were found. */
  get_pack_type_item(categories: number | string, search = false): BagEntry[] {
    const bag = search ? this.s_items : this.p_items
    return String(categories)
      .split('|')
      .flatMap((category) => Object.values(bag?.[category] ?? {}))
  }

  /** Finds owned items by a part of their name. Is there one? */
  searchbyname(text: string): boolean {
    const found = Object.entries(this.p_items ?? {}).map(
      ([category, items]) =>
        [category, Object.fromEntries(Object.entries(items).filter(([, { name }]) => name.includes(text)))] as const,
    )
    this.s_items = Object.fromEntries(found)
    return found.some(([, items]) => Object.keys(items).length > 0)
  }

  /** Do so many fragments make something? */
  check_spian_khc(id: number | string, count: number): boolean {
    const recipe = ApiTool.getAPINode('EQUIPCRAFT', { Component1: id })
    return Boolean(recipe) && count >= Number(recipe?.Component1Count)
  }

  /** The bag has arrived. What it does not name stays, unless it was asked for to count that again. */
  init_pack_item({ data, heirloom }: Told<'SC_PACK_TYPE_ITEM'>): void {
    const { t, item_id } = asked()
    // Other requests name things too, such as the one that was sold.
    const recounted = t === OZ_NETS.CS_PACK_TYPE_ITEM ? Number(item_id) : 0
    const named = new Set<number>()
    this.p_items ??= keyed()
    if (heirloom) retrv('HeroProxy').heirloom = lists.arr2obj(heirloom, 'hl_id')
    let ready = false
    for (const entry of Object.values(data ?? {})) {
      const item = ApiTool.getItem(entry?.item_id)
      const num = entry?.num
      if (!item || !(num > 0)) continue
      this.#store(item, { ...entry, num })
      named.add(item.id)
      ready ||= is_precious_fragment(item) && this.check_spian_khc(item.id, num)
    }
    if (ready) light('shouqi_item_spian_khc', true)
    if (data && recounted && !named.has(recounted)) this.set_item_num(recounted, 0)
    if (!this.#stale) return
    this.#stale = false
    fronts.cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM, skip: true })
  }

  /**
   * The answer that is being handed out comes late: the last count that the server told has it already. Where that is a guess, the
   * page looks it up.
   */
  #has_counted(id: number | string): boolean {
    const teller = this.#tellers.get(Number(id))
    if (may_be_swapped(answered(), teller)) doubts.look_up({ t: OZ_NETS.CS_PACK_TYPE_ITEM, item_id: Number(id) })
    return is_counted_in(answered(), teller)
  }

  /** Writes a count within its limits. The item, unless nothing could be written. */
  #write(id: number | string, count: unknown): Row<'EQUIP'> | undefined {
    const num = Number(count ?? Number.NaN)
    const item = ApiTool.getItem(id)
    this.#stale ||= !this.p_items
    if (!this.p_items || !item || !Number.isFinite(num)) {
      if (this.p_items) oz_log(`no item ${id}, or no count: ${count}`, 'error')
      return undefined
    }
    const most = Number(item.MaxAmount) || Number.POSITIVE_INFINITY
    this.#store(item, { item_id: item.id, num: Math.min(most, Math.max(0, num)) })
    return item
  }

  /** Energies are no things of the bag, although the server may count them there. */
  #store(item: Row<'EQUIP'>, entry: { item_id: number; num: number }): void {
    if (is_kept_elsewhere(item.id)) return
    const named = { ...entry, name: item.name }
    const had = this.get_item_num(item.id) > 0
    if (had !== entry.num > 0) this.kinds++
    for (const bag of [this.p_items, this.s_items]) {
      if (!bag) continue
      bag[item.Category] ??= keyed()
      const items = bag[item.Category] ?? {}
      if (!(entry.num > 0)) delete items[item.id]
      else if (bag === this.p_items || items[item.id]) items[item.id] = named
    }
  }

  #tell({ id, Category }: Row<'EQUIP'>): void {
    for (const [from, to, look] of WATCHED) if (id >= from && id <= to) look()
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, id, String(Category))
  }
}
