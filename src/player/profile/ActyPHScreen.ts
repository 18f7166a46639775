import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { rank_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import skin from './ActyPHScreen.skin.xml'

/** In the order of the tabs. */
const RANKINGS: readonly number[] = [
  rank_type.power,
  rank_type.level,
  rank_type.children,
  rank_type.spirits,
  rank_type.across,
]

/** Who leads the server, and in what. */
export class ActyPHScreen extends view(skin)<Replies['SC_RANK_INFO'] | undefined> {
  override init_view(): void {
    const data = RANKINGS.map((type, place) => ({ txt: Lang.rankings[place], type }))
    this.title_bar.btitle = Lang.ranking_title
    this.tab_ui.set_list({ data }, () => Tools.cs_data({ t: OZ_NETS.CS_RANK_INFO, key_id: this.tab_ui.type }))
    this.oz_evter(this.title_bar, 'touchTap', () => Tools.scene_change('MainScreen'))
    const { rank_data } = retrv('DataProxy')
    this.tab_ui.selectedIndex = Math.max(0, RANKINGS.indexOf(Number(rank_data?.key_id)))
    this.fresh_cview(rank_data ?? this.adata)
  }

  /** Shows another ranking, from its top. */
  override fresh_cview(reply?: Replies['SC_RANK_INFO']): void {
    const place = this.tab_ui.selectedIndex
    // A tab that she has left may still be answered.
    if (!reply || RANKINGS[place] !== Number(reply.key_id)) return
    this.ranks.rewind()
    this.ranks.set_data({ rows: reply.rows, own: reply.own, heads: Lang.ranking_heads[place] })
  }
}
