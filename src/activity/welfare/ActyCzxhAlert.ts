/*
 * Shows a ranking in two tabs, the places and what they get. The board arrives as adata and is
 * replaced whole when a newer one comes, while the run and its steps are looked up in Acty2Proxy
 * by the id of the board. From set-up to removal the window keeps that id in czxh_id.
 */
import { retrv } from '#core/facade/proxies'
import type { PayBoard, PayPlace } from '#core/names/messages/activity'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { type ActyTimeItem, countdown_of, title_of } from '../state/entry'
import { last_rank, welfare_type } from '../state/welfare/steps'

/** Who has paid or spent the most in a run, and what the places get. */
export class ActyCzxhAlert extends RankAlert<PayPlace, PayBoard, PayBoard> {
  static override readonly S_NAME = 'ActyCzxhAlert'
  static override readonly oz_support = () => ['api.ACTWELFARE']

  protected get title(): string {
    return title_of(this.run)
  }

  private get run(): ActyTimeItem | undefined {
    return retrv('Acty2Proxy').acty_time?.[this.adata.id]
  }

  override init_view_by_type(): void {
    // Set before the parent builds the view, so that the id is already there for whatever the
    // parent starts. It is stored as text.
    retrv('Acty2Proxy').czxh_id = String(this.adata.id)
    super.init_view_by_type()
  }

  override fresh_cview(board?: PayBoard): void {
    // A call without a board draws the one already held again.
    if (board) this.adata = board
    super.fresh_cview()
  }

  protected override onRemoved(): void {
    super.onRemoved()
    retrv('Acty2Proxy').czxh_id = undefined
  }

  protected tabs(): RankTab<PayPlace>[] {
    const { run, adata: board } = this
    if (!run) return []
    const steps = retrv('Acty2Proxy').get_welfare_info(run.id)
    // Each tier ends at the last rank of its step. The bottom of the last tier also gives the
    // number of places: bottoms of 1, 3 and 10 give 10, so the steps must come in rising order of
    // rank.
    const tiers = steps.map((step) => ({ bottom: last_rank(step), award: step.award }))
    const head = { note: run.describe2, countdown: countdown_of(run) }
    const { ranking, awards, paid, spent } = Lang.welfare_rank
    return [
      {
        ...head,
        txt: ranking,
        rows: board.list,
        own: board.own,
        places: tiers.at(-1)?.bottom,
        heads: run.activity_type === welfare_type.paying_rank ? paid : spent,
        // The server is noted only on a row with quanfu set.
        look: ({ id, money, server, quanfu }) => ({
          rank: id,
          point: money,
          note: quanfu ? server : undefined,
          faceless: true,
        }),
      },
      { ...head, txt: awards, tiers, rank: board.own?.id },
    ]
  }
}
