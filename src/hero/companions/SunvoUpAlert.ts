/*
 * Supplies the content of the result pop-up for a companion's change of form. The base class does
 * the showing, and result() derives everything from the type and the two levels it was opened
 * with.
 */
import { sunvo_add } from '#core/battle/power/sources/companions'
import { Lang } from '#core/tables/Lang'
import { companion_picture } from '#hero/common/companion_picture'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 340

/** A companion has taken a new form. */
export class SunvoUpAlert extends ResultAlert<{ type: number; oldlv: number; level: number }> {
  static override readonly S_NAME = 'SunvoUpAlert'
  static override readonly oz_support = () => ['api.HEROSUNVOLEVEL']

  /**
   * The picture is that of the new level, while names and lines set old against new, such as 9
   * against 10.
   */
  protected result(): Result {
    const { type, oldlv, level } = this.adata
    return {
      title: Lang.companion_new,
      picture: { source: companion_picture(type, level), width: EDGE, height: EDGE },
      names: [`${oldlv}${Lang.ji}`, `${level}${Lang.ji}`],
      lines: attr_lines(sunvo_add(oldlv, type), sunvo_add(level, type)),
    }
  }
}
