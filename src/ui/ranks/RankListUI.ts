import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { widget } from '#ui/base/view'
import { MsjPhRender } from '#ui/cells/MsjPhRender'
import { own_row, place_rows, type Ranking, type Tier, tier_rows } from './places'
import { RankAwardRender } from './RankAwardRender'
import skin from './RankListUI.skin.xml'

const GAP = 10

/** A ranking, or what its places get. Its layout gives it its size; it keeps its scroll position. */
export class RankListUI extends widget(skin) {
  /** While there are no `rows` yet it does not say that there is nobody. */
  set_data<T extends object>(ranking: Ranking<T>, renderer = MsjPhRender): void {
    this.when_ready(() => {
      const usual = ranking.guilds ? Lang.rank_heads.with(1, Lang.jz230) : Lang.rank_heads
      const { heads = usual } = ranking
      const [place = '', who = '', score = ''] = typeof heads === 'string' ? usual.with(2, heads) : heads
      this.place_t.text = place
      this.who_t.text = who
      this.score_t.text = score
      this.fill('', renderer, ranking.rows && place_rows(ranking))
      this.show_own(own_row(ranking))
    })
  }

  /** The tier of her `rank` is marked. */
  set_tiers(tiers: readonly Tier[], rank?: Cell): void {
    this.when_ready(() => {
      this.fill('tiers', RankAwardRender, tier_rows(tiers, rank))
      this.show_own(undefined)
    })
  }

  /** For another tab. */
  rewind(): void {
    this.when_ready(() => this.list.rewind())
  }

  private fill(state: string, renderer: typeof this.list.renderer, rows: readonly object[] | undefined): void {
    this.currentState = state
    if (this.list.renderer !== renderer) {
      this.list.data = []
      this.list.renderer = renderer
    }
    this.list.data = rows ?? []
    this.none_g.visible = rows?.length === 0
  }

  private show_own(row: MsjPhRender['data']): void {
    this.own_g.visible = !!row
    this.own.data = row
    this.rows_g.bottom = row ? this.own_g.height + GAP : 0
  }
}
