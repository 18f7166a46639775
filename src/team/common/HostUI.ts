/*
 * Fills in the head of a visited player from two records of the same proxy: to_data, and
 * host_info, which may still be absent. fresh_cview can therefore run again whenever more is
 * known, and it sets each field anew. The button for former names is shown only if there are some,
 * and a tap on it opens the tip.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { signature } from '#core/tools/plain'
import { Tools } from '#core/tools/Tools'
import { face_of, server_line } from '#social/state/face'
import { relation_name } from '#social/state/friends'
import { widget } from '#ui/base/view'
import { relation_tag } from '#ui/people/relation_tag'
import skin from './HostUI.skin.xml'

/** The player whom she visits in an event. Her profile comes a little later than her name. */
export class HostUI extends widget(skin) {
  override pre_init(): void {
    this.oz_evter(this.names_b, 'touchTap', this.tell_names)
  }

  fresh_cview(): void {
    this.when_ready(() => {
      const { host_info, to_data } = retrv('Acty533Proxy')
      // host_info is spread last, so its fields win over those of to_data; while it is absent,
      // to_data alone fills the face.
      const face = face_of({ ...to_data, ...host_info })
      const tie = retrv('FriendProxy').get_friend(face.user_id)
      this.tx_ui.show({ ...face, vip_bg: face.noble_id, grade_id: 0 })
      this.name_t.text = face.name
      // A fact that doesn't apply must be an empty string: the filter drops it, and no separator
      // is left standing beside a gap.
      const facts = [
        relation_tag(face.relation_flag),
        face.level ? `${face.level}${Lang.ji}` : '',
        server_line(face),
        tie ? relation_name(tie.qinmi) : '',
      ]
      this.facts_t.text = facts.filter(Boolean).join(' · ')
      this.line_t.text = signature(host_info?.qianming)
      this.names_b.visible = !!host_info?.old_names?.length
    })
  }

  private tell_names(): void {
    const { chushi_name, old_names } = retrv('Acty533Proxy').host_info ?? {}
    Tools.show_tip(this.names_b, { type: 'oldName', initial_name: chushi_name?.name, old_name: old_names })
  }
}
