/*
 * Lists the treasures of the table and lets one person unseal, take, swap or give back the chosen
 * one. `chosen` steers the page: a tap on a tile sets it, and `draw` derives the labels and the
 * list from it. The popups opened here learn the treasure through `tar_bjid` on the palace proxy.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { address_of } from '../state/address'
import { treasure_of } from '../state/busy'
import type { Person } from '../state/records'
import { TAKEN_BACK, treasure_row } from '../state/treasury'
import skin from './BaoJuMainAlert.skin.xml'
import { BaoJuMainRender, holder_of, treasure_tile } from './BaoJuMainRender'

/** The treasures that a consort or a grown child can carry: she is given one, or gives it back. */
export class BaoJuMainAlert extends popup(skin)<Person> {
  static override readonly oz_support = () => ['api.BAOJU', 'api.BAOJUADD', 'api.BAOJUSTAR', 'api.BAOJUTYPE']

  private chosen = 0

  override init_view_by_type(): void {
    this.paged.list.renderer = BaoJuMainRender
    this.oz_evter(this.pick_b, 'touchTap', () => this.choose())
    this.oz_evter(this.raise_b, 'touchTap', () => {
      // Set before the popup opens, which falls back on it when it is given no id. For a treasure
      // not yet owned, `yl` asks for the preview.
      retrv('PalaceProxy').tar_bjid = this.chosen
      Tools.pop_view('BaoJuQHAlert', { bjid: this.chosen, yl: !retrv('PalaceProxy').bj_info[this.chosen] })
    })
    const [first] = Object.values(retrv('PalaceProxy').bj_info)
    // The first choice is what she carries, then the first owned treasure, then the first of the
    // table, and 0 if that is empty.
    this.chosen = treasure_of(this.adata) || first?.noble || (ApiTool.getAPI('BAOJU')[0]?.id ?? 0)
    retrv('PalaceProxy').check_bj_red()
    this.draw()
  }

  override fresh_cview(change?: 'fyjc'): void {
    // Only a tile present in the list can play the effect; if the chosen one is not among the
    // children, the page is redrawn at once.
    const tile = this.paged.list.children.find(
      (each) => each instanceof BaoJuMainRender && each.data?.id === this.chosen,
    )
    // The redraw waits for the effect, so the tile keeps its old look while it plays.
    if (change === 'fyjc' && tile instanceof BaoJuMainRender) tile.show_ef(() => this.draw())
    else this.draw()
  }

  private draw(): void {
    const { chosen, adata: who } = this
    const own = retrv('PalaceProxy').bj_info[chosen]
    const carried = treasure_of(who) === chosen
    this.chosen_t.text = treasure_row(chosen)?.name ?? ''
    this.pick_b.label = !own ? Lang.jfcloth004 : carried ? Lang.scdju140 : Lang.treasure_carry
    this.raise_b.label = own ? Lang.scdju114 : Lang.treasure_preview
    // Sorted in a copy, as `sort` would reorder the table's own array. The highest quality comes
    // first.
    const all = [...ApiTool.getAPI('BAOJU')].sort((a, b) => b.quality - a.quality)
    this.paged.set_data(all.map(({ id }) => ({ ...treasure_tile(id, () => this.select(id)), chosen: id === chosen })))
  }

  private select(id: number): void {
    this.chosen = id
    this.draw()
  }

  private choose(): void {
    const { chosen: noble_id, adata: who } = this
    const pproxy = retrv('PalaceProxy')
    const own = pproxy.bj_info[noble_id]
    const { type, id: zinv_id } = address_of(who, 'treasure')
    // `BaoJuMainTipAlert` is handed only the person and reads the treasure from here, so this has
    // to come before it opens.
    pproxy.tar_bjid = noble_id
    // The order matters: she is herself a holder, so her own treasure has to be caught before the
    // check for one. Otherwise giving it back would open the question about passing it on. Only a
    // treasure that nobody holds is given at once.
    if (!own) Tools.cs_data({ t: OZ_NETS.CS_BAOJU_JCFY, noble_id })
    else if (treasure_of(who) === noble_id)
      Tools.cs_data({ t: OZ_NETS.CS_BAOJU_SC, noble_id, type: TAKEN_BACK, zinv_id: 0 })
    else if (holder_of(own)) Tools.pop_view('BaoJuMainTipAlert', who)
    else Tools.cs_data({ t: OZ_NETS.CS_BAOJU_SC, noble_id, type, zinv_id })
  }
}
