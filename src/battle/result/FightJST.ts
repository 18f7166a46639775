/*
 * Draws the title above a group of report lines, with its multiplier behind it, and shares that
 * multiplier's text with the lines themselves.
 */
import type { Num } from '#core/names/messages/fields'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './FightJST.skin.xml'

/**
 * A missing blv becomes NaN, which is not above 1, so it gives no text, just as 1 does; 3 gives
 * ×3.
 */
export const times = (blv: Num | undefined): string => (Number(blv) > 1 ? ` ×${blv}` : '')

export class FightJST extends widget(skin)<{ title: string; blv?: Num }> {
  override pre_init(): void {
    const { title, blv } = this.adata
    this.title_t.textFlow = Tools.setKeywordColor2(title + times(blv), [colors.brown])
  }
}
