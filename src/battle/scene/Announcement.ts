/*
 * Shows a text on a band for the length of an opening and then removes itself.
 */
import { pace } from '#core/battle/pace'
import { widget } from '#ui/base/view'
import { TICKS } from '../state/script'
import skin from './Announcement.skin.xml'

/** Opens, stamps its words and goes. */
export class Announcement extends widget(skin)<string> {
  override pre_init(): void {
    this.text_t.text = this.adata
    this.band_g.scaleY = 0
    this.oz_tween(this.band_g).to({ scaleY: 1 }, pace.ms(3), 'out')
    this.text_t.scaleX = 2
    this.text_t.scaleY = 2
    this.text_t.alpha = 0
    this.oz_tween(this.text_t).to({ scaleX: 1, scaleY: 1, alpha: 1 }, pace.ms(5), 'in')
    // Waiting and fading together last exactly TICKS.opening: with 30 ticks it waits 25 and fades
    // for 5.
    this.oz_tween(this)
      .wait(pace.ms(TICKS.opening - 5))
      .to({ alpha: 0 }, pace.ms(5))
      .call(() => this.removeSelf())
  }
}
