import type { Handlers } from '../define'

/** What the home screen asks at first, for a role that has not yet begun with these features. */
export const handlers: Handlers = {
  CS_YHYUAN_DATA: () => ({ data: [], full: 0, full_time: 0 }),
}
