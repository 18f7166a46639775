/*
 * Draws one custom as a title over a text. With ts set both are in soft ink and lock_p is shown;
 * without it the title is red and the text plain ink.
 */
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import skin from './FengWuRender.skin.xml'

export interface Custom {
  title: string
  txt: string
  /** It is still closed. */
  ts: boolean
  new: boolean
}

export class FengWuRender extends row(skin)<Custom> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { title, txt, ts, new: fresh } = this.data
    this.name_t.text = title
    this.name_t.textColor = ts ? colors.softInk : colors.red
    this.text_t.text = txt
    this.text_t.textColor = ts ? colors.softInk : colors.ink
    this.lock_p.visible = ts
    set_tishi(this, fresh)
  }
}
