/*
 * Shows a glow's old and new level with the percentages they add, and plays the new glow on the
 * figure. `result` supplies the texts and the picture, and `init_view_by_type` adds the animation
 * after the base class has done its part.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { animations } from '#engine/motion/animations'
import { figure_picture } from '#hero/common/figure_picture'
import { glow_percent } from '#hero/state/star_lines'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

/** A glow has got a new look. */
export class StarAddUpAlert extends ResultAlert<{ oldlv: number; lv: number; isHero: boolean; hero: { mid: number } }> {
  static override readonly S_NAME = 'StarAddUpAlert'

  override init_view_by_type(): void {
    super.init_view_by_type()
    const { figure_g } = this
    const glow = animations.make(Tools.get_xy_res(this.adata.lv))
    // Without an animation for this level the alert is shown with the plain figure.
    if (!glow) return
    glow.x = figure_g.width / 2
    glow.y = figure_g.height / 2
    glow.scaleX = 2
    glow.scaleY = 2
    // Index 1 puts the glow directly above the lowest child of the group.
    figure_g.addChildAt(glow, 1).play(undefined, 0)
  }

  protected result(): Result {
    const { oldlv, lv, isHero, hero } = this.adata
    // `glow_percent` has its flag the other way round: true for a unit that is not a hero.
    const now = glow_percent(oldlv, !isHero)
    const next = glow_percent(lv, !isHero)
    return {
      title: Lang.stars_new_glow,
      picture: figure_picture(hero, isHero),
      names: [`${oldlv}${Lang.ji}`, `${lv}${Lang.ji}`],
      lines: [{ name: Lang.stars_adds, now, next, unit: '%' }],
    }
  }

  /** The power was shown with the step. */
  protected override closed(): void {}
}
