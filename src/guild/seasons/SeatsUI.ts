import type { Rival } from '#pvp/state/rivals'
import { widget } from '#ui/base/view'
import { MOST_SEATS } from '../state/seasons/wars'
import skin from './SeatsUI.skin.xml'
import { UnionPVP5Render } from './UnionPVP5Render'

export class SeatsUI extends widget(skin) {
  override pre_init(): void {
    this.list.renderer = UnionPVP5Render
  }

  /** Who sits there, and how many may. */
  set_data(captives: readonly Rival[], seats: number): void {
    this.when_ready(() => {
      this.list.data = Array.from({ length: MOST_SEATS }, (_, place) => ({
        captive: captives[place],
        locked: place >= seats,
      }))
    })
  }
}
