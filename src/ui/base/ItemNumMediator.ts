import type { Mediator } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'

const INTERESTS = [OZ_NOTICE.ITEM_NUM_CHANGED, OZ_NOTICE.CURRENCY_CHANGED]

/** Has a widget show its count anew whenever the player's items or currencies change. */
export class ItemNumMediator implements Mediator {
  constructor(private readonly view: { fresh_cview(): void }) {}

  listNotificationInterests(): readonly string[] {
    return INTERESTS
  }

  handleNotification(): void {
    this.view.fresh_cview()
  }
}
