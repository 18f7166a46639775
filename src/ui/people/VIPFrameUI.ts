import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { get_item_res } from '#core/tools/things'
import { widget } from '#ui/base/view'
import { decorate } from './decorate'
import skin from './VIPFrameUI.skin.xml'

const PLAIN = 9001

/** The frame of a player's nobility with her VIP level. */
export class VIPFrameUI extends widget(skin) {
  set_data(id: Id): void {
    this.when_ready(() =>
      decorate(this.vip_frame_p, this.vip_frame_g, get_item_res(itemtype.NOBLE_FRAME, Number(id) || PLAIN)),
    )
    this.set_viplevel()
  }

  /** Without a level the player's own. What is no number is shown as it is, and no level as nothing. */
  set_viplevel(level: Id = retrv('GameProxy').user_vip): void {
    this.when_ready(() => {
      const rank = Number(level)
      if (Number.isNaN(rank)) this.viplevel_t.text = String(level)
      else this.viplevel_t.text = rank ? `${Lang.r00001}${rank}` : ''
    })
  }
}
