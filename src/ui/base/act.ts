import type { Request } from '#core/names/messages'
import { fronts } from '#core/tools/fronts'

/** What a button of a shared view does: it sends this request, or runs this function. */
export type Action = Request | (() => void)

export function act(action: Action | undefined): void {
  if (typeof action === 'function') action()
  else if (action) fronts.cs_data({ ...action })
}
