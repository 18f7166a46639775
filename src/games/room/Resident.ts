import { chance } from '#core/chance'
import { type Place, path_of } from '#engine/display/depth'
import { Animation } from '#engine/motion/Animation'
import { Picture } from '#engine/pictures/Picture'
import type { Spot } from '../state/villa/map'
import { feet_at } from '../state/villa/spots'
import { BYRoleUI } from './BYRoleUI'
import type { BYUI } from './BYUI'
import type { UNITUI } from './UNITUI'

/** ms for each pixel of her way; between two strolls; and until she has gone or come. */
const PACE = 20
const REST = 2400
const FADE = 240
/** The chance that she skips on her way to the next cell. */
const SKIPS = 0.3
/** What she does on a bed. */
const LIES = 2

/** Who sits or lies thinks of something now and then: ms, and where that is seen from her seat. */
const THOUGHT = { every: 4000, stays: 1500, x: 16, y: -150 }

/** Who lives in the villa: she strolls from cell to cell, or uses a piece of furniture. */
export class Resident {
  readonly figure = new BYRoleUI()
  /** What she takes of the floor. */
  path: Place = path_of(1, 1)
  /** The piece that she uses. */
  seat: UNITUI | undefined
  /** None while nobody is at home. */
  private cell: Spot | undefined
  private timer = 0

  constructor(private readonly villa: BYUI) {}

  get is_home(): boolean {
    return !!this.cell
  }

  /** From now on she thinks of something now and then. */
  wake(): void {
    this.villa.oz_interval(this.think, this, THOUGHT.every)
  }

  arrive(cell: Spot): void {
    const { figure, villa } = this
    const [x, y] = feet_at(cell)
    this.cell = cell
    this.path = path_of(cell.x, cell.y)
    villa.stand_g.addChild(Object.assign(figure, { x, y, alpha: 0 }))
    figure.play_ani('stand')
    villa.check_index()
    villa.oz_tween(figure).to({ alpha: 1 }, FADE)
    this.rest()
  }

  /** Nobody is there until she comes again. */
  leave(): void {
    this.seat?.seat()
    this.seat = undefined
    this.cell = undefined
    this.villa.oz_remove_time(this.timer)
    this.villa.oz_remove_tween(this.figure)
    this.figure.removeSelf()
  }

  move_to(cell: Spot): void {
    this.go_then(() => this.arrive(cell))
  }

  /** On a piece that somebody can use. */
  sit_down(ui: UNITUI): void {
    this.go_then(() => {
      this.seat = ui
      ui.seat(this.figure)
      this.figure.face(true)
      this.figure.play_ani(ui.piece.interaction === LIES ? 'sleep' : 'sit')
      this.villa.oz_tween(this.figure).to({ alpha: 1 }, FADE)
    })
  }

  /** She leaves where she is, and then is there. */
  private go_then(there: () => void): void {
    this.villa.oz_remove_time(this.timer)
    this.villa.oz_remove_tween(this.figure)
    this.villa
      .oz_tween(this.figure)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        this.seat?.seat()
        this.seat = undefined
        there()
      })
  }

  private rest(): void {
    this.villa.oz_remove_time(this.timer)
    this.timer = this.villa.oz_time(this.stroll, this, REST + chance.below(REST))
  }

  private stroll(): void {
    if (!this.cell || this.seat || this.villa.is_furnishing) return
    this.walk(this.villa.map.get_steps(this.cell))
  }

  private walk([to, ...further]: Spot[]): void {
    const { cell: from, figure, villa } = this
    if (!to || !from) {
      figure.play_ani('stand')
      this.rest()
      return
    }
    const dx = to.x - from.x
    const dy = to.y - from.y
    const [x, y] = feet_at(to)
    this.cell = to
    this.path = path_of(to.x, to.y, dx, dy)
    villa.check_index()
    figure.face(dx < 0 || dy > 0)
    figure.play_ani('walk')
    const time = Math.hypot(x - figure.x, y - figure.y) * PACE
    const mood = chance.next()
    if (mood < SKIPS) this.timer = villa.oz_time(() => figure.play_ani('walk_1'), this, 2 * mood * time)
    villa
      .oz_tween(figure)
      .to({ x, y }, time)
      .call(() => this.walk(further))
  }

  private think(): void {
    const { seat, villa } = this
    const { mood_g } = villa
    const mood = chance.pick(String(seat?.piece.interaction_emoji ?? '').split('|'))
    if (!seat || !mood) return
    const [x, y] = seat.form.seat
    const bubble = Object.assign(new Picture('bubble_png'), { width: 84, height: 84, x: -18, y: -62 })
    const face = Object.assign(new Animation(`face_${mood}`), { x: 24, y: -26 }).play()
    mood_g.removeChildren()
    mood_g.addChild(bubble)
    mood_g.addChild(face)
    mood_g.x = seat.x + x * seat.scaleX + THOUGHT.x
    mood_g.y = seat.y + y + THOUGHT.y
    villa.oz_time(() => mood_g.removeChildren(), this, THOUGHT.stays)
  }
}
