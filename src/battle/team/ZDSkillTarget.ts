import type { Id } from '#core/battle/record'
import { Rect } from '#engine/display/Rect'
import { BasicUI } from '#ui/base/BasicUI'
import { play_effect } from '../scene/play_effect'
import type { Place } from '../state/show'

/** A finger's width beside a figure. */
const WIDTH = 170

/** Lies over the field, whose figures take no taps. While a skill waits for its target, those that it can strike stand in a ring. */
export class ZDSkillTarget extends BasicUI {
  static override readonly S_NAME: string = 'ZDSkillTarget'

  show_target(places: readonly [Id, Place][], ringed: boolean, tapped: (id: Id) => void): void {
    this.removeChildren()
    for (const [id, { x, y, height }] of places) {
      if (ringed) play_effect(this, 'zd_actor', { x, y, times: 0 })
      const area = Object.assign(new Rect(), {
        name: `target${id}`,
        alpha: 0,
        x: x - WIDTH / 2,
        y: y - height,
        width: WIDTH,
        height,
      })
      this.oz_evter(this.addChild(area), 'touchTap', () => tapped(id))
    }
  }
}
