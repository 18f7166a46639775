/*
 * Fills a popup for one treasure type, given as the popup's number: its name, text and owned
 * count, the effects of its best treasure, and a tile for each treasure of the type. A tap on a
 * tile opens BaoJuQHAlert for that treasure.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { BaoJuMainRender, treasure_tile } from './BaoJuMainRender'
import { effects } from './BaoJuQHAlert'
import skin from './CangJingGeBJAlert.skin.xml'

/** A kind of treasure in the collection hall. A tap shows one at its best. */
export class CangJingGeBJAlert extends popup(skin)<number> {
  static override readonly oz_support = () => ['api.BAOJU', 'api.BAOJUTYPE', 'api.BAOJUADD', 'api.BAOJUSTAR']

  override init_view_by_type(): void {
    const kind = ApiTool.getAPINode('BAOJUTYPE', { type: this.adata })
    // Copied before sorting, because sort works in place and would reorder the rows ApiTool handed
    // out. Highest quality comes first, so all[0] below is the best one.
    const all = [...(ApiTool.getAPINodes('BAOJU', { type: this.adata }) ?? [])].sort((a, b) => b.quality - a.quality)
    const own = all.filter(({ id }) => retrv('PalaceProxy').bj_info[id])
    this.alert_title_t.text = kind?.name ?? ''
    this.text_t.text = kind?.text ?? ''
    this.count_t.text = `${own.length}/${all.length}`
    this.effect_t.textFlow = effects(all[0]?.id ?? 0)
    this.list.renderer = BaoJuMainRender
    this.list.data = all.map(({ id }) =>
      treasure_tile(id, () => Tools.pop_view('BaoJuQHAlert', { bjid: id, yl: true })),
    )
  }
}
