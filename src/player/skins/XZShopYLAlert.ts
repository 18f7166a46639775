/*
 * Shows the figure with a breathing motion among flowering branches, under the names of the skin
 * and its hero. The sale comes in as the popup's data and is only displayed.
 */
import { tween_type } from '#core/names/views'
import { popup } from '#ui/base/view'
import { FlowerefUI } from '#ui/effects/FlowerefUI'
import type { SkinSale } from '../state/skin_sales'
import skin from './XZShopYLAlert.skin.xml'

/**
 * Delays of 0, 1000 and 2000 stagger the branches, so they do not all start together.
 */
const BRANCHES = [
  { x: 80, y: 420 },
  { x: 200, y: 240, delaytime: 1000 },
  { x: 360, y: 360, delaytime: 2000 },
  { x: 80, y: 540, is_h: true },
  { x: 200, y: 240, is_h: true, delaytime: 1000 },
]

/** A skin at full height, until the next tap. */
export class XZShopYLAlert extends popup(skin)<SkinSale> {
  override fullcover = true
  override eject = 0

  override init_view_by_type(): void {
    const [name = '', hero = ''] = this.adata.skin_name.split('·')
    this.name_t.text = name
    this.hero_t.text = hero
    this.figure_p.source = this.adata.source
    this.oz_tween(this.figure_p, { type: tween_type.breath })
    this.addChild(new FlowerefUI(BRANCHES))
    // The listener sits on the popup itself, so no separate button is needed to close it.
    this.oz_evter(this, 'touchTap', () => this.close_self())
  }
}
