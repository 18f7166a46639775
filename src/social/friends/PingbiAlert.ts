import { retrv } from '#core/facade/proxies'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { type PlayerRow, PlayerRowRender } from '../common/PlayerRowRender'
import skin from './PingbiAlert.skin.xml'

const UNBLOCK = 2

class BlockedRender extends PlayerRowRender<{ user_id: Num }> {
  protected look({ user_id }: { user_id: Num }): PlayerRow {
    const sdata_ok = { t: OZ_NETS.CS_PINGBI, to_id: user_id, genre: UNBLOCK }
    const action = () => Tools.pop_view('AlertView', { param: Lang.lt027, notice_ok: OZ_NOTICE.CS_GET_DATA, sdata_ok })
    return { buttons: [{ label: Lang.hy060, action }] }
  }
}

/** Whom she has blocked. Somebody whom the server does not know either is shown by her number. */
export class PingbiAlert extends popup(skin) {
  override init_view_by_type(): void {
    const unknown = retrv('GameProxy').shield_arr.filter((id) => !retrv('ChatProxy').get_common_info(id)?.user_name)
    if (unknown.length) Tools.cs_data({ t: OZ_NETS.CS_USER_CHAT, other_id: unknown.join('|') })
    this.paged.list.renderer = BlockedRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const row = (user_id: Num) => ({ name: String(user_id), ...retrv('ChatProxy').get_common_info(user_id), user_id })
    this.paged.set_data(retrv('GameProxy').shield_arr.map(row))
  }
}
