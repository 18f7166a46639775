/*
 * Lists the players she has blocked, each with a button to release her. Names come from the chat's
 * store; for numbers it cannot name, one request is sent when the popup opens, and until a name is
 * known the row shows the number.
 */
import { retrv } from '#core/facade/proxies'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { PingbiRender } from '../common/PingbiRender'
import skin from './PingbiAlert.skin.xml'

/**
 * The `genre` that makes a CS_PINGBI request lift a block.
 */
const UNBLOCK = 2

function ask_unblock(user_id: Num): void {
  const request = { t: OZ_NETS.CS_PINGBI, to_id: user_id, genre: UNBLOCK }
  Tools.ask_first(Lang.lt027, request)
}

/** Whom she has blocked. Somebody whom the server does not know either is shown by her number. */
export class PingbiAlert extends popup(skin) {
  override init_view_by_type(): void {
    const unknown = retrv('GameProxy').shield_arr.filter((id) => !retrv('ChatProxy').get_common_info(id)?.user_name)
    // All unknown numbers go in one request, such as "4|9070"; with none, nothing is sent.
    if (unknown.length) Tools.cs_data({ t: OZ_NETS.CS_USER_CHAT, other_id: unknown.join('|') })
    this.paged.list.renderer = PingbiRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // The order of the spread matters: the number stands in as name until the chat's entry
    // replaces it, and `user_id` comes after, so the button releases exactly the number on her
    // list.
    const row = (user_id: Num) => ({
      name: String(user_id),
      ...retrv('ChatProxy').get_common_info(user_id),
      user_id,
      buttons: [{ label: Lang.hy060, action: () => ask_unblock(user_id) }],
    })
    this.paged.set_data(retrv('GameProxy').shield_arr.map(row))
  }
}
