/*
 * Lets the player choose one visitor for a given carriage by supplying CardPicker with wording,
 * people and refusals. Consorts are listed at once from PalaceProxy, while children are fetched
 * page by page. A confirmed choice goes to XqinProxy, and the carriage screen is then told to seat
 * it.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { CardPages } from '../common/CardListUI'
import { CardPicker, type Picking } from '../common/CardPicker'
import type { Card } from '../common/FeiziRender'
import { CHILDREN_A_PAGE, type ChildVisitor, CONSORTS } from '../state/carriages'
import type { Person } from '../state/records'
import { why_stays } from './staying'

const visits = () => retrv('XqinProxy')

/** Who rides in the carriage `idx`: a consort (`type` 1) or a child (2). */
export class SelectFZView extends CardPicker<{ type: number; idx: number }> {
  static override readonly S_NAME = 'SelectFZView'

  /**
   * Children met on the pages loaded so far, by id. The proxy's list covers one page, so a child
   * picked before paging on is found here.
   */
  private readonly children_seen = new Map<string, ChildVisitor>()

  protected picking(): Picking {
    const [title, empty] = this.adata.type === CONSORTS ? [Lang.xq053, Lang.xq018] : [Lang.xq054, Lang.xq034]
    return { title, empty, hint: Lang.visit_hint, most: 1, none: Lang.visit_pick_first }
  }

  protected people(): Person[] | CardPages {
    const pproxy = retrv('PalaceProxy')
    const proxy = visits()
    if (this.adata.type === CONSORTS)
      return pproxy.get_mn_list('xinqing').flatMap(({ id }) => pproxy.get_curr_mn(id) ?? [])
    for (const child of proxy.zinv_info) this.children_seen.set(child.id, child)
    return {
      count: Math.ceil(proxy.zinv_total / CHILDREN_A_PAGE),
      // Only the page the proxy holds has rows; any other gives undefined, and `ask` supplies the
      // request for it.
      rows: (page) => (page === proxy.zinv_page ? proxy.zinv_info : undefined),
      ask: (page_id) => {
        // Marks that the page was asked for from here; on_remove clears the mark.
        proxy.page_click = true
        return { t: OZ_NETS.CS_YXD_XQ_CJZN, page_id }
      },
    }
  }

  protected reason(who: Card): string | undefined {
    // Being prepared already comes before the other reasons to stay.
    return visits().find_mache_idx(who.id)?.prepare ? Lang.visit_ready : why_stays(who)
  }

  protected confirm(picked: Card[]): void {
    const { idx } = this.adata
    // For consorts the map holds nothing, so zinv_info is undefined.
    for (const { id } of picked) visits().fill_picks([{ id, idx, zinv_info: this.children_seen.get(id) }])
    this.close_self()
    Tools.fresh_view('select', 'XQBYuanScreen')
  }

  override on_remove(): void {
    super.on_remove()
    visits().page_click = false
  }
}
