import { Container, Matrix, Sprite } from 'pixi.js'
import { DisplayNode } from '../display/DisplayNode'
import { paintView } from '../display/PaintPipe'
import type { Print, PrintUser } from '../pictures/PictureStore'
import type { Armature, Clip, Slot } from './armature'
import { findRole, type Role } from './cast'
import { type Posed, pose } from './pose'
import { SlotHolder } from './SlotHolder'
import { type Look, sheets } from './sheets'

const UNSEEN: Look = { joints: {}, own: {}, parts: new Map(), unit: 1 }
/** Depths of the first picture and of the first edge: all edges lie below all pictures, and children above. */
const PICTURES = -1000
const EDGES = -2000
/** What stands at a smaller scale is only growing: it is painted for its natural size. */
const GROWING = 0.1

const matrix = new Matrix()

/** The place of a slot's first picture among all that a pose draws; -1 when there is no such slot. */
function depthOf({ bones, slots }: Armature, slot: string): number {
  const index = slots.findIndex(({ name }) => name === slot)
  const copies = ({ name, bone = name }: Slot) => bones.find((each) => each.name === bone)?.copies?.length ?? 1
  return index < 0 ? -1 : slots.slice(0, index).reduce((sum, below) => sum + copies(below), 0)
}

/**
 * Something that can move, in one of its poses. It is no larger than a point: the joint on which everything hangs, which is
 * between the feet of people. Its pictures are painted when it is first drawn.
 */
export class Figure extends DisplayNode implements PrintUser {
  /** Keeps the sheet that `animations.load` has painted, at whatever size it is shown. */
  asLoaded = false
  protected readonly role: Role | null
  private print: Print | null = null
  /** The same sheet for another size, until it has arrived. */
  private next: Print | null = null
  private look = UNSEEN
  private readonly chosen: Record<string, string> = {}
  private readonly holders = new Map<string, SlotHolder>()
  /** By depth. */
  private sprites = new Map<number, Sprite>()
  private fresh = false
  private colours = 0
  private posed: { clip: Clip | null; frame: number } = { clip: null, frame: 0 }

  /** A variant is the same in other colours. */
  constructor(
    readonly source: string,
    readonly variant = '',
  ) {
    super()
    this.role = findRole(source, variant)
    this.width = 0
    this.height = 0
    this.fadeAsOne = true
  }

  /** Is it still being painted? */
  get waiting(): boolean {
    return !!(this.print?.order || this.next?.order)
  }

  /** Shows the n-th picture of a slot where its clip does not say otherwise; -1 for none. */
  choose(slot: string, index: number): void {
    const found = this.role?.armature.slots.find(({ name }) => name === slot)
    if (found) this.chosen[slot] = (found.pictures ?? [slot])[index] ?? ''
    this.redraw()
  }

  /** Puts a node into a slot instead of the pictures there, its place counted from the joint; null brings the pictures back. */
  fill(slot: string, node: DisplayNode | null): void {
    const old = this.holders.get(slot)
    if (old) this.removeChild(old)
    this.holders.delete(slot)
    const depth = this.role ? depthOf(this.role.armature, slot) : -1
    if (node && depth >= 0) {
      const holder = new SlotHolder(PICTURES + depth)
      holder.addChild(node)
      this.holders.set(slot, this.addChild(holder))
    }
    this.redraw()
  }

  /** For the store: a sheet has arrived, or cannot be had. */
  printed(): void {
    if (this.next && !this.next.order) {
      const old = this.next.texture ? this.print : this.next
      if (this.next.texture) this.print = this.next
      this.next = null
      if (old) sheets.leave(old, this)
    }
    this.look = (this.print && sheets.look(this.print)) ?? UNSEEN
    this.redraw()
  }

  /** Takes the pose of this moment. */
  protected show(clip: Clip | null, frame: number): void {
    this.posed = { clip, frame }
    this.redraw()
  }

  /** Has it painted for the size at which it is shown now. */
  protected sharpen(): void {
    const sheet = this.role?.sheet
    if (!this.view || !sheet) return
    const scale = this.asLoaded ? this.role.size : this.shownScale
    if (!this.print) {
      this.print = sheets.take(sheet, scale, this)
      if (!this.print.order) this.printed()
    } else if (!this.next && !this.print.order && !sheets.serves(this.print, scale)) {
      this.next = sheets.take(sheet, scale, this)
      if (!this.next.order) this.printed()
    }
  }

  protected override createView(): Container {
    const view = new Container({ sortableChildren: true })
    view.once('destroyed', () => this.letGo())
    this.sprites = new Map()
    this.fresh = true
    return view
  }

  protected override placeView(): void {
    super.placeView()
    if (!this.view || !this.fresh) return
    this.fresh = false
    this.sharpen()
    this.redraw()
  }

  protected override paintView(colours: number): void {
    this.colours = colours
    for (const sprite of this.sprites.values()) paintView(sprite, colours, false)
  }

  protected override showChild(child: DisplayNode): void {
    super.showChild(child)
    this.restack()
  }

  /** The view also holds the pictures, so the places of children in it are their own matter. */
  protected override restack(): void {
    for (const { view } of this.children) if (view && view.parent === this.view) this.view?.addChild(view)
  }

  protected override hitSelf(x: number, y: number): boolean {
    return !!this.view?.getLocalBounds().containsPoint(x, y)
  }

  /** Units of the stage for one of the figure. */
  private get shownScale(): number {
    let scale = 1
    for (let node = this as DisplayNode | null; node; node = node.parent)
      scale *= Math.max(Math.abs(node.scaleX), Math.abs(node.scaleY))
    return (this.role?.size ?? 1) * (scale > GROWING ? scale : 1)
  }

  private redraw(): void {
    if (!this.role || !this.view) return
    const { armature, size } = this.role
    const { joints, own } = this.look
    const { clip, frame } = this.posed
    pose(armature, clip, frame, { joints, own: { ...own, ...this.chosen } }).forEach((part, depth) => {
      const holder = this.holders.get(part.slot)
      holder?.follow(part, size)
      this.draw(EDGES + depth, holder ? '' : `${part.picture}~`, part)
      this.draw(PICTURES + depth, holder ? '' : part.picture, part)
    })
  }

  private draw(depth: number, picture: string, { matrix: [a, b, c, d, x, y], alpha, colour }: Posed): void {
    const part = this.look.parts.get(picture)
    const sprite = this.sprites.get(depth) ?? (part && this.addSprite(depth))
    if (!sprite) return
    sprite.visible = !!part && alpha > 0
    if (!part || alpha <= 0) return
    const { texture, left, top } = part
    const size = this.role?.size ?? 1
    const unit = size * this.look.unit
    sprite.texture = texture
    sprite.alpha = alpha
    sprite.tint = colour
    matrix.set(a * unit, b * unit, c * unit, d * unit, size * (a * left + c * top + x), size * (b * left + d * top + y))
    sprite.setFromMatrix(matrix)
  }

  private addSprite(depth: number): Sprite {
    const sprite = new Sprite()
    sprite.zIndex = depth
    this.sprites.set(depth, sprite)
    this.view?.addChild(sprite)
    paintView(sprite, this.colours, false)
    return sprite
  }

  private letGo(): void {
    for (const print of [this.print, this.next]) if (print) sheets.leave(print, this)
    this.print = null
    this.next = null
    this.look = UNSEEN
  }
}
