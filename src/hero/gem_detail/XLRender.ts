/*
 * Shows one candidate attribute for a gem and lets the player take it. The row's text and colour
 * come from the attribute id and its value, and a tap asks first, naming the old attribute and the
 * new one, before the save request goes out. The wording helper is shared with rare_text, so both
 * read the same way.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { keyOf } from '#core/battle/attr/keys'
import { attributes_by_id } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './XLRender.skin.xml'

interface Candidate {
  gem_id: number
  /** Its place in the roll. */
  seat: string
  att_id: number
  val: number
}

const attr_text = (att_id: number, val: number): string =>
  `${AttrTools.getAttrName(keyOf(att_id))}+${AttrTools.attrshow(keyOf(att_id), val)}`

/** The rare attribute that a gem has; nothing if it has none. */
export const rare_text = (special: string | undefined): string =>
  Object.entries(attributes_by_id(special))
    .map(([id, value]) => attr_text(Number(id), value))
    .join()

/** A rare attribute that a gem may have in the place of its own. */
export class XLRender extends row(skin)<Candidate> {
  override init_render(): void {
    // The data is read at the tap and not when the listener is set, so a row that was given
    // another candidate sends that one.
    this.oz_evter(this.choose_b, 'touchTap', () => this.data && this.choose(this.data))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { att_id, val } = this.data
    const hproxy = retrv('HeroProxy')
    this.attr_t.text = attr_text(att_id, val) + (hproxy.gem_special_max(att_id, val) ? ' MAX' : '')
    this.attr_t.textColor = Tools.cal_item_cor(hproxy.gem_special_lv(att_id, val) + 1)
  }

  private choose({ gem_id, seat, att_id, val }: Candidate): void {
    // rare_text gives an empty string for a gem without such an attribute, so only || reaches the
    // word for none here; ?? would let the empty string through.
    const old = rare_text(retrv('HeroProxy').gem_info[gem_id]?.special) || Lang.wu
    Tools.ask_first(Tools.format(Lang.gemxl06, old, attr_text(att_id, val)), {
      t: OZ_NETS.CS_GEM_SXLSAVE,
      gem_id,
      seat,
    })
  }
}
