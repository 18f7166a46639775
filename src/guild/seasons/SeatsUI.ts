import type { Point } from '#engine/display/layout'
import type { Rival } from '#pvp/state/rivals'
import { widget } from '#ui/base/view'
import { MOST_SEATS } from '../state/seasons/wars'
import skin from './SeatsUI.skin.xml'
import { UnionPVP5Render } from './UnionPVP5Render'

/** From one seat to the next. */
const STEP = 74

/** Seats for whom she has captured. */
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

  /** Where that seat is, which is brought into view if it is not there yet. */
  seat_at(place: number): Point {
    const { sco } = this
    const x = STEP * place - sco.scrollH
    if (x < 0 || x + STEP > sco.width) this.list.scrollTo(place)
    return { x: this.x + STEP * place - sco.scrollH, y: this.y }
  }
}
