import type { FriendEntry } from '#core/names/messages/social'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import { face_of } from '../state/face'
import { relation_name } from '../state/friends'
import skin from './FriendCardUI.skin.xml'

export class FriendCardUI extends widget(skin) {
  set_data(entry: FriendEntry): void {
    const face = face_of(entry)
    const { qinmi } = entry
    const next = ApiTool.getAPI('QINMI').find(({ need }) => need > qinmi)
    this.tx_ui.show({ ...face, vip_bg: face.noble_id })
    this.name_t.text = face.name
    this.relation_t.text = relation_name(qinmi)
    this.qinmi_t.text = `${Lang.qmdu} ${qinmi}${next ? ` / ${next.need}` : ''}`
  }
}
