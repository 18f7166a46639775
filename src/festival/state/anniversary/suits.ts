/** Suits whose pieces the anniversary exchanges, and the looks and things of its shop. */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Goods } from '#core/tools/wares'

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
  order: id,
})
