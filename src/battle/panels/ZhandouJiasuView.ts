/*
 * Lets her pick the battle speed, from 1 up to pace.fastest; the choice is applied only through
 * `success`.
 */
import { pace } from '#core/battle/pace'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import skin from './ZhandouJiasuView.skin.xml'

export class ZhandouJiasuView extends popup(skin) {
  override init_view_by_type(): void {
    const { sel_list } = this
    storage.set('fight_speed', 'true')
    sel_list.data = Lang.battle_speeds.slice(0, pace.fastest).map((txt: string) => ({ txt }))
    // Rows count from 0 and speeds from 1: a chosen 2.5 with a fastest of 3 selects row 1.
    sel_list.selectedIndex = Math.min(Math.floor(pace.chosen), pace.fastest) - 1
    this.adata = { success: () => pace.set_speed(sel_list.selectedIndex + 1) }
  }
}
