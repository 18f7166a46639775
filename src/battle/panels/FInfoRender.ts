/*
 * Draws one fighter of the side as a head with bars for health, energy and shield; the head pales
 * when she has fallen.
 */
import { get_talent } from '#core/battle/lookup'
import { row } from '#ui/base/view'
import type { Figure } from '../sim/picture'
import skin from './FInfoRender.skin.xml'

export class FInfoRender extends row(skin)<Figure> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { mid, use_skin, bars } = this.data
    // Held within 1 to 6: a talent of 0 takes frame 1, and one of 8 takes frame 6.
    this.frame_p.source = `cell-${Math.max(1, Math.min(get_talent(mid), 6))}_png`
    this.tx_p.set_avatar(mid, { skin: use_skin })
    this.head_g.alpha = bars.hp > 0 ? 1 : 0.35
    this.hp_bar.value = (100 * bars.hp) / bars.maxHp
    this.mp_bar.value = (100 * bars.mp) / bars.max_mp
    this.shield_bar.visible = bars.shield > 0
    // A share of maxHp and not a percent: a shield of 50 on 200 gives 0.25.
    this.shield_bar.set_value(bars.shield / bars.maxHp)
  }
}
