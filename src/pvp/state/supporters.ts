import type { Supporter } from '#core/names/messages/arena'
import { OFFICES } from '#guild/state/offices'

/** Who has left the guild stands behind its members. */
const rank = ({ state, zhiwu }: Supporter): number => (state ? OFFICES.length : OFFICES.indexOf(zhiwu))

/** Who has supported most comes first; of equals the higher office. */
export const by_support = (one: Supporter, other: Supporter): number => other.num - one.num || rank(one) - rank(other)
