import { Tools } from '#core/tools/Tools'
import { type Charge, WXRechargeRender } from '../common/WXRechargeRender'

/** Zijin for money; a tap shows the offer before it is paid. */
export class HeiShiLiaboRender extends WXRechargeRender {
  protected override tapped({ id }: Charge): void {
    Tools.pop_view('HeiShiLibaoAlert', id)
  }
}
