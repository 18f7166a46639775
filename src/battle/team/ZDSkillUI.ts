/*
 * Draws one skill button out of its Offer. pre_init lays the icon twice, in colour and in grey,
 * and show_cd clips the grey copy to the part still covered. A tap reaches choose only if the
 * skill is neither locked nor idle, so the handler is not even bound otherwise.
 */
import { OZ_MATRIX } from '#core/names/matrices'
import { colorMatrix } from '#engine/display/colorMatrix'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { Offer } from '../state/room'
import skin from './ZDSkillUI.skin.xml'

/** Names that are longer are written smaller. */
const SHORT = 3
export const ICON = 76

export class ZDSkillUI extends widget(skin)<Offer & { chosen: boolean; idle: boolean; choose(): void }> {
  override pre_init(): void {
    const { icon, name, cost, nowcd, locked, chosen, idle, choose } = this.adata
    this.icon_p.source = this.shade_p.source = icon
    this.shade_p.paint = colorMatrix(OZ_MATRIX.GRAY2)
    this.show_cd()
    this.name_t.text = name
    this.name_t.size = name.length > SHORT ? 20 : 24
    this.name_t.textColor = chosen ? colors.gold : colors.ivory
    this.cd_t.text = nowcd > 0 ? String(nowcd) : ''
    this.cost_t.text = cost > 0 ? String(cost) : ''
    this.ring_p.visible = chosen
    this.alpha = idle && !chosen ? 0.5 : 1
    if (!locked && !idle) this.oz_evter(this, 'touchTap', choose)
  }

  /** All of it is grey while there is too little mana. */
  private show_cd(): void {
    const { rest, locked } = this.adata
    // A rest of 0.25 leaves 19 of 76 grey, from y 57 down; with a rest of 0, a locked skill counts
    // as 1 and is covered whole.
    const height = ICON * (rest || Number(locked))
    this.shade_g.clip = { x: 0, y: ICON - height, width: ICON, height }
  }
}
