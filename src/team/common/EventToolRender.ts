/*
 * Draws one tool button of an event from its entry: the dot, the dimming and the action of a tap.
 */
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './EventToolRender.skin.xml'

export interface EventTool {
  picture: string
  label: string
  action: Action
  ts?: unknown
  /** It tells why it can't be used now. */
  dimmed?: boolean
}

export class EventToolRender extends row(skin)<EventTool> {
  override init_render(): void {
    // The action is read at the tap, so a row that gets another entry runs the new one's action.
    this.oz_evter(this.tool_b, 'touchTap', () => act(this.data?.action))
  }

  override oz_dataChanged(): void {
    set_tishi(this.tool_b, this.data?.ts)
    this.tool_b.dimmed = !!this.data?.dimmed
  }
}
