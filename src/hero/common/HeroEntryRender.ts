/*
 * Draws one way of growth as an icon with a red dot in its top right corner. The grey flag is
 * negated because `oz_grayfy` is given whether the button keeps its colour.
 */
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import type { EntryLook } from './entries'
import skin from './HeroEntryRender.skin.xml'

export class HeroEntryRender extends row(skin)<EntryLook> {
  override oz_dataChanged(): void {
    if (!this.data) return
    this.icon_p.source = `thing-${this.data.entry.form}_png`
    set_tishi(this, this.data.ts, { right: 0, top: 0 })
    oz_grayfy(this, !this.data.grey)
  }
}
