import { retrv } from '#core/facade/proxies'
import type { BeastKeeper } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { office_name, office_rank } from '../state/offices'
import { own_place } from './own_place'

type Keepers = readonly BeastKeeper[]

/** Who has given most stands first, then who holds the higher office. */
const by_gift = (one: BeastKeeper, other: BeastKeeper): number =>
  other.feed_num - one.feed_num || office_rank(one.position, one.state) - office_rank(other.position, other.state)

/** Who raises what the guild has for its battles. */
export abstract class KeepersAlert extends RankAlert<BeastKeeper, undefined, Keepers> {
  protected readonly act = retrv('UnionProxy').pvp_act_id

  /** `taught`: who has taught it, in place of who has fed it. */
  protected keepers(txt: string, keepers: Keepers | undefined, taught = 0): RankTab<BeastKeeper> {
    const rows = keepers?.toSorted(by_gift)
    return {
      txt,
      rows,
      ...own_place(rows),
      score: 'feed_num',
      heads: Lang.war_exp,
      look: ({ position, state }) => ({ note: state ? Lang.mjsf27 : office_name(position) }),
      ask: { t: OZ_NETS.CS_UNIONPVP_TWLIST, act_id: this.act, is_develop: taught },
    }
  }
}
