/*
 * Offers one stack of her goods for sale. The tab decides which kind is gathered, `fresh_cview`
 * rebuilds `goods` from what she owns, and the pager shows a slice of it. `choose` settles on one
 * entry of that slice and draws its terms, from which the fee follows. Selling takes number and
 * price, asks her, and then sends the request.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Sx_Scene } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { write_line } from '#ui/text/write_line'
import { describe } from '#ui/tips/describe'
import { CARDS, LISTED_AS, MAPS, MOST_MAPS, price_row, STALLS, stall_of, TREASURES } from '../state/trading'
import skin from './MiBaoSellSelectScreen.skin.xml'
import { offer_question } from './offer_question'

/** Things that she can sell together. */
interface Goods {
  /**
   * The kind by which names and prices are looked up. The market has its own numbers for kinds,
   * which are in `listed_as`.
   */
  type: number
  id: number
  num: number
  /** What a listing calls it. */
  listed_as: number
  /** The stack of a treasure. */
  j_inc_id?: number
  /** Where a map leads. */
  address_id?: number
}

const CELL = 148
const LARGE = 116

/**
 * The entries are built anew at each refresh, so comparing the objects themselves would lose her
 * choice.
 */
const is_same = (one: Goods, other?: Goods): boolean =>
  one.id === other?.id && one.j_inc_id === other.j_inc_id && one.address_id === other.address_id

/**
 * Goes through the price table rather than her bag, so a thing without a price never shows up.
 */
const items_of = (stall: number): Goods[] =>
  ApiTool.getAPI('CB_PRICE')
    .filter(({ equip_type, equip_id }) => stall_of(equip_type, equip_id) === stall)
    .map(({ equip_type: type, equip_id: id }) => ({
      type,
      id,
      num: Tools.get_item_num(id, type),
      listed_as: LISTED_AS.item,
    }))
    .filter(({ num }) => num > 0)

/**
 * 0 when the card has no row. Zeros are dropped from her picks, so such a card matches no filter.
 */
const blood_line_of = (card: number): number => ApiTool.getAPINode('LIHUIRES', { equip_id: card })?.whq_id ?? 0

/** Maps of one grade that lead to the same place are sold together. */
function maps(): Goods[] {
  const type = itemtype.BAOTU
  const found: Goods[] = []
  // Each map comes singly. Three of one grade to one place become a single entry with `num` 3; a
  // grade without a price is never entered and so never counted.
  for (const { map_high: id, address_id } of retrv('CbtuProxy').maps) {
    const goods = { type, id, num: 1, listed_as: LISTED_AS.map, address_id }
    const same = found.find((each) => is_same(each, goods))
    if (same) same.num++
    else if (price_row(type, id)) found.push(goods)
  }
  return found.sort((one, other) => one.id - other.id)
}

/** Those that have been refined stay with her. */
const treasures = (): Goods[] =>
  retrv('HeroProxy')
    .get_zhenbao_by_attr(0)
    .filter(({ j_id, refine_exp }) => !refine_exp && price_row(itemtype.ZHENBAO, j_id))
    .map(({ id: j_inc_id, j_id: id, num, type }) => {
      // The treasure's own `type` is shifted by `LISTED_AS.item` to give its number on the market,
      // while `type` here says that it is a treasure.
      return { type: itemtype.ZHENBAO, id, num, listed_as: type + LISTED_AS.item, j_inc_id }
    })

/** Offers goods on the market: what, how many, and for how much. */
export class MiBaoSellSelectScreen extends view(skin) {
  static override readonly oz_support = () => [
    'api.CB_PRICE',
    'api.CB_TEXT',
    'api.LIHUIRES',
    'api.gem_cig',
    `data.${OZ_NETS.CS_ZHENBAO_INFO}`,
  ]

  private goods: Goods[] = []
  private chosen: Goods | undefined
  /** Of these blood lines she wants to see the cards; without any, all. */
  private blood_lines: readonly number[] = []

  override init_view(): void {
    const { paged, tab_ui } = this
    paged.list.renderer = GeneralRender
    // Whenever rows are drawn the choice is settled again, so turning to a page without the chosen
    // thing picks the first one there.
    paged.on_rows = () => this.choose(this.chosen)
    const data = STALLS.map((type) => ({ txt: Lang.hzs145[type], type }))
    // The choice is dropped before the refresh, so that nothing of the former kind is looked for
    // in the new list.
    tab_ui.set_list({ data, width: 96 }, () => {
      this.chosen = undefined
      this.fresh_cview()
      paged.turn_to(1)
    })
    // The index counts within the page, hence `shown` and not `goods`.
    this.oz_evter(paged.list, 'itemTap', () => this.choose(this.shown[paged.list.selectedIndex]))
    this.oz_evter(this.sell_b, 'touchTap', () => this.price_ui.take((price) => this.sell(price)))
    this.oz_evter(this.tip_b, 'touchTap', () =>
      Tools.show_tip(this.tip_b, { type: 'text', text: Lang.mb0030, width: 373 }),
    )
    this.oz_evter(this.filter_b, 'touchTap', () => Tools.pop_view('ShaiXuanAlert', { type: Sx_Scene.cuiqu }))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_MIBAO_SELL }))
    this.fresh_cview()
  }

  readonly by_name = true

  /** The chosen thing stays chosen while she has any of it. */
  override fresh_cview(): void {
    const kind = Number(this.tab_ui.type)
    // Filtering applies to cards alone; picked blood lines stay in place while she looks at other
    // kinds. The flag also tells an empty shelf from a filter that matches nothing.
    const filtered = kind === CARDS && this.blood_lines.length > 0
    const goods = kind === TREASURES ? treasures() : kind === MAPS ? maps() : items_of(kind)
    this.goods = filtered ? goods.filter(({ id }) => this.blood_lines.includes(blood_line_of(id))) : goods
    this.currentState = this.goods.length ? '' : 'empty'
    this.filter_b.visible = kind === CARDS
    this.paged.empty = filtered ? Lang.mb0031 : Lang.mb0018
    this.paged.refreshSkin()
    this.paged.set_data(this.goods.map(({ type, id, num }) => ({ type, id, num, chicun: CELL })))
  }

  /**
   * The null for "all" is dropped, so that choice leaves an empty list, which means no filter.
   */
  override fresh_sx({ cultural }: { cultural: (number | null)[] }): void {
    this.blood_lines = cultural.flatMap((id) => id || [])
    this.fresh_cview()
    this.paged.turn_to(1)
  }

  /**
   * Pages count from 1: with 8 to a page, page 2 is entries 8 to 15.
   */
  private get shown(): Goods[] {
    const { page, per_page } = this.paged
    return this.goods.slice((page - 1) * per_page, page * per_page)
  }

  /**
   * A thing that isn't on this page gives -1, which is raised to 0, the first entry. On an empty
   * page `chosen` becomes undefined and the terms are left undrawn.
   */
  private choose(wanted: Goods | undefined): void {
    const place = this.shown.findIndex((goods) => is_same(goods, wanted))
    this.chosen = this.shown[Math.max(0, place)]
    this.paged.list.selectedIndex = Math.max(0, place)
    if (this.chosen) this.draw_terms(this.chosen)
  }

  private draw_terms({ type, id, num, address_id }: Goods): void {
    this.cell.data = { type, id, num, chicun: LARGE }
    this.name_t.text = Tools.get_item_name(type, id)
    write_line(this.desc_t, address_id ? retrv('CbtuProxy').place_of({ address_id }) : describe(type, id))
    this.floor_t.text = `${Lang.hs0119}：${amount_text(price_row(type, id)?.floor_price)}`
    // Maps alone have an `address_id`, and no more than `MOST_MAPS` of them go into one offer. The
    // text at the upper end differs when this limit, not her stock, stops the counter.
    const max = address_id ? Math.min(num, MOST_MAPS) : num
    const ends = { min_tishi: Lang.mb0012, max_tishi: max < num ? Lang.mb0022 : Lang.mb0013 }
    this.count_ui.set_res({ min: 1, max, input: true, ...ends }, () => this.draw_fee())
  }

  /**
   * Charged per piece: a cost of 5 for 3 pieces makes 15. Without a choice or a price row it is 0,
   * and `draw_fee` then clears its line.
   */
  private get fee(): number {
    const { type = 0, id = 0 } = this.chosen ?? {}
    return (price_row(type, id)?.cost ?? 0) * this.count_ui.value
  }

  private draw_fee(): void {
    write_line(this.fee_t, this.fee ? `${Lang.hs0123}：${this.fee}` : '')
  }

  /** The fee comes on top of what she asks. */
  private sell(price: number): void {
    if (!this.chosen) return
    const { type, id, listed_as, j_inc_id, address_id } = this.chosen
    const num = this.count_ui.value
    // A map is sold by its place, with the grade in `map_type`; other goods go by their id. Asking
    // 100 with a fee of 15 sends a price of 115.
    const goods = {
      type: listed_as,
      sell_id: address_id ?? id,
      num,
      price: price + this.fee,
      ...(address_id && { map_type: id }),
      ...(j_inc_id && { j_inc_id }),
    }
    // The question gets the price as she typed it, without the fee that the request includes.
    const question = offer_question(num, Tools.get_item_name(type, id), price)
    Tools.ask_first(question, { t: OZ_NETS.CS_MIBAO_SELL2, ...goods })
  }
}
