import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import { hangs, type Piece, type Unit } from '../state/villa/layout'
import { get_pos } from '../state/villa/spots'
import type { Form, Layer } from './pictures'

/** A piece in her hand is lifted so far. */
const LIFTED = 27
/** What lies outside is seen through it. */
const WINDOW = 'window'

function picture_of({ x, y, width, height }: Layer): Picture {
  return Object.assign(new Picture(), { x, y, ...(width && height && { width, height }) })
}

/** A piece of furniture in the villa. Somebody who uses it is between the piece and its front. */
export class UNITUI extends Group {
  private readonly back = new Group()
  private readonly front = new Group()

  constructor(
    readonly piece: Piece,
    readonly form: Form,
  ) {
    super()
    this.name = `unit${piece.id}`
    this.touchEnabled = false
    this.touchChildren = false
    this.addChild(this.back)
    for (const layer of form.back) this.back.addChild(picture_of(layer))
    for (const layer of form.front) this.front.addChild(picture_of(layer))
  }

  /** How far it reaches upwards from where it stands. */
  get high(): number {
    return -Math.min(...this.form.back.map(({ y }) => y))
  }

  /** `hour` is that outside: "?time:night". */
  place(unit: Unit, held: boolean, hour: string): void {
    const { piece, form } = this
    const flip = !!unit.flip
    const [x, y] = get_pos(unit, hangs(piece) ? (flip ? 'left' : 'right') : undefined)
    this.x = x
    this.y = held ? y - LIFTED : y
    this.scaleX = flip ? -1 : 1
    const time = piece.form === WINDOW ? hour.split(':')[1] : undefined
    const wishes = { flip: flip && !hangs(piece), held, time }
    const draw = (group: Group, layers: readonly Layer[]) =>
      layers.forEach((layer, place) => {
        const picture = group.children[place]
        if (picture instanceof Picture) picture.source = layer.source(wishes)
      })
    draw(this.back, form.back)
    draw(this.front, form.front)
  }

  /** Puts somebody on it, or with nobody frees it. */
  seat(figure?: DisplayNode): void {
    while (this.numChildren > 1) this.removeChildAt(1)
    if (!figure) return
    const [x, y] = this.form.seat
    this.addChild(Object.assign(figure, { x, y }))
    this.addChild(this.front)
  }
}
