/*
 * Lets the player fuse materials into a finer item, with one tab for each row of the `SHENHECRAFT`
 * table. The selected tab is the only state: `draw()` reads its row and the present stock and
 * fills in the result, the materials and the silver. `most()` works out how many can be made,
 * which dims the buttons and decides what `fuse()` does. A refresh draws again, and after a fusion
 * the cards play their animation as well.
 */
import { in_stock } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { AnyView, ViewName } from '#core/views/names'
import { view } from '#ui/base/view'
import { amount_text, out_of } from '#ui/cells/amounts'
import { fusion_cost, materials } from '../state/fusion'
import skin from './ShenHeScreen.skin.xml'
import { ShineCardRender } from './ShineCardRender'

/** Fuses items into a finer one: a tab for each. */
export class ShenHeScreen extends view(skin)<{ P_NAME?: ViewName } | undefined> {
  static override readonly oz_support = () => ['api.SHENHECRAFT']

  override screen_all = true

  override init_view(): void {
    // The caller may name the screen to return to; without one the way leads to `YXDianScreen`.
    const back = this.adata?.P_NAME ?? 'YXDianScreen'
    this.list.renderer = ShineCardRender
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change(back as AnyView))
    this.oz_evter(this.one_b, 'touchTap', () => this.fuse(false))
    this.oz_evter(this.all_b, 'touchTap', () => this.fuse(true))
    this.tab_ui.set_list({ data: this.crafts.map(({ name }, type) => ({ txt: name, type })) }, () => this.draw())
    this.draw()
  }

  /**
   * `made` is passed only after a fusion; other refreshes just bring the amounts up to date.
   */
  override fresh_cview(made?: 'made'): void {
    this.draw()
    if (!made) return
    // Drawn first, so that the animation plays on cards that already show the new stock.
    for (const card of this.list.children) if (card instanceof ShineCardRender) card.play_mix_ani()
  }

  private get crafts(): readonly Row<'SHENHECRAFT'>[] {
    return ApiTool.getAPI('SHENHECRAFT')
  }

  private draw(): void {
    const craft = this.crafts[this.tab_ui.selectedIndex]
    // With no tab selected, or an empty table, there is no row and the screen is left as it is.
    if (!craft) return
    const made = { type: itemtype.ITEM, id: craft.equip_id }
    this.made_p.source = Tools.get_item_res(made.type, made.id)
    this.made_t.text = `${craft.name}　${Lang.p0123}${amount_text(Tools.get_item_num(made.id))}`
    this.text_t.text = ApiTool.getAPINode('EQUIP', { id: made.id })?.Description ?? ''
    this.list.data = materials(craft).map((each) => ({
      type: each.type,
      id: each.id,
      short: in_stock(each) < each.num,
      count: out_of(in_stock(each), each.num),
    }))
    // Both are dimmed when not even one can be made. `fuse()` does not depend on that and handles
    // a tap all the same.
    this.one_b.dimmed = this.all_b.dimmed = !this.most(craft)
    this.silver_t.text = `${Lang.zbaohc06}：${amount_text(craft.yinbi)}`
  }

  /** So many she can afford. */
  private most(craft: Row<'SHENHECRAFT'>): number {
    // The scarcest part decides: 7 in stock at 3 each allow 2, 20 at 5 each allow 4, so the answer
    // is 2. Each `num` has to be above zero, and with no cost at all the result would be Infinity.
    return Math.min(...fusion_cost(craft).map((each) => Math.floor(in_stock(each) / each.num)))
  }

  /** Where she can afford none, the answer to a single one tells what she lacks. */
  private fuse(all: boolean): void {
    const craft = this.crafts[this.tab_ui.selectedIndex]
    if (!craft) return
    const min = this.most(craft)
    // Fusing all goes through a pop-up that receives the row and the number possible. A single one
    // is sent at once, without a look at the stock.
    if (all && min > 0) Tools.pop_view('ShenHeYJRHALert', { ...craft, min })
    else Tools.cs_data({ t: OZ_NETS.CS_SHENHE, id: craft.equip_id, num: 1 })
  }
}
