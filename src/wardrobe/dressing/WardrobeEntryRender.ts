/*
 * Refreshes one entry's button whenever its data changes. The red dot needs just one of the
 * entry's keys to report a notice.
 */
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Entry } from './entries'
import skin from './WardrobeEntryRender.skin.xml'

export class WardrobeEntryRender extends row(skin)<Entry & { text: string }> {
  override oz_dataChanged(): void {
    const { dots = [], closed } = this.data ?? {}
    // An entry without closed passes true here, as does one whose closed returns false; a reason
    // string turns it into false.
    oz_grayfy(this.round_b, !closed?.())
    set_tishi(
      this.round_b,
      dots.some((key) => Tools.get_tishi(key)),
      { right: 0, top: 0 },
    )
  }
}
