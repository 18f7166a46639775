/*
 * Fills a two-ended row from a name and a number, each with optional colour and size. Per-record
 * looks go through Changes, and the number is formatted just before it is shown.
 */
import { AttrTools } from '#core/battle/AttrTools'
import type { Cell } from '#core/tables/rows/cells'
import type { Color } from '#engine/text/look'
import { row } from '#ui/base/view'
import { Changes } from '#ui/buttons/Changes'
import skin from './LabelULTextRender.skin.xml'

interface Words {
  txt: Cell
  cor?: Color
  size?: number
}

interface NamedNumber {
  width?: number
  attr_name: Words
  /** `yue` decimals; from `len` on it has word units. */
  attr_num: Words & { yue?: number; len?: number }
}

/** A name, and at the other end of the row its number. */
export class LabelULTextRender extends row(skin)<NamedNumber> {
  private readonly changes = new Changes()

  override oz_dataChanged(): void {
    if (!this.data) return
    const { width, attr_name, attr_num } = this.data
    const { txt, yue, len } = attr_num
    // Undone before the new looks are set, so a colour or size from the previous record does not
    // stay on a reused row.
    this.changes.undo()
    this.changes.set(this, { width })
    this.changes.set(this.name_t, { textColor: attr_name.cor, size: attr_name.size })
    this.changes.set(this.num_t, { textColor: attr_num.cor, size: attr_num.size })
    this.name_t.text = attr_name.txt
    // Absent options are left out as keys, not passed as undefined.
    const style = { ...(yue !== undefined && { yue }), ...(len !== undefined && { len }) }
    // Numeric strings are formatted too; words that convert to NaN appear unchanged.
    this.num_t.text = Number.isFinite(Number(txt)) ? AttrTools.readable(AttrTools.num2str(Number(txt), style)) : txt
  }
}
