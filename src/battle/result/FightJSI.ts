/*
 * Draws one line of a report: the amount with its multiplier, and a mark if `resp` is set. With a
 * blv of 2 the amount is followed by ×2; with 1 or none it stands alone.
 */
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { ResultRow } from '../state/battle_result'
import { amount } from '../state/result_rows'
import skin from './FightJSI.skin.xml'
import { times } from './FightJST'

export class FightJSI extends widget(skin)<Extract<ResultRow, { info: string }>> {
  override pre_init(): void {
    const { val, blv, resp, grey } = this.adata
    this.value_t.text = amount(val) + times(blv)
    if (grey) this.value_t.textColor = colors.softInk
    this.mark_t.present = !!resp
  }
}
