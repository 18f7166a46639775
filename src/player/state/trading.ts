/** The rules of the market, for its views and the server. */
import { AppConfig } from '#core/config/AppConfig'
import { item_category, itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { kind_id } from '#hero/state/gems/treasure'

/** Of anything that is offered. */
export const max_price = 999_999
export const is_price = (price: number): boolean => Number.isInteger(price) && price >= 1 && price <= max_price

const LEAST_FEE = 1000
const FREE_UP_TO = 10_000
const PERCENT = 15

/** What the market keeps of the price of a weapon of space. */
export const weapon_fee = (price: number): number =>
  LEAST_FEE + Math.floor((PERCENT * Math.max(0, price - FREE_UP_TO)) / 100)

/** What a thing is usually worth, and the fee for each. */
export const price_row = (type: number, id: number): Row<'CB_PRICE'> | undefined =>
  ApiTool.getAPINode('CB_PRICE', { equip_type: type, equip_id: id })

/** Where she sells: two of the stalls are for treasure maps, and for the treasures of gems. */
export const STALLS = [0, 1, 2, 3, 4, 5, 6]
const MATERIALS = 0
export const MAPS = 1
/** Cards that light up the portraits of a blood line. */
export const CARDS = 2
const MANUALS = 3
const CONSUMABLES = 4
export const TREASURES = 5
const JADES = 6

/** Items of all other categories are materials. */
const STALL_OF: Readonly<Record<number, number>> = {
  [item_category.sycard]: CARDS,
  [item_category.zfsp]: MANUALS,
  [item_category.zfjz]: MANUALS,
  [item_category.zfjj]: MANUALS,
  [item_category.xhp]: CONSUMABLES,
  [item_category.baoyu]: JADES,
}

/** The stall on which a thing is sold; weapons have a market of their own. */
export function stall_of(type: number, id: number): number | undefined {
  if (type === itemtype.BAOTU) return MAPS
  if (type === itemtype.ZHENBAO) return TREASURES
  if (type !== itemtype.ITEM) return undefined
  return STALL_OF[Number(ApiTool.getItem(id)?.Category)] ?? MATERIALS
}

/** On which shelf buyers find the goods of each stall. */
const SHELF_OF: readonly number[] = [1, 2, 1, 3, 1, 4, 5]
export function shelf_of(type: number, id: number): number | undefined {
  const stall = stall_of(type, id)
  return stall === undefined ? undefined : SHELF_OF[stall]
}

/** What there is to buy. */
export const SHELVES = [1, 2, 3, 4, 5]

/** Maps of this grade, and of those below it, change hands. */
export const HIGHEST_GRADE = 2

/** What a listing calls a treasure map and a bag item; a treasure is two more than its type. */
export const LISTED_AS = { map: 1, item: 2 }

/** So many maps can be offered at once. */
export const MOST_MAPS = 100

/** The treasures of one type, whatever their level, as the filter of the market calls them. */
export const treasures_of = (type: number): number => kind_id(type, 0)

/** Under which kind the market looks for a thing: the grade of a map, or a treasure's. Bag items have none. */
export function kind_of_goods(id: number): number | undefined {
  if (id <= HIGHEST_GRADE) return id
  return id > treasures_of(0) ? Math.trunc((id - treasures_of(0)) / 100) + LISTED_AS.item : undefined
}

/** The others' treasures stand on smaller pages than everything else. */
export const page_size = (mode: number): number => (mode === 1 ? 4 : 6)

/** Scenes that ask for a page of the market, which opens it. Whoever has left them before the answer stays where she is. */
const DOORS = ['HeiShiScreen', 'MiBaoSellSelectScreen', 'HeiShiElfSellScreen', 'SpaceWeaponScreen']
export const at_market_door = (): boolean => DOORS.includes(AppConfig.CURR_SCENE_ID)

/** For so long goods, spirits and weapons are offered. */
export const OFFER_TIME = 172_800
