/*
 * Shows a paged list of friend entries without buttons, for the child whose zinv_id came with the
 * opening reply. That reply already carries a page, so it is stored before the list is drawn, and
 * further pages are asked for through the request built in `friends`.
 */
import type { Replies } from '#core/names/messages'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { FriendItemRender } from '#social/common/FriendItemRender'
import { Pages } from '#social/state/pages'
import { FriendListAlert } from './FriendListAlert'

class AcquaintanceRender extends FriendItemRender {
  protected override offers() {
    return {}
  }
}

/** The palaces that a married child keeps up with. */
export class HzsHyzjView extends FriendListAlert<Replies['SC_HZS_HYZJ'] & { page: number }> {
  static override readonly S_NAME = 'HzsHyzjView'

  /**
   * adata is read when a page is requested, not when the field is set up.
   */
  private readonly friends = new Pages<FriendEntry>((page) => ({
    t: OZ_NETS.CS_HZS_HYZJ,
    page,
    zinv_id: this.adata.zinv_id,
  }))

  override init_view_by_type(): void {
    this.dress(Lang.tylihuihdbtn2[1], Lang.hzs71)
    this.paged.list.renderer = AcquaintanceRender
    this.fresh_cview()
  }

  /**
   * Without an argument this takes the data the view was opened with.
   */
  override fresh_cview({ page, data, tot } = this.adata): void {
    this.friends.store(page, data, tot)
    this.paged.set_data(this.friends)
  }
}
