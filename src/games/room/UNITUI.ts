import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import { hangs, type Piece, type Unit } from '../state/villa/layout'
import { get_pos } from '../state/villa/spots'
import { type Form, piece_picture } from './pictures'

/** A piece in her hand is lifted so far. */
const LIFTED = 27
/** What lies outside is seen through it. */
const WINDOW = 'window'

/** A piece of furniture in the villa. Somebody who uses it is between the piece and its front. */
export class UNITUI extends Group {
  private readonly picture = new Picture()
  private readonly front: Picture | undefined

  constructor(
    readonly piece: Piece,
    readonly form: Form,
  ) {
    super()
    this.name = `unit${piece.id}`
    this.touchEnabled = false
    this.touchChildren = false
    this.addChild(Object.assign(this.picture, { x: form.x, y: form.y }))
    if (form.front) this.front = Object.assign(new Picture(), { x: form.x, y: form.y })
  }

  /** `hour` is that outside: "?time:night". */
  place(unit: Unit, held: boolean, hour: string): void {
    const { piece } = this
    const flip = !!unit.flip
    const [x, y] = get_pos(unit, hangs(piece) ? (flip ? 'left' : 'right') : undefined)
    this.x = x
    this.y = held ? y - LIFTED : y
    this.scaleX = flip ? -1 : 1
    const time = piece.form === WINDOW ? hour.split(':')[1] : undefined
    const wishes = { flip: flip && !hangs(piece), held, time }
    this.picture.source = piece_picture(piece, wishes)
    if (this.front) this.front.source = piece_picture(piece, wishes, '-front')
  }

  /** Puts somebody on it, or with nobody frees it. */
  seat(figure?: DisplayNode): void {
    while (this.numChildren > 1) this.removeChildAt(1)
    if (!figure) return
    const [x = 0, y = 0] = this.form.seat.split('|').map(Number)
    this.addChild(Object.assign(figure, { x, y }))
    if (this.front) this.addChild(this.front)
  }
}
