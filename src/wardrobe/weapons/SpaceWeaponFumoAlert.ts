/*
 * Lets her pick a pen, shows the range it can reach, and enchants the weapon with it. The selected
 * place in the list decides the pen, so `draw` and `enchant` both read it through `item`. A reply
 * brings the changed weapon to `fresh_cview`, which redraws the card and the counts.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { popup } from '#ui/base/view'
import { flash } from '#ui/cells/flash'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { enchanted_line, SpaceWeaponInfoUI } from '../common/SpaceWeaponInfoUI'
import { enchant_range, enchanters, type SpaceWeapon } from '../state/weapon_rules'
import skin from './SpaceWeaponFumoAlert.skin.xml'

/** Enchants a weapon with one of the pens: the better ones lead further. */
export class SpaceWeaponFumoAlert extends popup(skin)<SpaceWeapon> {
  static override readonly oz_support = () => SpaceWeaponInfoUI.NEEDS

  override init_view_by_type(): void {
    const { item_list } = this
    item_list.renderer = GeneralRender
    this.fresh_items()
    // Proposes the weakest pen that she owns, since `enchanters` starts with the weakest. Without
    // one the search gives -1, and the first is selected.
    const owned = enchanters().findIndex((id) => Tools.get_item_num(id) > 0)
    item_list.selectedIndex = Math.max(0, owned)
    this.oz_evter(item_list, 'itemTap', () => this.draw())
    this.oz_evter(this.go_b, 'touchTap', this.enchant)
    this.oz_mediator(on_notices({ [OZ_NOTICE.ITEM_NUM_CHANGED]: () => this.fresh_items() }))
    this.draw()
  }

  override fresh_cview(weapon?: SpaceWeapon): void {
    // Passes over replies for another weapon, and calls that bring none.
    if (weapon?.id !== this.adata.id) return
    this.adata = weapon
    this.fresh_items()
    this.draw()
    void flash(this.card.cell)
  }

  private get item(): number {
    // 0 means that no pen is selected; `enchant` then shows a message and sends nothing.
    return enchanters()[this.item_list.selectedIndex] ?? 0
  }

  private fresh_items(): void {
    // Kept and set again around the new data, so that a changed count does not cost her the pen
    // she chose.
    const { selectedIndex } = this.item_list
    this.item_list.data = enchanters().map((id) => ({ type: itemtype.ITEM, id, str: String(Tools.get_item_num(id)) }))
    this.item_list.selectedIndex = selectedIndex
  }

  private draw(): void {
    const { adata: weapon, item } = this
    this.card.set_data({ weapon })
    this.now_t.textFlow = weapon.enchant ? enchanted_line(Lang.spaceweapon104, weapon.enchant) : Lang.spaceweapon108
    const range = enchant_range(item)
    this.range_t.text = range ? Tools.format(Lang.weapon_enchant_range, ...range) : Lang.weapon_no_pen
  }

  private enchant(): void {
    const { adata: weapon, item: cost_id } = this
    // A weapon that is already enchanted goes to a further alert with the chosen pen; the request
    // is sent from here only for one without an enchantment.
    if (!cost_id) Tools.float(Lang.weapon_no_pen)
    else if (weapon.enchant) Tools.pop_view('SpaceWeaponFumoTishiAlert', { item: weapon, cost_id })
    else Tools.cs_data({ t: OZ_NETS.CS_SPACEWEAPON_FUMO, id: weapon.id, use_item: cost_id })
  }
}
