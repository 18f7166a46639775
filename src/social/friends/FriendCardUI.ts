/*
 * Shows a player's head, name and relation, with the intimacy reached and the next step to reach.
 */
import type { FriendEntry } from '#core/names/messages/social'
import { Lang } from '#core/tables/Lang'
import { INTIMACIES } from '#core/tools/players'
import { widget } from '#ui/base/view'
import { signed_text } from '#ui/cells/amounts'
import { face_of } from '../state/face'
import { relation_name } from '../state/friends'
import skin from './FriendCardUI.skin.xml'

export class FriendCardUI extends widget(skin) {
  set_data(entry: FriendEntry): void {
    const face = face_of(entry)
    const { qinmi } = entry
    // Needs INTIMACIES to rise. With steps at 10 and 50, exactly 10 already points to 50; past the
    // last step there is no next and the slash is left out.
    const next = INTIMACIES.find((least) => least > qinmi)
    this.tx_ui.show({ ...face, vip_bg: face.noble_id })
    this.name_t.text = face.name
    this.relation_t.text = relation_name(qinmi)
    this.qinmi_t.text = `${Lang.qmdu} ${signed_text(qinmi)}${next === undefined ? '' : ` / ${signed_text(next)}`}`
  }
}
