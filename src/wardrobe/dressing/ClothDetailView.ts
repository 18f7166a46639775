/*
 * Fills the popup for one cloth from its table row and from the wardrobe. An id without a row, or
 * no id, leaves the view unfilled.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import { adds_flow } from '../common/adds'
import { slot_name } from '../common/ClothCardRender'
import { cloth_adds } from '../state/cloth_sums'
import { is_space_slot, slot_of, TRAITS } from '../state/outfit'
import skin from './ClothDetailView.skin.xml'

/** One cloth: how it looks with what she wears, and what it adds. */
export class ClothDetailView extends popup(skin)<{ id?: Id }> {
  static override readonly oz_support = () => Avatar.NEEDS

  override init_view_by_type(): void {
    const cloth = ApiTool.getAPINode('CLOTH', { id: this.adata.id ?? 0 })
    if (!cloth) return
    const { id, type } = cloth
    const wardrobe = retrv('ClothesProxy')
    // What she wears in this cloth's own slot is left out, so that the cloth replaces it on the
    // figure; the rest comes from the tier to which the cloth belongs.
    const others = wardrobe.tier(is_space_slot(type)).worn.filter((worn) => slot_of(worn) !== type)
    this.avatar.set_clothes_ids([...others, id])
    this.name_t.text = cloth.name
    this.stars.init_multiui({ num: cloth.level })
    // False and true become 0 and 1, the places of the two words for not owned and owned.
    this.kind_t.text = `${slot_name(type)} · ${Lang.cloth_owned[Number(!!wardrobe.get_cloth_detail(id))]}`
    // A trait and its word share the same place, so `TRAITS` and `Lang.dress_traits` must keep one
    // order.
    this.traits_t.text = TRAITS.flatMap((trait, place) => (cloth[trait] ? Lang.dress_traits[place] : [])).join(' · ')
    this.desc_t.text = cloth.description
    this.adds_t.textFlow = adds_flow(cloth_adds(id))
  }
}
