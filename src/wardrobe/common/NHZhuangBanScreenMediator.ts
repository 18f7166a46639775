/*
 * Passes notices on to a table of functions, whose keys also serve as the list of interests, so
 * the two cannot drift apart.
 */
import type { Mediator, Notification } from '#core/facade/facade'
import type { NoticeBodies } from '#core/names/notice-bodies'

type Reactions = { readonly [N in keyof NoticeBodies]?: (body: NoticeBodies[N]) => void }

/** Hands the wardrobe's notices to a screen. */
export class NHZhuangBanScreenMediator implements Mediator {
  constructor(private readonly reactions: Reactions) {}

  listNotificationInterests(): readonly string[] {
    return Object.keys(this.reactions)
  }

  handleNotification({ name, body }: Notification): void {
    // The function is called without its object, so a reaction must not rely on `this`.
    Reflect.get(this.reactions, name)?.(body)
  }
}
