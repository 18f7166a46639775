/*
 * Edits the trait filter that the wardrobe proxy keeps in `select_index`, as places in `TRAITS`.
 * Ticks stay in the list until she confirms; then the places are stored and `CLOTH_SHAIXUAN` tells
 * the dressing screen to rebuild its cards.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { TabRender } from '#ui/controls/TabRender'
import { TRAITS } from '../state/outfit'
import skin from './ClothSelectAlert.skin.xml'

const MOST = 2

/** Narrows the listed clothes down to those with one or two traits. */
export class ClothSelectAlert extends popup(skin) {
  override init_view_by_type(): void {
    const { trait_list: list } = this
    list.renderer = TabRender
    list.data = TRAITS.map((_, place) => ({ txt: Lang.dress_traits[place] }))
    list.selectedIndices = retrv('ClothesProxy').select_index
    this.oz_evter(list, 'itemTap', ({ itemIndex }: ListEvent<unknown>) => {
      // A tap beyond the limit undoes itself: with 0 and 3 chosen, a tap on 5 gives three places,
      // and 5 is dropped again.
      if (list.selectedIndices.length > MOST)
        list.selectedIndices = list.selectedIndices.filter((place) => place !== itemIndex)
    })
    // Clears the stored filter at once, but leaves the alert open.
    this.oz_evter(this.cancel_b, 'touchTap', () => this.filter_by([]))
    this.oz_evter(this.select_b, 'touchTap', () => {
      this.filter_by([...list.selectedIndices])
      this.close_self()
    })
  }

  private filter_by(places: number[]): void {
    // The proxy is set before the notice goes out, since the listener reads the filter from there.
    this.trait_list.selectedIndices = retrv('ClothesProxy').select_index = places
    Tools.notice(OZ_NOTICE.CLOTH_SHAIXUAN, undefined)
  }
}
