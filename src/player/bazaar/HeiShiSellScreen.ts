import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { FeiziRender } from '#palace/common/FeiziRender'
import { view } from '#ui/base/view'
import skin from './HeiShiSellScreen.skin.xml'
import { OfferedChildRender } from './OfferedChildRender'

/** Her children who look for a family, for zijin or for a gift. */
export class HeiShiSellScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.ZINVSKILL']

  override init_view(): void {
    this.paged.list.renderer = OfferedChildRender
    this.oz_evter(this.offer_b, 'touchTap', () => retrv('PalaceProxy').hs_weihun_zn())
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('HeiShiScreen'))
    this.fresh_cview()
  }

  /** With "add" the new offer is shown, which stands first. */
  override fresh_cview(what?: unknown): void {
    const { hs_sell_arr = [], hs_sell_arr2 } = retrv('HeiShiProxy')
    this.paged.set_data([...hs_sell_arr, ...hs_sell_arr2])
    if (what === 'add') this.paged.turn_to(1)
  }
}
