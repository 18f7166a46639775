/*
 * Sets up the keepsake breakdown for the cuihun rule and leads back to XinWuMainScreen. The quick
 * picks stop at talent 3, below the talents that are asked about.
 */
import { xw_ui_name } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { KEEPSAKE_SOULS } from '#hero/state/awakening/breakdown_rules'
import { KeepsakeBreakdownScreen } from './KeepsakeBreakdownScreen'

/** Pieces become the soul that pays for refine rolls. */
export class XinWuCHunScreen extends KeepsakeBreakdownScreen {
  static override readonly S_NAME = 'XinWuCHunScreen'
  static override readonly music = 'fight'

  /**
   * Has to stand above `kind`, which reads `this.rule` while the fields are being set in the order
   * written.
   */
  protected readonly rule = KEEPSAKE_SOULS.cuihun
  protected readonly tip = 'cuihun'
  protected readonly kind = {
    title: Lang.xinwu066,
    tabs: Lang.xinwu051,
    types: [2, 3, 4, 5],
    quick: [2, 3].map((type, place) => ({ type, txt: Lang.xinwu051[place + 1] })),
    most: this.rule.most,
    soul: this.rule.soul,
    texts: { empty: Lang.xinwu067, none: Lang.xinwu064, taken: Lang.xinwu070 },
  }

  protected leave(): void {
    Tools.scene_change('XinWuMainScreen', xw_ui_name.xinwu_cl)
  }
}
