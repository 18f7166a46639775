/*
 * Draws one palace as a row for YiXiAlert: its picture, its name, whether it is chosen, and its
 * taken and total seats. It keeps no state of its own and redraws from the entry whenever the data
 * changes.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { out_of } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import skin from './YiXiRender.skin.xml'

/** A palace to move to, with its seats. `suo`: it is not open yet. */
export interface PalaceEntry {
  id: number
  name: string
  now: number
  max: number
  suo: boolean
  chosen: boolean
}

/**
 * Indexed by palace id, so the order must match the ids.
 */
const HOUSES = ['palace', 'hall', 'pagoda', 'teahouse', 'garden']

export class YiXiRender extends row(skin)<PalaceEntry> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, name, now, max, suo, chosen } = this.data
    this.face_p.source = chosen ? 'row-on_png' : 'row_png'
    this.tick_p.visible = chosen
    this.di_p.source = `house-${HOUSES[id]}_png?time:day`
    oz_grayfy(this.di_p, !suo)
    this.pa_t.text = name
    this.xw_t.text = suo ? Lang.templetest008 : Lang.yxd25 + out_of(now, max)
    // Closed and full palaces stand out in the same colour, as neither can be chosen.
    this.xw_t.textColor = suo || now >= max ? colors.vermilion : colors.softInk
  }
}
