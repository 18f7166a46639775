import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { BloodRanking } from '#core/names/messages/festival'
import { asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RankDoor } from '#ui/ranks/RankDoorRender'
import { RankDoorsAlert } from '#ui/ranks/RankDoorsAlert'
import { phase_of, ranking_request } from '../state/blood/lines'
import { POINTS, ranked_bosses } from '../state/bloodgoods/ranks'

/** Leads to the rankings of an activity that runs in phases, and says how she stands in this one. */
export class Acty139RankEnter extends RankDoorsAlert<{ act_id: Id }, BloodRanking> {
  static override readonly S_NAME = 'Acty139RankEnter'
  protected readonly title = Lang.acty7543[0]
  /** By board. */
  private readonly places = new Map<number, number>()

  override init_view_by_type(): void {
    super.init_view_by_type()
    const { phase: step } = this
    for (const boss of this.boards) Tools.cs_data(ranking_request(this.adata.act_id, { step, boss }))
  }

  /** The rankings of other phases, and late ones of other activities, are told to whoever is open, too. */
  protected override take({ myRankData }: BloodRanking): void {
    const { act_id, boss_id = 1, step } = asked()
    if (Number(act_id) !== Number(this.adata.act_id) || Number(step) !== this.phase) return
    this.places.set(Number(boss_id), myRankData?.point ? myRankData.rank : 0)
  }

  private get phase(): number {
    const run = retrv('Acty2Proxy').get_acty(this.adata.act_id)
    return run ? phase_of(run) : 1
  }

  protected doors(): RankDoor[] {
    const { act_id } = this.adata
    return this.boards.map((boss) => ({
      name: boss === POINTS ? Lang.acty7541[0] : Lang.acty7535[178],
      picture: boss === POINTS ? 'banner-heavens_png' : 'banner-lair_png',
      rank: this.places.get(boss),
      enter: () => Tools.pop_view('Acty139RankAlert', { act_id, by_damage: boss !== POINTS }),
    }))
  }

  private get boards(): number[] {
    return ranked_bosses(this.adata.act_id) ? [POINTS, 1] : [POINTS]
  }
}
