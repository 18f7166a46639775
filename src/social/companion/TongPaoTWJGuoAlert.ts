/*
 * Lists the foods of the last feeding, taken from yjtw_arr in the proxy. Each gets its place
 * counted from 1 and the companion's name, since a row sees only its own data.
 */
import { retrv } from '#core/facade/proxies'
import { popup } from '#ui/base/view'
import skin from './TongPaoTWJGuoAlert.skin.xml'
import { type Meal, TongPaoTWJGuoRender } from './TongPaoTWJGuoRender'

/** What the last feeding has brought. */
export class TongPaoTWJGuoAlert extends popup(skin)<{ u_name: string }> {
  static override readonly oz_support = () => ['api.IF_FOOD']

  override init_view_by_type(): void {
    this.list.renderer = TongPaoTWJGuoRender
    this.list.data = retrv('TongPaoProxy').yjtw_arr.map(
      (food, place): Meal => ({ ...food, u_name: this.adata.u_name, num: place + 1 }),
    )
  }
}
