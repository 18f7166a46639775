/*
 * Shows the anniversary's suits on a figure with a list of cards, and on its further tabs a shop
 * of looks and things. Two values decide what is seen: `index`, the chosen suit's place in `all`,
 * and the tab bar's selected index. Taps on a card and moves of the figure both go through `show`,
 * which sets `index` and redraws. `draw` then rebuilds figure, texts, cards and shop from those
 * two values and from what the proxies say she owns.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { write_upright } from '#ui/text/upright'
import type { Ware } from '#ui/trade/exchange'
import { type AnniversarySuit, anniversary_suits, look_goods, place_in_shop } from '../state/anniversary/suits'
import skin from './ZBFChangScreen.skin.xml'
import { type SuitCard, ZBSuitRender } from './ZBSuitRender'

/** What is left of the stage's height beside her. */
const AROUND = 660
/** The piece that shows a suit best: the dress. */
const DRESS = 3

const has = (cloth_id: number): boolean => !!retrv('ClothesProxy').get_cloth_detail(cloth_id)

/** Suits that she has begun come first, those with most pieces before the others; of the rest the order stays. */
function by_progress(suits: readonly AnniversarySuit[]): AnniversarySuit[] {
  // A finished suit counts as 0, like an untouched one: with five pieces, three owned give 3, but
  // five owned give 0. So finished suits don't crowd out those she is still gathering.
  const begun = ({ pieces }: AnniversarySuit): number => {
    const owned = pieces.filter(({ cloth_id }) => has(cloth_id)).length
    return owned < pieces.length ? owned : 0
  }
  // `toSorted` leaves the given list alone and is stable, which is what keeps suits of equal
  // progress in their former order.
  return suits.toSorted((one, other) => begun(other) - begun(one))
}

/** What the anniversary's beans bring: suits piece by piece, looks and things. */
export class ZBFChangScreen extends view(skin)<void> {
  static override readonly S_NAME = 'ZBFChangScreen'
  static override readonly oz_support = () =>
    ['ANNI_TWO_SUIT', 'ANNI_TWO_CLOTH', 'CLOTH_SUIT_CONFIG', 'ZNQFCSHOP'].map((table) => `api.${table}`)

  override screen_all = true

  /**
   * A place in `all`, not a suit_id. It stays valid because `all` is sorted once, when the screen
   * is made, so getting a piece moves no card under it.
   */
  private index = 0
  /** Those that she has begun come first, as long as she stays. */
  private readonly all = by_progress(anniversary_suits())

  override init_view(): void {
    this.oz_fit((height) => this.suits.stand(height - AROUND))
    this.list.renderer = ZBSuitRender
    this.bean_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.znq_xd}`)
    this.oz_evter(this.list, 'itemTap', ({ itemIndex }: ListEvent<SuitCard>) => this.show(itemIndex))
    this.oz_evter(
      this.swap_b,
      'touchTap',
      () => this.suit && Tools.pop_view('ZBDHuanAlert', { suit_id: this.suit.suit_id }),
    )
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('ZBFCSMing'))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('ZNQMainScreen'))
    retrv('ZNQ3Proxy').see('suits')
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const [suits, ...shelves] = Lang.znq_suit_tabs
    const data = [suits, ...shelves].map((txt, type) => ({ txt, type }))
    // The tab bar gets `draw` as its callback, and the call after it draws the tab that is
    // selected now.
    this.tab_ui.set_list({ data, turns: [this.shop] }, this.draw, this)
    this.draw()
  }

  /**
   * Undefined when there are no suits; the exchange button then does nothing, and `draw` falls
   * back to empty texts.
   */
  private get suit(): AnniversarySuit | undefined {
    return this.all[this.index]
  }

  private show(index: number): void {
    this.index = index
    this.draw()
  }

  private draw(): void {
    const { all, suit, index } = this
    const tab = this.tab_ui.selectedIndex
    // The description comes from the suit table, while name and pieces come from the anniversary's
    // own list; `suit_id` joins the two.
    const config = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: suit?.suit_id ?? 0 })
    const name = suit?.name ?? ''
    write_upright(this.name_t, name)
    this.kind_t.text = Lang.show_suit
    this.text_t.text = config?.suit_description ?? ''
    this.suits.set_data({ suits: all.map(({ suit_id }) => suit_id), index, moved: (to) => this.show(to) })
    // Tab 0 is the suits. A negative index is treated the same, so the figure is also shown if no
    // tab is selected.
    this.suit_g.visible = this.bean_ui.visible = tab <= 0
    this.shop.visible = tab > 0
    // `DRESS` counts from 0, so the card pictures the fourth piece; a suit with fewer pieces
    // passes 0. For a suit of five with two owned, `has` is 2 and `need` is 5.
    this.list.data = all.map(({ name: called, pieces }, place) => ({
      name: called,
      piece: pieces[DRESS]?.cloth_id ?? 0,
      has: pieces.filter(({ cloth_id }) => has(cloth_id)).length,
      need: pieces.length,
      shown: place === index,
    }))
    // The tab's number doubles as the `type` looked up in the shop table: tab 1 reads the rows of
    // type '1'. The tab labels must therefore keep the order of those types.
    if (tab > 0) this.shop.set_data([{ rows: this.wares(tab) }])
  }

  /** Looks, or things. */
  private wares(type: number): Ware[] {
    return (ApiTool.getAPINodes('ZNQFCSHOP', { type: String(type) }) ?? []).map((row) => {
      const goods = {
        ...look_goods(row),
        // An earlier purchase may be answered while she chooses how many.
        get bought() {
          return retrv('ZNQ3Proxy').dh_log[row.id] ?? 0
        },
      }
      const ask = { t: OZ_NETS.CS_ZNQ_TX_DH, id: row.id, num: 1 }
      // `Object.assign` writes into `goods` itself and so keeps `bought` a getter. Copying `goods`
      // with a spread would read it once and freeze the number.
      return Object.assign(goods, place_in_shop(goods), { judge: 'server' as const, ask })
    })
  }
}
