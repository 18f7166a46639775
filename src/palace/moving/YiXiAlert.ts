/*
 * Lets the player choose the palace to move to, then opens YiXiSelAlert with its id and seats. A
 * tap sets `target` and redraws the rows, and the confirm button acts on that target. Seats are
 * counted by PalaceProxy, for consorts or for children according to `type`.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { CONSORTS, seats_moved } from '../state/moving'
import { PALACES } from '../state/seats'
import skin from './YiXiAlert.skin.xml'
import { type PalaceEntry, YiXiRender } from './YiXiRender'

/** To which palace consorts (1) or children (2) shall move. */
export class YiXiAlert extends popup(skin)<{ type: number }> {
  static override readonly oz_support = () => ['api.PALACEMAIN', 'api.HY_DISTRICT']

  /**
   * The entry as it was when tapped; redraws compare its id alone.
   */
  private target: PalaceEntry | undefined

  override init_view_by_type(): void {
    const type = this.adata.type === CONSORTS ? 'palace_zhuzi' : 'palace_huangchu'
    this.item_list.renderer = YiXiRender
    this.oz_evter(this.item_list, 'itemTap', this.palace_click)
    this.oz_evter(this.quere_b, 'touchTap', this.go_on)
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const pproxy = retrv('PalaceProxy')
    const { type } = this.adata
    // The present palace is left out, since nobody can move to where she already is.
    this.item_list.data = PALACES.filter((id) => id !== pproxy.palace_id).map(
      (id): PalaceEntry => ({
        ...(type === CONSORTS ? pproxy.check_hougong_num(id) : pproxy.check_hzs_num(id)),
        id,
        name: Lang[seats_moved(type).names][id],
        suo: id > pproxy.max_palace_id,
        chosen: id === this.target?.id,
      }),
    )
  }

  private palace_click({ item }: ListEvent<PalaceEntry>): void {
    if (!item) return
    // A closed palace is refused before its seats are looked at. Either refusal leaves the earlier
    // target as it was.
    if (item.suo) Tools.float(Lang.yxd23)
    else if (item.now >= item.max) Tools.float(item.name + Lang.yxd50)
    else this.target = item
    // Moves the mark to the new target; after a refusal it redraws the same choice.
    this.fresh_cview()
  }

  private go_on(): void {
    // Without a target the window stays open.
    if (!this.target) return void Tools.float(Lang.yxd24)
    const { now: curNum, max: totalNum, id: sel } = this.target
    this.close_self()
    // The seat counts go along, so the next window can work out how many may move.
    Tools.scene_change('YiXiSelAlert', { curNum, totalNum, type: this.adata.type, sel })
  }
}
