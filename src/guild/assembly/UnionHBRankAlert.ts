/*
 * Fills two rankings, of givers and of takers, from replies of one kind. Each tab asks with the
 * same request but reads its own list from its own reply. Both lists are brought to the same
 * shape, so that one description of a tab serves for both.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { PacketGiver } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { plain_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { own_place } from '../common/own_place'

const PLACES = 30

/** Who has put most into the assembly's red packets, and who has had most of them. */
export class UnionHBRankAlert extends RankAlert<PacketGiver, undefined, Replies['SC_ASSEMBLY_HB_RANK']> {
  static override readonly S_NAME = 'UnionHBRankAlert'
  static override readonly oz_support = () => ['api.FUNCTIONDESC']
  protected readonly title = Lang.guild_packet_ranks[2] ?? ''

  protected tabs(replies: readonly (Replies['SC_ASSEMBLY_HB_RANK'] | undefined)[]): RankTab<PacketGiver>[] {
    const ask = { t: OZ_NETS.CS_ASSEMBLY_HB_RANK, act_id: retrv('ChatProxy').assembly_id }
    // Renames `send_num` and `get_num` to `num`, the field that `score` names. A list stays
    // `undefined` while its reply has not come, which keeps it apart from an empty ranking.
    const lists = [
      replies[0]?.sendRankDatas?.map(({ send_num: num, ...giver }) => ({ ...giver, num })),
      replies[1]?.getRankDatas?.map(({ get_num: num, ...taker }) => ({ ...taker, num })),
    ]
    const rules = plain_rules('gonghui_jj_rank')
    const run = retrv('Acty2Proxy').get_acty(retrv('UnionProxy').assembly_act)
    // The end of the event is added to the rules only when the run is known.
    const note = run ? `${rules}\n${Tools.format(Lang.jz321, date_text(run.endTime))}` : rules
    // Rows with 0 are left out of the ranking, but `own_place` gets the unfiltered list, so her
    // own entry can be found even when she has nothing yet.
    return lists.map((rows, place) => ({
      txt: Lang.guild_packet_ranks[place] ?? '',
      note,
      rows: rows?.filter(({ num }) => num > 0),
      ...own_place(rows),
      places: PLACES,
      score: 'num',
      heads: Lang.guild_packet_slips,
      ask,
    }))
  }
}
