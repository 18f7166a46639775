import { Group } from '#engine/display/Group'
import { Animation } from '#engine/motion/Animation'

/** A skip between steps is "walk_1". */
type Deed = 'sit' | 'sleep' | 'stand' | 'walk' | 'walk_1'

/** Somebody at home in the villa: she walks, stands, sits and lies. Her feet, hips or neck are on 0,0. */
export class BYRoleUI extends Group {
  private readonly figure = new Animation('nnh_bieyuan')

  constructor() {
    super()
    this.touchEnabled = false
    this.touchChildren = false
    this.addChild(this.figure)
    this.figure.on('complete', () => this.play_ani('walk'))
  }

  play_ani(deed: Deed): void {
    if (this.figure.current !== deed) this.figure.play(deed)
  }

  /** The way she looks. */
  face(left: boolean): void {
    this.figure.scaleX = left ? 1 : -1
  }
}
