import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { kind_of, look_row } from '../state/looks'
import { LostLookRender } from './LostLookRender'
import skin from './XSTXAlert.skin.xml'

interface Loss {
  /** Where the device keeps what made her stronger, what of it is gone, and what is left. */
  key: string
  darr: readonly number[]
  add_avatar: readonly number[]
}

/** ms after which it counts as read. */
const READ_AFTER = 3000

/** Things that made her stronger have ended. Closed at once, it comes again at the next login. */
export class XSTXAlert extends popup(skin)<Loss> {
  static override readonly oz_support = () => ['api.TXNAME']

  override init_view_by_type(): void {
    const { key, darr, add_avatar } = this.adata
    const rows = darr.map((id) => look_row(id))
    this.list.renderer = LostLookRender
    this.list.data = rows.filter((row) => row && kind_of(row.type) >= 0)
    for (const [place, row] of rows.entries()) if (!row || kind_of(row.type) < 0) Tools.float(String(darr[place]))
    if (this.bg_rect) this.bg_rect.touchEnabled = false
    this.oz_time(
      () => {
        if (this.bg_rect) this.bg_rect.touchEnabled = true
        void Tools.set_ls(key, add_avatar.join('|'))
      },
      this,
      READ_AFTER,
    )
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }
}
