import type { Mediator, Notification } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'

const INTERESTS = [OZ_NOTICE.ITEM_NUM_CHANGED]

/** Tells a view that the player has another number of an item: the notice's body is the item, its type the category. */
export class NumMediator implements Mediator {
  constructor(private readonly view: { fresh_num(notice: Notification): void }) {}

  listNotificationInterests(): readonly string[] {
    return INTERESTS
  }

  handleNotification(notice: Notification): void {
    this.view.fresh_num(notice)
  }
}
