/*
 * Extends GemXQScreen with a page for the treasures and, from FIRST_REFINED upwards, one for
 * refining, and takes the xl page out of the tabs.
 */
import { gem_ui_name } from '#core/names/gear'
import { Lang } from '#core/tables/Lang'
import { GemJLUI } from '#hero/feeding/GemJLUI'
import { FIRST_REFINED, GemXQScreen } from './GemXQScreen'
import { GemXQUI } from './GemXQUI'

/** A gem with the treasures in it. */
export class GemXQView extends GemXQScreen {
  static override readonly S_NAME = 'GemXQView'

  protected override makers() {
    return { ...super.makers(), [gem_ui_name.xq]: () => new GemXQUI(), [gem_ui_name.jl]: () => new GemJLUI() }
  }

  protected override tabs() {
    // Inherited pages come first and the treasures last; a type added here needs its entry in
    // makers too.
    const own = super.tabs().filter(({ type }) => type !== gem_ui_name.xl)
    const refined = this.info.quality >= FIRST_REFINED ? [{ type: gem_ui_name.jl, txt: Lang.gemxq017 }] : []
    return [...own, ...refined, { type: gem_ui_name.xq, txt: Lang.zhenbao001 }]
  }
}
