/** The secret realm of a guild. */
import { REALM_GIFTS } from '#guild/state/gifts/channels'
import type { Dots } from '../dots'
import { add_gifts, gifts_wait } from '../gifts'

add_gifts(REALM_GIFTS)

export const dots: Dots = {
  [REALM_GIFTS.dot]: (visit) => gifts_wait(visit, REALM_GIFTS),
}
