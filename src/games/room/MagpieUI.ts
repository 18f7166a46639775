import { retrv } from '#core/facade/proxies'
import type { Award } from '#core/names/messages/fields'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { cap_of, gift_caps } from '../state/villa/rules'
import skin from './MagpieUI.skin.xml'

/** ms in which it leaves. */
export const FLIGHT = 700

/** It waits over the roof with one kind of gift, and leaves when she has taken it. */
export class MagpieUI extends widget(skin)<Award> {
  override pre_init(): void {
    this.show(this.adata)
    // It glides on the spot.
    this.oz_tween(this, { loop: true })
      .to({ y: this.y - 10 }, 1400, 'both')
      .to({ y: this.y }, 1400, 'both')
  }

  show(gift: Award): void {
    this.adata = gift
    this.when_ready(() => {
      const cap = cap_of(gift_caps(retrv('GameProxy').user_vip), gift)
      this.thing_p.source = Tools.get_item_res(gift.type, gift.id)
      this.num_t.text = amount_text(Math.min(gift.shuliang, cap))
      set_tishi(this, gift.shuliang >= cap)
    })
  }

  fly(): void {
    this.touchEnabled = this.touchChildren = false
    this.oz_remove_tween(this)
    this.oz_tween(this)
      .to({ x: this.x + 300, y: this.y - 200, alpha: 0 }, FLIGHT, 'in')
      .call(this.remove_self, this)
  }
}
