/*
 * Draws one bond as a row, with the picture, the words and the look of the button all chosen by
 * bond_state. A tap hands the row's own data on to the popup.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { type Bond, bond_state, missing_for } from '../state/bonds'
import type { ConsortRecord } from '../state/records'
import skin from './JFengRender.skin.xml'
import { icon_of, line_of } from './looks'

/** A bond in the list; a tap anywhere opens it. */
export class JFengRender extends row(skin)<{ api: Bond; consort: ConsortRecord }> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data && Tools.pop_view('JFengJiesuoAlert', this.data))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { api, consort } = this.data
    const state = bond_state(consort, api)
    const favour = `${Lang.jf004}${amount_text(api.unlock_numb)}`
    // Ready and early both name the favour that is needed; behind says instead that an earlier
    // bond comes first.
    const need = { done: Lang.bond_unlocked, behind: Lang.jf015, ready: favour, early: favour }[state]
    this.face_p.source = state === 'ready' ? 'row-on_png' : 'row_png'
    this.icon_p.source = icon_of(api)
    this.line_t.text = line_of(api, consort)
    this.need_t.text = `${Lang.bond_kinds[api.type_one]}　${need}`
    this.need_t.textColor = state === 'done' ? colors.green : colors.softInk
    this.open_b.label = Lang.bond_buttons[state]
    this.open_b.dimmed = state === 'behind' || state === 'early'
    // Ready alone is not enough for the dot: a bond whose cost is missing looks ready but gets
    // none.
    set_tishi(this.open_b, state === 'ready' && !missing_for(api))
  }
}
