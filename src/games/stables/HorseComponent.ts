import { Group } from '#engine/display/Group'
import { Animation } from '#engine/motion/Animation'

type Gait = 'stand' | 'walk' | 'gallop' | 'spurt' | 'rear'

/** At so many metres a second no hoof slides. */
const AT_EASE: Partial<Record<Gait, number>> = { gallop: 286, spurt: 352 }
/** The wind has so many colours, one for each ten metres a second. */
const TENS = 10

/** A horse with its rider. Its hooves are on 0,0, and it runs to the right. */
export class HorseComponent extends Group {
  private readonly horse: Animation
  private wind: Animation | undefined

  constructor(name: string, size: number) {
    super()
    this.touchEnabled = this.touchChildren = false
    this.horse = this.addChild(Object.assign(new Animation(name), { scaleX: -size, scaleY: size }))
    this.go('stand')
  }

  go(gait: Gait, speed = 0): void {
    const { horse } = this
    if (horse.current !== gait) horse.play(gait)
    horse.timeScale = speed ? speed / (AT_EASE[gait] ?? speed) : 1
  }

  /** While it is cheered, wind and petals pass it. */
  blow(speed: number): void {
    if (!speed === !this.wind) return
    this.wind?.removeSelf()
    if (!speed) {
      this.wind = undefined
      return
    }
    const name = `h_r_${TENS * Math.floor(speed / TENS)}_speed`
    this.wind = this.addChildAt(Object.assign(new Animation(name), { scaleX: -0.74, scaleY: 0.74 }).play(), 0)
  }
}
