import { Tools } from '#core/tools/Tools'
import type { Label } from '#engine/text/Label'
import { widget } from '#ui/base/view'
import skin from './RulesUI.skin.xml'

/** A question mark that explains the rules of a feature. */
export class RulesUI extends widget(skin) {
  /** Which rules, by their key. */
  rules = ''

  override pre_init(): void {
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: this.rules }))
  }
}

/** Puts the question mark beside the title of a window. */
export function explain_window(title: Label, rules: string): void {
  const window = title.parent?.parent
  window?.addChild(Object.assign(new RulesUI(), { rules, x: 24, y: 18 }))
}
