import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { HeroCardData } from '#hero/common/TeamHeroRender'
import { row } from '#ui/base/view'
import { flash } from '#ui/cells/flash'
import { colors } from '#ui/theme/colors'
import skin from './HeroZhuZhanRender.skin.xml'

export interface PartnerSlotItem {
  position: number
  hero?: HeroCardData | undefined
  lock: boolean
  /** The share that it passes on, and whether that has just risen. */
  qh: string
  show_qh: boolean
}

/** A place for a partner. */
export class HeroZhuZhanRender extends row(skin)<PartnerSlotItem> {
  /** A tap on what opens a place tells what it is, and asks nothing. */
  override init_render(): void {
    this.oz_evter(this.key_g, 'touchTap', (event: TouchEvent) => {
      event.stop()
      Tools.show_tip(this.key_g, { type: itemtype.ITEM, id: OZ_ITEM.gmzy })
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { hero, lock, qh, show_qh } = this.data
    this.partner.visible = !!hero
    if (hero) this.partner.data = hero
    this.free_g.visible = !hero
    this.mark_p.source = lock ? 'lock_png' : 'sign-plus_png'
    this.share_t.text = lock ? '' : qh
    this.key_g.visible = lock
    this.key_p.source = Tools.get_item_res(itemtype.ITEM, OZ_ITEM.gmzy)
    this.key_t.textColor = Tools.get_item_num(OZ_ITEM.gmzy) ? colors.gold : colors.rose
    if (show_qh) void flash(this)
  }
}
