import { widget } from '#ui/base/view'
import type { PodiumEntry, PodiumLook } from './PodiumPlaceUI'
import skin from './PodiumUI.skin.xml'

export class PodiumUI extends widget(skin) {
  /** In the order of the ranking; of more than three the others are left out. */
  set_data<T extends PodiumEntry>(entries: readonly T[], look: PodiumLook<T> = {}): void {
    this.when_ready(() => {
      for (const [at, place] of [this.first, this.second, this.third].entries()) place.set_data(entries[at], look)
    })
  }
}
