/*
 * Puts the heroes or spirits of a result in one centred row and gathers the steps of their bars.
 * Those without experience add no step.
 */
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import { BasicUI } from '#ui/base/BasicUI'
import type { Learner } from '../state/settlement'
import { HeroAwardExpRender } from './HeroAwardExpRender'
import type { Step } from './Reveal'

const GAP = 10
const FULL_ROW = 5

/** Heroes, or spirits, side by side; their bars grow together. */
export class LearnersUI extends BasicUI<readonly Learner[]> {
  static override readonly S_NAME: string = 'LearnersUI'

  private rows: HeroAwardExpRender[] = []

  override pre_init(): void {
    // Up to five keep their full size; eight are drawn at 5 / 8 = 0.625, so that they take about
    // the room of five.
    const scale = Math.min(1, FULL_ROW / this.adata.length)
    this.layout = Object.assign(new HorizontalLayout(), { gap: GAP, horizontalAlign: 'center' })
    this.rows = this.adata.map((data) =>
      Object.assign(this.addChild(new HeroAwardExpRender()), { data, scaleX: scale, scaleY: scale }),
    )
  }

  steps(): Step[] {
    return this.rows.flatMap((row) => row.show_hero_exp())
  }
}
