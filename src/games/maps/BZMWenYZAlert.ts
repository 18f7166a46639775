/*
 * Lists the secret maps in use by one friend, named by to_id, and leads from each to the fight
 * against the toad.
 */
import { retrv } from '#core/facade/proxies'
import type { SecretMap } from '#core/names/messages/games'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { personal_title } from '#ui/text/personal_title'
import skin from './BZMWenYZAlert.skin.xml'

/** The secret maps of a friend: she can help to open them. */
export class BZMWenYZAlert extends popup(skin)<{ to_id: number }> {
  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { to_id } = this.adata
    const maps = retrv('CbtuProxy')
    // The id is turned into a number to match to_id. A friend who is not in the list leaves the
    // name empty.
    personal_title(this.title_t, maps.hy_data.find(({ user_id }) => Number(user_id) === to_id)?.name ?? '')
    this.board_ui.set_data(maps.maps_of(to_id), (map) => this.help(map))
  }

  /**
   * Once the deadline is reached there is nothing to shorten, so she only gets a message.
   */
  private help({ id, deadline }: SecretMap): void {
    if (deadline <= Tools.s_time) Tools.float(Lang.bzmwen210)
    else Tools.pop_view('BZMWMBaoTZAlert', { id, to_id: this.adata.to_id })
  }
}
