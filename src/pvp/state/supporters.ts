import type { Supporter } from '#core/names/messages/arena'
import { office_rank } from '#guild/state/offices'

/** Who has supported most comes first; of equals the higher office. */
export const by_support = (one: Supporter, other: Supporter): number =>
  other.num - one.num || office_rank(one.zhiwu, one.state) - office_rank(other.zhiwu, other.state)
