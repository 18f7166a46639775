import { retrv } from '#core/facade/proxies'
import { popup } from '#ui/base/view'
import { other_things } from '../state/battlepass/pass'
import skin from './Acty85Alert.skin.xml'
import { Acty85AlertRender } from './Acty85AlertRender'

/** What is left of the stage's height beside the list. */
const AROUND = 320

/** What else the pass gives, and what each thing is for. */
export class Acty85Alert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.POLICYADVANCE']

  override init_view_by_type(): void {
    this.sco.maxHeight = this.height - AROUND
    this.list.renderer = Acty85AlertRender
    this.list.data = other_things(retrv('Acty85Proxy').run)
  }
}
