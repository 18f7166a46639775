import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './TradeAvatarRender.skin.xml'

export interface MerchantData {
  merchant_id: number
  name: string
  tx: string
  chosen: boolean
  /** He does not trade with her yet, or not any more today. */
  lock: boolean
  end: boolean
}

/** A merchant of the palace, to be called to the counter. */
export class TradeAvatarRender extends row(skin)<MerchantData> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { tx, chosen, lock, end } = this.data
    this.bg_p.source = chosen ? 'slab-on_png' : 'slab_png'
    this.head_p.source = tx
    this.lock_p.visible = lock
    this.end_p.visible = end
    oz_grayfy(this.head_p, !lock)
  }
}
