import { retrv } from '#core/facade/proxies'
import type { Card } from '../common/FeiziRender'
import { PickRender } from '../common/PickRender'
import { is_child } from '../state/records'

/** Her treasure moves with her, so the card shows it. */
export class YiXiSelRender extends PickRender {
  protected override treasure(who: Card): number {
    return is_child(who) ? retrv('PalaceProxy').get_equip_bj(who.id, 2) : retrv('PalaceProxy').get_equip_bj(who.mid, 1)
  }
}
