import type { Mediator, Notification } from '#core/facade/facade'

/** A mediator that is a table from notices to what they do. */
export const on_notices = (heard: Readonly<Record<string, (notice: Notification) => void>>): Mediator => ({
  listNotificationInterests: () => Object.keys(heard),
  handleNotification: (notice) => heard[notice.name]?.(notice),
})
