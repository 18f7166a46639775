/*
 * Offers three rules for joining as buttons and sends the tapped one to the server. The
 * highlighted row shows the rule held by UnionProxy.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { join_rule } from '../state/joining'
import skin from './UnionJoinKindAlert.skin.xml'

/** The leader says how others join. The answer closes it. */
export class UnionJoinKindAlert extends popup(skin) {
  override init_view_by_type(): void {
    const choices = [
      [join_rule.by_application, this.apply_b, this.apply_p],
      [join_rule.at_once, this.open_b, this.open_p],
      [join_rule.closed, this.closed_b, this.closed_p],
    ] as const
    for (const [rule, button, face] of choices) {
      // Set once on opening: a tap does not move the highlight, it only sends the request.
      face.source = rule === retrv('UnionProxy').union_kind ? 'row-on_png' : 'row_png'
      this.oz_evter(button, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_UNION_KIND, kind: rule }))
    }
  }
}
