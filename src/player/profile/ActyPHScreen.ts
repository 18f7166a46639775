/*
 * Shows a hall of fame on the first tab and the rankings on the others. The hall is drawn at once
 * from `UnionProxy`, while choosing a ranking only sends a request, and its rows appear when
 * `fresh_cview` is handed the reply. The selected tab decides which group is visible and which
 * reply is accepted.
 */
import { with_profile } from '#activity/common/with_profile'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { rank_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BEST_OF_SERVER } from '#guild/state/contest/rules'
import { view } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import skin from './ActyPHScreen.skin.xml'

/** In the order of the tabs. */
const RANKINGS: readonly number[] = [
  rank_type.power,
  rank_type.level,
  rank_type.children,
  rank_type.spirits,
  rank_type.across,
]
/** The tab before them. */
const HALL = 0

/** Who leads the server, and in what. Opened with a ranking, or with the hall of fame. */
export class ActyPHScreen extends view(skin)<Replies['SC_RANK_INFO'] | 'hall' | undefined> {
  static override readonly music = 'music2'
  static override readonly oz_support = () => Avatar.NEEDS

  override init_view(): void {
    const rankings = RANKINGS.map((type, place) => ({ txt: Lang.rankings[place], type }))
    this.title_bar.btitle = Lang.ranking_title
    this.fame.bg_p.source = 'scene-arena_jpg?time:dusk'
    this.tab_ui.set_list({ data: [{ txt: Lang.ranking_hall, type: HALL }, ...rankings], width: 104 }, () => this.turn())
    this.oz_evter(this.title_bar, 'touchTap', () => Tools.scene_change('MainScreen'))
    // The ranking that `DataProxy` holds goes before the one handed in; `hall` passes over both.
    const ranking = this.adata === 'hall' ? undefined : (retrv('DataProxy').rank_data ?? this.adata)
    // `indexOf` gives -1 without a known ranking, and 1 - 1 = 0 is the hall's tab. The first
    // ranking gives 1 + 0 = 1.
    this.tab_ui.selectedIndex = 1 + RANKINGS.indexOf(Number(ranking?.key_id))
    this.fresh_cview(ranking)
  }

  /** Shows another ranking, from its top. */
  override fresh_cview(reply?: Replies['SC_RANK_INFO']): void {
    const type = Number(this.tab_ui.type)
    this.hall_g.visible = type === HALL
    this.ranks_g.visible = type !== HALL
    if (type === HALL) this.draw_hall()
    // A tab that she has left may still be answered.
    if (!reply || type !== reply.key_id) return
    this.ranks.rewind()
    // The heads are found by place, so `Lang.ranking_heads` has to keep the order of `RANKINGS`,
    // as `Lang.rankings` does for the tabs.
    this.ranks.set_data({ rows: reply.rows, own: reply.own, heads: Lang.ranking_heads[RANKINGS.indexOf(type)] })
  }

  private turn(): void {
    const key_id = Number(this.tab_ui.type)
    if (key_id === HALL) this.fresh_cview()
    else Tools.cs_data({ t: OZ_NETS.CS_RANK_INFO, key_id })
  }

  private draw_hall(): void {
    const hall = retrv('UnionProxy').fame_of(BEST_OF_SERVER)
    this.fame.set_data({ ...hall, entries: hall.entries.map(with_profile) })
  }
}
