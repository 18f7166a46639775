/** Suits whose pieces the anniversary exchanges, and the looks and things of its shop. */
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import { type Goods, left } from '#core/tools/wares'
import { look_row } from '#player/state/looks'

export interface AnniversarySuit {
  /** In CLOTH_SUIT_CONFIG. */
  suit_id: number
  name: string
  star: number
  pieces: readonly { cloth_id: number; exchange_num: number }[]
}

export const anniversary_suits = (): AnniversarySuit[] =>
  ApiTool.getAPI('ANNI_TWO_SUIT').map(({ id, name, star }) => ({
    name,
    star,
    suit_id: ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_name: name })?.suit_id ?? 0,
    pieces: ApiTool.getAPINodes('ANNI_TWO_CLOTH', { id }) ?? [],
  }))

export const piece_cost = (count: number): string => `${itemtype.ITEM}#${OZ_ITEM.znq_xd}#${count}`

export const look_goods = ({ id, awards: award, cost, num: limit }: Row<'ZNQFCSHOP'>): Goods & { id: number } => ({
  id,
  award,
  cost,
  limit,
})

/** Types of TXNAME: festive avatars, frames and bubbles come first, then the plain ones. */
const LOOKS_IN_ORDER = [2, 5, 6, 1, 3, 4]
const OTHERS = LOOKS_IN_ORDER.length
const SOLD_OUT = OTHERS + 1

/** Where it stands in the shop: the coin of the suits before all looks, and what she has already behind everything else. */
export function place_in_shop(goods: Goods): Pick<Goods, 'order' | 'last'> {
  const { type = 0, id = 0 } = sum(goods.award)[0] ?? {}
  const is_item = type === itemtype.ITEM
  const is_coin = is_item && Number(id) === OZ_ITEM.znq_xd
  const has = is_item ? get_item_num(id) > 0 : retrv('GameProxy').check_tx_has(type, id)
  const kind = is_item ? -1 : LOOKS_IN_ORDER.indexOf(Number(look_row(id)?.type))
  const place = is_coin ? -1 : kind < 0 ? OTHERS : kind
  return { last: has && !is_coin, order: left(goods) ? place : SOLD_OUT }
}
