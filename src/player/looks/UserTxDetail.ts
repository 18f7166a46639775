/*
 * Shows one avatar or frame in detail and sends the request to wear it. Name, lock and term come
 * from the entry, while the bonuses are looked up in the table row with the same id. Opening a
 * look that is still new also marks it as seen and reports the change, so that its mark can go
 * out.
 */
import { attrshow, getAttrName } from '#core/battle/attr/display'
import { getatt2 } from '#core/battle/attr/strings'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { look_row } from '../state/looks'
import { type LookEntry, mark_of, term_of } from './entries'
import skin from './UserTxDetail.skin.xml'

const TIP_WIDTH = 353
const SIZE = 20
const SMALL = 18

/** What an avatar or a frame adds, and to whom. */
function bonus({ hero_att = '', elf_att = '' } = {}): TextRun[] {
  // Heroes' values come ready to show, while those of spirits are put together below from
  // attribute and number.
  const heroes = getatt2(hero_att, { sm: 1 }).map(
    ({ show_attr, show_val }) => `${Lang.kfjjc008[0]}${show_attr}+${show_val}`,
  )
  const spirits = getatt2(elf_att).map(
    ({ attr, value }) => `${Lang.sli20[1]}${getAttrName(attr)}+${attrshow(attr, value)}`,
  )
  // The empty last element ends the first run with a line break, so the smaller note starts on its
  // own line.
  return [
    { text: [Lang.sli19, ...heroes, ...spirits, ''].join('\n'), style: { size: SIZE } },
    { text: Lang.sli21, style: { size: SMALL } },
  ]
}

/** An avatar or a frame: where it comes from, how long it lasts, and the button that puts it on. */
export class UserTxDetail extends popup(skin)<LookEntry> {
  override init_view_by_type(): void {
    const { id, kind, name, txt, sourse, lock, select, new: fresh } = this.adata
    const row = look_row(id)
    this.alert_title_t.text = name
    this.tx_ui.set_look(kind, id)
    this.txt_t.text = txt
    this.txt_t.present = !!txt
    // An empty source stays empty instead of being formatted, and its label is then taken out of
    // the layout.
    this.sourse_t.text = sourse && Tools.format(Lang.look_source, sourse)
    this.sourse_t.present = !!sourse
    this.xshi_p.set_data(term_of(this.adata))
    // An id without a table row has no bonuses to tell, so the tip button stays hidden.
    this.tip_b.visible = !!(row?.hero_att || row?.elf_att)
    this.ok_b.label = Lang.usertxsel_btns[select ? 0 : 1]
    this.ok_b.dimmed = lock || select
    this.oz_evter(this.tip_b, 'touchTap', () =>
      Tools.show_tip(this.tip_b, { type: 'text', flow: bonus(row), width: TIP_WIDTH }),
    )
    if (!fresh) return
    // The list asks about this mark with `set: false`; here that option is left out, so the look
    // counts as seen from now on.
    Tools.check_user_locals(mark_of(id))
    state_changed()
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget === this.ok_b) this.put_on()
    else super.btn_click(event)
  }

  private put_on(): void {
    const { id, kind, lock, select } = this.adata
    const name = Lang.znq00003[kind]
    // A dimmed button still answers: lock and select each get a message, and neither sends
    // anything.
    if (lock) Tools.float(Tools.format(Lang.tx048, name))
    else if (select) Tools.float(`${Lang.tx021}${name}`)
    else if (kind) Tools.cs_data({ t: OZ_NETS.CS_CHANGE_QIPAO, unify_id: id, type: kind })
    else Tools.cs_data({ t: OZ_NETS.CS_CHANGE_TOUXIANG, avatar_id: id })
  }
}
