import type { Point } from '#engine/display/layout'
import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import { PIECES } from '../state/jigsaw/rules'
import skin from './JigsawUI.skin.xml'

const COLUMNS = 3
const SIDE = 208
/** Around a piece, for its knobs. */
const ROOM = 48
export const PIECE = SIDE + 2 * ROOM
/** How a piece flies to its place, in ms. */
const LIFT = 80
const FLIGHT = 320
const DROP = 80
const TILT = -9
const HIGHER = 1.08
/** The cuts fade when the last piece is in. */
const FADE = 240

/** The corner of a piece's picture, by its place from 0. */
const corner_of = (place: number): Point => ({
  x: (place % COLUMNS) * SIDE - ROOM,
  y: Math.floor(place / COLUMNS) * SIDE - ROOM,
})

interface ShownJigsaw {
  picture: number
  /** Places that are filled, from 0. */
  filled: readonly number[]
  /** She taps a bare place. */
  tap?: (place: number) => void
}

export class JigsawUI extends widget(skin) {
  private shown: ShownJigsaw = { picture: 0, filled: [] }

  set_data(shown: ShownJigsaw): void {
    this.when_ready(() => {
      const { picture, filled } = shown
      const same = this.shown.picture === picture && String(this.shown.filled) === String(filled)
      this.shown = shown
      if (same) return
      this.picture_p.source = `jigsaw-${picture}_png`
      this.cuts_p.alpha = filled.length < PIECES ? 1 : 0
      this.gaps_g.removeChildren()
      for (let place = 0; place < PIECES; place++) if (!filled.includes(place)) this.gaps_g.addChild(this.gap(place))
    })
  }

  private gap(place: number): Picture {
    const gap = Object.assign(new Picture(`jigsaw-gap-${place + 1}_png`), { name: `gap${place + 1}` })
    Object.assign(gap, { ...corner_of(place), width: PIECE, height: PIECE })
    this.oz_evter(gap, 'touchTap', () => this.shown.tap?.(place))
    return gap
  }

  /** A piece comes from somewhere on the stage, and drops into its place. */
  place_piece(picture: number, place: number, from: Point, then: () => void): void {
    const start = this.flight_g.toLocal(from.x, from.y)
    const { x, y } = corner_of(place)
    const half = PIECE / 2
    const at = (point: Point, source: string) =>
      Object.assign(new Picture(source), {
        ...point,
        width: PIECE,
        height: PIECE,
        anchorX: half,
        anchorY: half,
        scaleX: 0.6,
        scaleY: 0.6,
      })
    const shade = at(start, `jigsaw-cast-${place + 1}_png`)
    const piece = at(start, `jigsaw-${picture}-${place + 1}_png`)
    this.flight_g.addChild(shade)
    this.flight_g.addChild(piece)
    const goal = { x: x + half, y: y + half }
    this.oz_tween(shade)
      .wait(LIFT)
      .to({ x: goal.x + 10, y: goal.y + 16, scaleX: 1, scaleY: 1 }, FLIGHT, 'both')
      .call(() => shade.removeSelf())
    this.oz_tween(piece)
      .to({ scaleX: 0.66, scaleY: 0.66 }, LIFT, 'out')
      .to({ ...goal, rotation: TILT, scaleX: HIGHER, scaleY: HIGHER }, FLIGHT, 'both')
      .to({ rotation: 0, scaleX: 1, scaleY: 1 }, DROP, 'in')
      .call(() => {
        piece.removeSelf()
        then()
      })
  }

  /** The last piece is in. */
  heal(): void {
    this.oz_tween(this.cuts_p).to({ alpha: 0 }, FADE)
  }
}
