/*
 * Reveals furniture that she has received. The awards are brought into one form first; a click
 * closes the popup only when turn_all returns false.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { RevealAlert } from '#ui/alerts/RevealAlert'

/**
 * The amount may stand in either field: num wins, then shuliang, then 1. An id 102 with shuliang 3
 * becomes 3 of UNIT 102.
 */
interface Received {
  type?: Cell | undefined
  id?: Cell | undefined
  shuliang?: Cell | undefined
  num?: Cell | undefined
}

/** Furniture that she has received. */
export class ZNQXDBYBuyAlert extends RevealAlert<{ awards: readonly Received[] }> {
  static override readonly S_NAME = 'ZNQXDBYBuyAlert'

  override init_view_by_type(): void {
    this.title_t.text = Lang.znqby02
    this.reveal(
      this.adata.awards.map(({ type = itemtype.UNIT, id = 0, shuliang = 1, num = shuliang }) => ({ type, id, num })),
    )
  }

  override btn_click(_event: TouchEvent): void {
    if (!this.turn_all()) this.close_self()
  }
}
