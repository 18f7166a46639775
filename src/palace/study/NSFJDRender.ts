import { AttrTools } from '#core/battle/AttrTools'
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import skin from './NSFJDRender.skin.xml'

interface Learned {
  /** An attribute, what the subject adds to it, and the most that it can. */
  key: string
  cur_val: number
  max_val: number
  /** What a lesson would change, while its outcome waits. */
  extra?: number | undefined
  /** What rises has been doubled. */
  double: boolean
}

/** How far a subject has come with one attribute. */
export class NSFJDRender extends row(skin)<Learned> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { key, cur_val, max_val, extra = 0, double } = this.data
    const full = extra > 0 && cur_val >= max_val
    const shown = extra > 0 && double ? Math.ceil(extra / 2) : extra
    this.name_t.text = AttrTools.getAttrName(key)
    this.bar.max = max_val
    this.bar.value = cur_val
    this.bar.text = out_of(cur_val, max_val)
    this.extra_t.text = full ? Lang.nsf010 : shown ? `${shown > 0 ? '+' : ''}${shown}` : ''
    this.extra_t.textColor = extra > 0 && !full ? colors.green : colors.red
    this.double_t.present = extra > 0 && !full && double
  }
}
