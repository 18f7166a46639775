import { Tools } from '#core/tools/Tools'
import { WXRecharge2Render } from '../common/WXRecharge2Render'
import type { Charge } from '../common/WXRechargeRender'

/** Zijin for money; a tap shows the offer before it is paid. */
export class HeiShiLiaboRender extends WXRecharge2Render {
  protected override tapped({ id }: Charge): void {
    Tools.pop_view('HeiShiLibaoAlert', id)
  }
}
