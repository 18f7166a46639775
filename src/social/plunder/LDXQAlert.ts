/*
 * Lists the raids on another player's palace with the same rows that serve for her own.
 */
import { retrv } from '#core/facade/proxies'
import type { PlunderLog } from '#core/names/messages/social'
import { popup } from '#ui/base/view'
import { LDRecordRender } from './LDRecordRender'
import skin from './LDXQAlert.skin.xml'

/** What has befallen the palace of the player whom she looks at. */
export class LDXQAlert extends popup(skin)<readonly PlunderLog[]> {
  static override readonly oz_support = () => ['api.JINJI']

  override init_view_by_type(): void {
    const victim = retrv('LueDuoProxy').get_cur_user()?.name ?? ''
    this.paged.list.renderer = LDRecordRender
    // The added victim makes LDRecordRender treat these as somebody else's raids: it offers a
    // plain raid instead of revenge and leaves out the link on the head.
    this.paged.set_data(this.adata.map((record) => ({ ...record, victim })))
    this.oz_evter(this.gc_b, 'touchTap', () => this.close_self())
  }
}
