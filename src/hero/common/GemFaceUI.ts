import { itemtype } from '#core/names/items'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import skin from './GemFaceUI.skin.xml'

/** A gem with its level, its stars and who wears it: the face of every cell of one. */
export class GemFaceUI extends widget(skin) {
  set_data({ equip_gem, quality, level, star, mid }: GemRecord): void {
    this.when_ready(() => {
      this.cell.data = { type: itemtype.GEM, id: equip_gem, level, star }
      this.wearer.visible = !!mid
      if (mid) this.wearer.set_data(mid, quality)
    })
  }
}
