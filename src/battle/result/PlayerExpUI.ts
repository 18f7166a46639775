/*
 * Shows the player's level, the experience gained and what is missing to the next one, and leaves
 * the text of a zero amount empty.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { amount } from '../state/result_rows'
import type { Filling } from '../state/settlement'
import { fill_bar } from './fill_bar'
import skin from './PlayerExpUI.skin.xml'
import type { Step } from './Reveal'

export class PlayerExpUI extends widget(skin)<Filling> {
  override pre_init(): void {
    const { level, add, missing } = this.adata
    this.level_t.text = `${Lang.dji}${level}`
    this.add_t.text = add ? `${Lang.fb055} +${amount(add)}` : ''
    this.missing_t.text = missing ? Tools.format(Lang.result_to_level, amount(missing)) : ''
    this.bar.set_res({ up: 'bar-gold_png' })
  }

  steps(): Step[] {
    // Building the step already puts the bar at its old value and hides up_t.
    return [fill_bar(this, this.bar, this.up_t, this.adata)]
  }
}
