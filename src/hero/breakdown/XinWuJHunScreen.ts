/*
 * Sets up the keepsake breakdown for the jinghun rule, which starts at talent 3, and leads back to
 * XinWuMainScreen.
 */
import { xw_ui_name } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { KEEPSAKE_SOULS } from '#hero/state/awakening/breakdown_rules'
import { KeepsakeBreakdownScreen } from './KeepsakeBreakdownScreen'

/** Pieces become the soul that pays for refining levels. */
export class XinWuJHunScreen extends KeepsakeBreakdownScreen {
  static override readonly S_NAME = 'XinWuJHunScreen'
  static override readonly music = 'fight'

  /**
   * Comes before `kind`, whose initialiser takes the limit and the soul from it.
   */
  protected readonly rule = KEEPSAKE_SOULS.jinghun
  protected readonly tip = 'jinghun'
  protected readonly kind = {
    title: Lang.xinwujl12,
    tabs: Lang.xinwujl11,
    types: [3, 4, 5],
    quick: [3, 4].map((type, place) => ({ type, txt: Lang.xinwujl11[place + 1] })),
    most: this.rule.most,
    soul: this.rule.soul,
    texts: { empty: Lang.xinwujl15, none: Lang.xinwu064, taken: Lang.xinwu070 },
  }

  protected override request() {
    // The cuihun screen sends the same message without a `type`, so this field is all that tells
    // the two souls apart.
    return { ...super.request(), type: 1 }
  }

  protected leave(): void {
    Tools.scene_change('XinWuMainScreen', xw_ui_name.xinwu_jl)
  }
}
