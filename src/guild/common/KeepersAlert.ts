import { retrv } from '#core/facade/proxies'
import type { BeastKeeper } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { OFFICES, office_name } from '../state/offices'
import { own_place } from './own_place'

type Keepers = readonly BeastKeeper[]

/** Who has given most stands first, then who holds the higher office. */
const by_gift = (one: BeastKeeper, other: BeastKeeper): number =>
  other.feed_num - one.feed_num || OFFICES.indexOf(one.position) - OFFICES.indexOf(other.position)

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
      look: ({ position }) => ({ note: office_name(position) }),
      ask: { t: OZ_NETS.CS_UNIONPVP_TWLIST, act_id: this.act, is_develop: taught },
    }
  }
}
