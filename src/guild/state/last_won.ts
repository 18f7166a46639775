import { retrv } from '#core/facade/proxies'
import type { Award } from '#core/names/messages/fields'

/** What came with the answer that is being handed out: it does not repeat it. */
export const last_won = (): Award[] =>
  (retrv('DataProxy').last_award ?? []).map(({ type, id, shuliang }) => ({
    type: Number(type),
    id: Number(id),
    shuliang: Number(shuliang),
  }))
