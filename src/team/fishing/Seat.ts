import { Group } from '#engine/display/Group'
import { Animation } from '#engine/motion/Animation'
import { tween } from '#engine/motion/tween'
import { Picture } from '#engine/pictures/Picture'

/** How far the boat leans with what she does, and how fast: paper turns, nothing bounces. */
const LEANS = {
  cast: [5, 260, -6, 170, 0, 400],
  wait: [0, 300],
  bite: [-4, 160],
  pull: [7, 460, 0, 500],
}

/** What would hang below the boat. */
const BELOW = ['skirt', 'charm', 'cloak', 'hair']

/** A boat with somebody in it. Its water line is y 0, its middle x 0. */
export class Seat extends Group {
  /** Told are 'splash' of the cast and 'landed' of the pull. */
  readonly rod: Animation
  private readonly boat = new Group()

  /** `look` is that of her clothes; without one the boat waits for a guest. */
  constructor(place: number, look = '', rod = 1) {
    super()
    const hull = look ? place : 0
    this.rod = Object.assign(new Animation(rod > 1 ? `diaoyu_ani${rod}` : 'diaoyu_ani'), { x: -71, y: -103 })
    this.addChild(Object.assign(new Picture('boat-shadow_png'), { x: -200, y: -16 }))
    this.addChild(this.boat)
    this.boat.addChild(Object.assign(new Picture(`boat-${hull}-behind_png`), { x: -200, y: -250 }))
    if (look) {
      const person = Object.assign(new Animation(`role1001?${look}|pose:ready|prop:tackle`), { y: 107 })
      for (const slot of BELOW) person.choose(slot, -1)
      this.boat.addChild(this.rod)
      this.boat.addChild(person).hold('idle')
    }
    this.boat.addChild(Object.assign(new Picture(`boat-${hull}_png`), { x: -200, y: -250 }))
  }

  play(clip: keyof typeof LEANS): void {
    this.rod.play(clip)
    const lean = tween(this.boat)
    for (let i = 0; i < LEANS[clip].length; i += 2) lean.to({ rotation: LEANS[clip][i] }, LEANS[clip][i + 1], 'both')
  }

  /** Hangs what is caught on the line, by its mouth. */
  hook(fish: string): void {
    this.rod.fill('catch', Object.assign(new Picture(fish), { x: -14, y: -128, width: 220, height: 220 }))
  }
}
