/*
 * Ranks the guild's members by what they have done in the contest. The answer to `ask` comes back
 * to `tabs`, which sorts it, adds her own row below and writes office and seals beside each name.
 * Equal points are parted by seals, then office, then the lower user id, so the order is the same
 * each time.
 */
import type { ContestMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_place } from '../common/own_place'
import { OFFICES, office_name } from '../state/offices'
import { guild_war } from '../state/seasons/wars'

type Members = readonly ContestMember[]

/** By points, then by seals; who has none stands by her office. */
const by_points = (one: ContestMember, other: ContestMember): number =>
  other.num - one.num ||
  other.yinzhao_num - one.yinzhao_num ||
  OFFICES.indexOf(one.zhiwu) - OFFICES.indexOf(other.zhiwu) ||
  one.user_id - other.user_id

/** What each member has done in the contest. */
export class UnionJingJiXqAlert extends RankAlert<ContestMember, undefined, Members> {
  static override readonly S_NAME = 'UnionJingJiXqAlert'
  protected readonly title = Lang.unionjj20

  protected tabs([members]: readonly (Members | undefined)[]): RankTab<ContestMember>[] {
    // Sorts a copy and leaves the received list as it was. Before the answer is there, `rows`
    // stays undefined, and `own_place` then gives no own row either.
    const rows = members?.toSorted(by_points)
    return [
      {
        rows,
        ...own_place(rows),
        score: 'num',
        look: ({ zhiwu, yinzhao_num }) => ({ note: `${office_name(zhiwu)} · ${Lang.unionjj08}${yinzhao_num}` }),
        ask: { t: OZ_NETS.CS_UNIONJJ_XQ, act_id: guild_war.jzjj },
      },
    ]
  }
}
