import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { Group } from '#engine/display/Group'
import { BasicUI } from '#ui/base/BasicUI'
import { place_of } from '../state/places'
import { play_effect } from './play_effect'

export const RINGS = { own: 'wlm_huang', foe: 'wlm_hong' }
/** The front and the back slot of each row. */
const ROWS = [
  [1, 3],
  [4, 6],
  [2, 5],
]
/** Ms after which a formation shows itself again unasked; the enemy's comes half way between. */
const CYCLE = 12_000
/** Ticks. */
const FADE = 17

/** The rings in which a side with a formation stands, now and then. */
export class Formations extends BasicUI {
  static override readonly S_NAME: string = 'Formations'

  /** The side that is hers. */
  own: Camp = 1
  private readonly sides = new Map<Camp, Group>()
  private stage_height = 0

  override pre_init(): void {
    this.oz_fit((height) => {
      this.stage_height = height
    })
  }

  show_zhen(camp: Camp, again = camp === 1 ? CYCLE : CYCLE / 2): void {
    const side = this.sides.get(camp) ?? this.addChild(Object.assign(new Group(), { alpha: 0 }))
    this.sides.set(camp, side)
    if (!side.numChildren) for (const slots of ROWS) this.add_zhen(side, camp, slots)
    this.oz_remove_tween(side)
    this.oz_tween(side)
      .to({ alpha: 0.85 }, pace.ms(FADE))
      .wait(pace.ms(2 * FADE))
      .to({ alpha: 0 }, pace.ms(FADE))
      .call(() => side.removeChildren())
      .wait(again - pace.ms(4 * FADE))
      .call(() => this.show_zhen(camp, CYCLE))
  }

  clear(): void {
    for (const side of this.sides.values()) this.oz_remove_tween(side)
    this.sides.clear()
    this.removeChildren()
  }

  private add_zhen(side: Group, camp: Camp, slots: readonly number[]): void {
    const places = slots.map((pos_id) => place_of({ id: camp === 1 ? 1 : -1, pos_id }, this.stage_height))
    const mean = (axis: 'x' | 'y') => places.reduce((sum, place) => sum + place[axis], 0) / places.length
    play_effect(side, RINGS[camp === this.own ? 'own' : 'foe'], { x: mean('x'), y: mean('y'), scale: 2, times: 0 })
  }
}
