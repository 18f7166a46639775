/*
 * Presents a visitor who has come home, with portrait, name and the gifts held by DataProxy. A tap
 * closes it, except on the gifts, and its removal sends the SHOW_AWARD notice.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { portrait_of, shown_in } from '#ui/people/figures'
import { personal_title } from '#ui/text/personal_title'
import { full_name, type Person } from '../state/records'
import skin from './XqGuiLaiView.skin.xml'

/** A consort (`shenfen` 1) or a child (3) is back, and shows what she has brought. */
export class XqGuiLaiView extends popup(skin)<{ shenfen: number; feizi: Person }> {
  override fullcover = true
  override eject = 0

  override init_view_by_type(): void {
    const { shenfen, feizi } = this.adata
    this.bg.set_title(shenfen === 1 ? Lang.xq012 : Lang.xq014)
    this.bg.set_bg(shenfen === 1 ? 's801_jpg' : 's1206_jpg')
    this.figure_p.source = portrait_of(shown_in(feizi), feizi)
    personal_title(this.speaker_t, full_name(feizi))
    // Without a reward the list is simply empty.
    this.item_list.set_data(
      (retrv('DataProxy').get_xq_reward() ?? []).map(({ type, id, shuliang }) => ({ type, id, shuliang })),
    )
    // Keeps a tap on the gifts from rising to the popup's own listener, which would close it.
    this.oz_evter(this.item_list, 'touchTap', (event) => event.stop())
    this.oz_evter(this, 'touchTap', () => this.close_self())
  }

  override on_remove(): void {
    // Sent on removal and not from the tap, so it does not depend on how the popup was closed.
    Tools.notice(OZ_NOTICE.SHOW_AWARD)
  }
}
