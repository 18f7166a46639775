import { retrv } from '#core/facade/proxies'
import type { Award } from '#core/names/messages/fields'

/** What the server has given her last, for an answer that tells only what it was for. */
export const just_given = (): Award[] =>
  (retrv('DataProxy').last_award ?? []).map(({ type, id, shuliang }) => ({
    type: Number(type),
    id: Number(id ?? 0),
    shuliang: Number(shuliang),
  }))
