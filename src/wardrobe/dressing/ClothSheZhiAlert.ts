/*
 * Offers the figures as rows and sends the chosen one to the server as `cloth_flag`. The mark on a
 * row comes from the flag in `GameProxy`, so a tap alone doesn't move it.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import skin from './ClothSheZhiAlert.skin.xml'
import { ClothSheZhiRender, type Look } from './ClothSheZhiRender'

/** Chooses the figure in which she is seen. */
export class ClothSheZhiAlert extends popup(skin) {
  static override readonly oz_support = () => Avatar.NEEDS

  override init_view_by_type(): void {
    this.look_list.renderer = ClothSheZhiRender
    this.oz_evter(this.look_list, 'itemTap', this.choose)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const wardrobe = retrv('ClothesProxy')
    // The place of a row is its `cloth_flag`: 0 for herself, 1 for the base clothes, 2 for those
    // of space. The optional row must therefore stay last.
    this.look_list.data = [
      { name: Lang.fz045 },
      { name: Lang.fz046, clothes: wardrobe.dressed },
      ...(wardrobe.check_space_open() ? [{ name: Lang.space18, clothes: wardrobe.dressed_space }] : []),
    ].map((look, flag): Look => ({ ...look, on: flag === retrv('GameProxy').cloth_flag }))
  }

  private choose({ item, itemIndex }: ListEvent<Look>): void {
    // While the card has a state, a tap only floats a message; a tap on the row already in force
    // sends nothing.
    if (retrv('ClothesProxy').bzhuang_card.state !== null) Tools.float(Lang.bzhuang15)
    else if (!item?.on) Tools.cs_data({ t: OZ_NETS.CS_CLOTH_SHEZHI, cloth_flag: itemIndex })
  }
}
