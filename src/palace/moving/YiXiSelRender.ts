import type { Card } from '../common/FeiziRender'
import { PickRender } from '../common/PickRender'
import { treasure_of } from '../state/busy'

/** Her treasure moves with her, so the card shows it. */
export class YiXiSelRender extends PickRender {
  protected override treasure(who: Card): number {
    return treasure_of(who)
  }
}
