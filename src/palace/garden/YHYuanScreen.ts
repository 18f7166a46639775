/*
 * Shows the buildings with the ways to the shop, the hive and the wish pool, and redraws them from
 * the proxy whenever `fresh_cview` is called. That happens on opening, on a red dot notice, and
 * with the outcome of a dispatch, which may also bring up the popup for a new level.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { BUILDINGS, closed } from '../state/garden'
import type { Grown } from '../state/gardens/Garden'
import { BuildingRender } from './BuildingRender'
import skin from './YHYuanScreen.skin.xml'

/** The imperial garden: four buildings where something grows, the flower shop, the hive and the wish pool. */
export class YHYuanScreen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [
    ...['api.YHYUAN', 'api.YUHUAYUAN', 'api.FENGCHAO', 'api.FCHAO_SKILL'],
    ...[`data.${OZ_NETS.CS_YHYUAN_DATA}`, `data.${OZ_NETS.CS_FENGCHAO_INFO}`],
  ]

  override init_view(): void {
    this.building_list.renderer = BuildingRender
    const taps = [
      [this.back_ui.back_b, () => Tools.scene_change('PalaceScreen')],
      [this.shop_b, () => Tools.pop_view('YHYuanShopAlert')],
      [this.hive_b, () => Tools.scene_change('FChaoScreen')],
      [this.wish_b, () => Tools.pop_view('HeroXuyuanView')],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
    // Called without an argument here, so a red dot notice can't open the popup for a new level.
    this.oz_mediator(on_notices({ [OZ_NOTICE.XIAOHONGDIAN]: () => this.fresh_cview() }))
    this.fresh_cview()
  }

  /** After a dispatch the building may have risen. */
  override fresh_cview(grown?: Grown): void {
    // A building that the proxy doesn't know gets a closed record, which keeps the list complete
    // and in the order of `BUILDINGS`.
    const gardens = BUILDINGS.map((building) => retrv('YhyProxy').get_gardon_by_type(building) ?? closed(building))
    // The rows hold copies: what changes in the proxy is seen only after the next call.
    this.building_list.data = structuredClone(gardens)
    set_tishi(this.hive_b, Tools.get_tishi('yhy_fchao'))
    set_tishi(this.wish_b, Tools.get_tishi('yhy_xyc'))
    const [before, after] = grown?.exp ?? []
    if (grown && before && after && after.level > before.level)
      Tools.pop_view('YHYuanSJAlert', { type: grown.type, lv1: before.level, lv2: after.level })
  }
}
