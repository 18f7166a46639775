import type { Mediator, Notification } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { change } from '#core/views/changed'

interface View {
  /** It is drawn again only when it is named: by itself it would lose what she is choosing, or do more than show. */
  readonly by_name?: boolean
  fresh_cview(body?: unknown): void
  /** Takes the choice of a filter pop-up that the view opened; without one, `fresh_cview` gets it. */
  fresh_sx?(choice: unknown): void
  fresh_shaixuan?(choice: unknown): void
}

const INTERESTS = [OZ_NOTICE.FRESH_VIEW, OZ_NOTICE.SX_TIAOJIAN, OZ_NOTICE.STATE_CHANGED]

/** Refreshes the view by the notices whose type is its S_NAME. Scenes and pop-ups get one by themselves. */
export class OZSimpleMediator implements Mediator {
  private readonly name: string
  private seen = change

  constructor(readonly view: View) {
    this.name = (view.constructor as unknown as { S_NAME: string }).S_NAME
  }

  listNotificationInterests(): readonly string[] {
    return INTERESTS
  }

  handleNotification({ name, body, type }: Notification): void {
    const { view } = this
    if (name === OZ_NOTICE.STATE_CHANGED) {
      if (!view.by_name && this.seen !== change) view.fresh_cview()
      this.seen = change
      return
    }
    if (type !== this.name) return
    if (name === OZ_NOTICE.FRESH_VIEW) view.fresh_cview(body)
    else if (view.fresh_sx) view.fresh_sx(body)
    else if (view.fresh_shaixuan) view.fresh_shaixuan(body)
    else view.fresh_cview(body)
  }
}
