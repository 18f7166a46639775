/*
 * Shows the things of a gift through RevealAlert and goes on at a tap. Opened without data, it
 * lists the table rows of the player's libao; with data, it prefers the draw kept by GameProxy.
 * The tap empties a stored entry, closes the view and then sends the notice.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { RevealAlert, type Reward } from '#ui/alerts/RevealAlert'

const gift = (libao: number): Reward[] =>
  (ApiTool.getAPINodes('WANBALIBAO', { libao }) ?? []).map(({ type, item_id, num }) => ({ type, id: item_id, num }))

/** A gift of the platform; opened with "wenzi", what the player has drawn. */
export class WanBaLiBaoAlert extends RevealAlert<'wenzi' | undefined> {
  static override readonly S_NAME = 'WanBaLiBaoAlert'
  static override readonly oz_support = () => ['api.WANBALIBAO']

  override init_view_by_type(): void {
    const player = retrv('GameProxy')
    const libao = Number(player.get_wanbalibao()?.libao)
    // Either missing, the argument or the award, leaves this without awards, so the table rows are
    // shown and no text is passed.
    const drawn = this.adata && player.wenzi_award
    this.reveal((drawn?.awards ?? gift(libao)) as readonly Reward[], drawn?.text)
  }

  /** A tap anywhere. */
  override btn_click(): void {
    storage.set(OZ_COMMON.SHOW_WB_GIFT, '')
    this.close_self()
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }
}
