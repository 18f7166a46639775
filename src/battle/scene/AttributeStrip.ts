/*
 * Shows a text with coloured keywords for the length of an opening and then removes itself.
 */
import { pace } from '#core/battle/pace'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { TICKS } from '../state/script'
import skin from './AttributeStrip.skin.xml'

const RISE = 40
const COME = 5

/** Rises into its place, and goes with the announcement of the wave. */
export class AttributeStrip extends widget(skin)<string> {
  override pre_init(): void {
    this.text_t.textFlow = Tools.setKeywordColor2(this.adata, [colors.gold, colors.rose])
    this.anchorY = -RISE
    this.alpha = 0
    // Coming, resting and going add up to TICKS.opening: with 30 ticks they take 5, 20 and 5.
    this.oz_tween(this)
      .to({ anchorY: 0, alpha: 1 }, pace.ms(COME), 'out')
      .wait(pace.ms(TICKS.opening - 2 * COME))
      .to({ alpha: 0 }, pace.ms(COME))
      .call(() => this.removeSelf())
  }
}
