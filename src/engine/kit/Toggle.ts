import type { NodeEvent } from '../display/NodeEvent'
import { Button } from './Button'
import { showState } from './showState'

/** A switch or a tick. Each tap of the player turns it over and tells 'change'; code does so silently. */
export class Toggle extends Button {
  private chosen = false

  get selected(): boolean {
    return this.chosen
  }

  /** Layouts show it by `{selected}` or by the state 'selected'. */
  set selected(value: boolean) {
    this.chosen = value
    showState(this, 'selected', value)
    this.refreshSkin()
  }

  override hear(event: NodeEvent, capture = false): void {
    if (event.type === 'touchTap' && !capture && this.live) {
      this.selected = !this.selected
      this.emit('change')
    }
    super.hear(event, capture)
  }
}
