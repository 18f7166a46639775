/*
 * Shows a row with a state text, the time until `until`, and a button that is visible only when
 * the data names one. The tap handler reads `this.data` at the time of the tap, so a row given new
 * data runs the new action.
 */
import { Tools } from '#core/tools/Tools'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import type { Badge } from './FeiziRender'
import skin from './StateRender.skin.xml'

export interface StateRow extends Badge {
  button?: string
  action?: Action
}

/** How she is, for how long, and what can be done about it. */
export class StateRender extends row(skin)<StateRow> {
  override init_render(): void {
    this.oz_evter(this.act_b, 'touchTap', () => act(this.data?.action))
  }

  override oz_dataChanged(): void {
    const { text = '', until = 0, button } = this.data ?? {}
    const ticking = (seconds: number): string => `${text} ${Tools.format_second(seconds, { full: 1 })}`
    this.state_t.set_data({ until, text: ticking, over: text })
    this.act_b.visible = Boolean(button)
  }
}
