/*
 * Draws one place beside the hero: the ally's face, name and power, or an invitation when the
 * place is empty.
 */
import type { EventAlly } from '#core/names/messages/festival'
import { Lang } from '#core/tables/Lang'
import { face_of } from '#social/state/face'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './SiegeAllyRender.skin.xml'

/** A place beside her. */
export class SiegeAllyRender extends row(skin)<{ ally?: EventAlly }> {
  override oz_dataChanged(): void {
    const ally = this.data?.ally
    this.tx_ui.visible = !!ally
    this.add_p.visible = !ally
    // grade_id stands after the spread, so 0 replaces any grade that face_of gives.
    if (ally) this.tx_ui.show({ ...face_of(ally), grade_id: 0 })
    this.name_t.text = ally?.name ?? Lang.siege_invite
    this.power_t.text = ally ? `${Lang.fb046} ${amount_text(ally.zhanli)}` : Lang.siege_invite_note
  }
}
