import type { Button } from '#engine/kit/Button'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import skin from './RollAlert.skin.xml'
import { type Rolled, RolledRender } from './RolledRender'

export interface Roll {
  title: string
  hint: string
  /** What stands above each side, and the side itself. */
  before: readonly [name: string, attributes: readonly Rolled[]]
  after: readonly [name: string, attributes: readonly Rolled[]]
  keep: Action
  discard: Action
}

/** A roll that she keeps or discards: nothing but her choice closes it. */
export abstract class RollAlert<P> extends popup(skin)<P> {
  protected abstract roll(): Roll

  override init_view_by_type(): void {
    const { title, hint, before, after, keep, discard } = this.roll()
    this.alert_title_t.text = title
    this.hint_t.text = hint
    this.old_list.renderer = this.new_list.renderer = RolledRender
    ;[this.old_t.text, this.old_list.data] = before
    ;[this.new_t.text, this.new_list.data] = after
    this.on_choice(this.keep_b, keep)
    this.on_choice(this.discard_b, discard)
  }

  /** The ground around it does nothing. */
  override btn_click(): void {}

  private on_choice(button: Button, action: Action): void {
    this.oz_evter(button, 'touchTap', () => {
      act(action)
      this.close_self()
    })
  }
}
