import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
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
  override oz_dataChanged(): void {
    if (!this.data) return
    const { hero, lock, qh, show_qh } = this.data
    this.partner.visible = !!hero
    if (hero) this.partner.data = hero
    this.free_g.visible = !hero
    this.mark_p.source = lock ? 'lock_png' : 'sign-plus_png'
    this.share_t.text = lock ? `${Lang.herogm20}×1` : qh
    this.share_t.textColor = lock && !Tools.get_item_num(OZ_ITEM.gmzy) ? colors.rose : colors.gold
    if (show_qh) void flash(this)
  }
}
