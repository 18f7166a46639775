/*
 * Turns one board of an act into two tabs, the ranking and its prizes, for subclasses that choose
 * the boards and wordings. The tiers of the board serve both: as the prizes themselves, and as the
 * source of how many places there are. Both tabs also carry the same note, put together from the
 * run of the act and the rules of entry.
 */
import { SETTLING } from '#activity/state/wishes/pools'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { BloodPlace, BloodRanking } from '#core/names/messages/festival'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { phase_end, phases_of, ranking_request } from '../state/blood/lines'
import { draws_count } from '../state/blood/prizes'
import { type Board, entry_points, POINTS, tiers_of } from '../state/bloodgoods/ranks'

/** Who leads in an activity of the blood lines, and what the places get. */
export abstract class BloodRankAlert<P extends { act_id: Id }> extends RankAlert<BloodPlace, P, BloodRanking> {
  static override readonly oz_support = () => [
    ...['BLOODRANK', 'ACTY82RANK', 'ACTY82CHENGJIU', 'JMWJTEXT', 'BLOODAWARDCOST'].map((table) => `api.${table}`),
  ]

  protected readonly title = Lang.acty7543[0]

  protected get act_id(): number {
    return Number(this.adata.act_id)
  }

  /** The ranking on that board, and its prizes. `score`: what is compared. */
  protected board_tabs(
    board: Board,
    reply: BloodRanking | undefined,
    [ranking, prizes, score]: readonly [string, string, string],
  ): RankTab<BloodPlace>[] {
    const { act_id } = this
    // The bottom of the last tier is the number of places, so the tiers must come best first;
    // without tiers it stays undefined.
    const tiers = tiers_of(act_id, board)
    const note = this.note(board, ranking)
    const { listMsg: rows, myRankData: own } = reply ?? {}
    return [
      {
        txt: ranking,
        note,
        rows,
        own,
        places: tiers.at(-1)?.bottom,
        heads: score,
        // A reply may lack the name of a server, which is then looked up by its `sid`.
        look: ({ server_name, sid }) => ({ note: server_name ?? retrv('GameProxy').get_serd_name(sid) }),
        ask: ranking_request(act_id, board),
      },
      { txt: prizes, note, tiers, rank: own?.rank },
    ]
  }

  /** When it ends and who is placed. */
  private note(board: Board, ranking: string): string {
    const { act_id } = this
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const least = entry_points(act_id, board)
    // The 0 is a mere filler: without a run the sentence with the dates is left out below.
    const end = run ? phase_end(run, board.step) : 0
    const template = run && phases_of(run) > 1 ? Lang.acty75105 : Lang.acty75106
    // One list serves both templates, so its order is fixed: phase, ranking, end, and the end with
    // `SETTLING` added.
    const times = [Lang.numword2[board.step], ranking, date_text(end), date_text(end + SETTLING)]
    const pointless = board.boss === POINTS && !draws_count(act_id) && Lang.acty7586
    // Falsy parts vanish along with their line break, so a `least` of 0 gives no line about entry.
    return [run && Tools.format(template, ...times), least && Tools.format(Lang.acty7575, least), pointless]
      .filter(Boolean)
      .join('\n')
  }
}
