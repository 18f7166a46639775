import { AttrTools } from '#core/battle/AttrTools'
import { attrAll, idOf } from '#core/battle/attr/keys'
import { Lang } from '#core/tables/Lang'
import type { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import { Changes } from '#ui/buttons/Changes'
import { colors } from '#ui/theme/colors'
import skin from './AttrRender.skin.xml'

export interface AttrRowData {
  /** An attribute by its key or its number; "_pvp" behind it counts against players, "_mul" multiplies. */
  attr: string | number
  num?: number
  /** Scale of the icon. */
  scal?: number
  rw?: number
  rh?: number
  /** Look of the text. */
  txt_info?: Partial<Label>
  /** Instead of name and value. */
  flow?: TextRun[]
  /** Between name and value. */
  fgtxt?: string
}

const ICON = 40
const TEXT = 48

/** Its key, and what stands behind it. */
function read(attr: string | number): { key: string; pvp: boolean; mul: boolean } {
  const text = typeof attr === 'number' ? (attrAll[attr - 1] ?? String(attr)) : attr
  const [, key = text] = /^(.*?)(?:_pvp|_mul)+$/.exec(idOf(text) ? '' : text) ?? []
  return { key, pvp: text.slice(key.length).includes('_pvp'), mul: text.slice(key.length).includes('_mul') }
}

/** An attribute: its icon, name and value. */
export class AttrRender extends row(skin)<AttrRowData> {
  private readonly changes = new Changes()

  override oz_dataChanged(): void {
    const { attr = '', num = 0, scal = 1, rw, rh, txt_info = {}, flow, fgtxt = '：' } = this.data ?? {}
    const { key, pvp, mul } = read(attr)
    const id = idOf(key)
    this.changes.undo()
    this.changes.set(this, { width: rw, height: rh ?? txt_info.size })
    this.changes.set(this.sx_p, { width: ICON * scal, height: ICON * scal })
    this.changes.set(this.sx_t, { left: TEXT * scal, ...txt_info })
    this.sx_p.source = id ? `attr${id}_png` : `attr_${pvp ? 'pvp_' : ''}${key}_png`
    const value = mul ? `${Number((num * 100).toFixed(4))}%` : AttrTools.attrshow(key, num)
    const quiet = txt_info.textColor === undefined ? { textColor: colors.softInk } : {}
    const name = `${pvp ? Lang.sunvo12 : ''}${AttrTools.getAttrName(key)}${fgtxt}`
    this.sx_t.textFlow = flow ?? [{ text: name, style: quiet }, { text: value }]
  }
}
