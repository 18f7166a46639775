/*
 * Reveals a piece just bought and lets her choose between placing it now or later. Later closes
 * this popup only; now closes the shop too and sends the notice on which BYScreen puts the piece
 * into her hand.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { RevealAlert } from '#ui/alerts/RevealAlert'
import { furniture } from '../state/villa/layout'

/** A piece that she has just bought, which can have its place at once. */
export class FurnitureBuyAlert extends RevealAlert<{ id: number; num: number }> {
  static override readonly S_NAME = 'FurnitureBuyAlert'

  override init_view_by_type(): void {
    const { id, num } = this.adata
    const [later, now] = Lang.furshop08
    this.exit_b.present = true
    this.exit_b.label = later
    this.ok_b.label = now
    this.reveal([{ ...furniture(id, num), is_xy: true }])
  }

  override btn_click({ currentTarget }: TouchEvent): void {
    // While litter lies in the villa nothing is placed: she gets a message, and the popup stays
    // open so that she can still choose later.
    if (currentTarget === this.ok_b && retrv('BieYuanProxy').by_data?.rubbish) {
      Tools.float(Lang.byrubbish04)
      return
    }
    this.close_self()
    if (currentTarget !== this.ok_b) return
    Tools.close_pop('FurnitureShopAlert')
    Tools.notice(OZ_NOTICE.IMMEDIATE_SET, { id: this.adata.id })
  }
}
