/*
 * Draws one mark in the list of choices: its picture, its name and whether it is in use, open or
 * locked. The row only shows this state; the view that fills the list decides it.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'
import skin from './JZTYSelRender.skin.xml'

export interface Mark {
  id: number
  name: string
  /** The lamps' levels that open it. */
  level: number
  /**
   * True while the lamps' total is below `level`.
   */
  lock: boolean
  select: boolean
}

/** A mark that her heroes can leave on the fallen. */
export class JZTYSelRender extends row(skin)<Mark> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name, level, lock, select } = this.data
    this.on_p.visible = select
    this.lock_p.visible = lock
    this.mark_p.source = `title${id}_png`
    oz_grayfy(this.mark_p, !lock)
    this.name_t.text = name
    this.state_t.text = select ? Lang.mark_used : Tools.format(Lang.mark_level, level)
    // Being in use outranks the lock, here as in the text above.
    this.state_t.textColor = select ? colors.green : lock ? colors.red : colors.softInk
  }
}
