import { popup } from '#ui/base/view'
import { type Door, DoorRender } from './DoorRender'
import skin from './DoorsAlert.skin.xml'

/** What a tall door takes, with the gap below it. */
export const TALL = 314

/**
 * Leads to several places. A subclass gives its title and doors; each FRESH_VIEW asks for them again.
 * A few doors are tall where they have the room.
 */
export abstract class DoorsAlert extends popup(skin) {
  protected abstract readonly title: string

  protected abstract doors(): readonly Door[]

  override init_view_by_type(): void {
    this.title_t.text = this.title
    this.list.renderer = DoorRender
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const doors = this.doors()
    const tall = doors.length * TALL <= this.doors_s.height
    this.list.data = doors.map((door) => ({ ...door, tall }))
  }
}
