import type { Cell } from '#core/tables/rows/cells'
import type { List } from '#engine/kit/List'

/**
 * Keeps what she has chosen in sight when it moves to another place of its list, as a gem does that she raises. Otherwise the
 * list stays where she has scrolled it.
 */
export class Follower {
  private id: Cell | undefined
  private place = -1

  /** Called whenever the list has been drawn. */
  follow(list: List, id: Cell | undefined, place: number): void {
    const has_moved = id === this.id && place !== this.place
    this.id = id
    this.place = place
    if (has_moved && place >= 0) list.bringIntoView(place)
  }
}
