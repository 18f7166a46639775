import { type Container, NineSliceSprite, Sprite, Texture } from 'pixi.js'
import { clock } from '../clock'
import { DisplayNode } from '../display/DisplayNode'
import { cover, tile } from './cut'
import type { Entry, Grid } from './manifest'
import type { Print, PrintUser } from './PictureStore'
import { resources } from './resources'

/**
 * How a picture fills a box of other proportions: stretched, cut at its edges, cut at its foot alone as half figures are, or
 * whole: in its own proportions, grid or not, standing on the middle of the box's foot. A floor stands there as well, but is
 * always as wide as the box, and cut above where that is too low.
 */
type Fit = 'fill' | 'cover' | 'bust' | 'whole' | 'floor'

/** Of what is cut away above and below, the share above. */
const ABOVE: { [fit in Fit]?: number } = { cover: 0.5, bust: 0, floor: 1 }

/** A picture whose size changes is painted anew once it has stood still for this many ms. */
const CALM = 200

/**
 * Shows a picture by its key, its web address or its texture. The natural size of a key is known at once; the picture itself
 * is painted or loaded when the node is first drawn, and then the node tells 'loaded'. What does not exist stays empty.
 */
export class Picture extends DisplayNode implements PrintUser {
  private _source: string | Texture | null = null
  private _scale9Grid: Grid | null = null
  private _fit: Fit = 'fill'
  private print: Print | null = null
  /** The same picture for another size, until it has arrived. */
  private next: Print | null = null
  /** Made of the shown texture for this box. */
  private cut: Texture | null = null
  private timer = 0

  constructor(source: string | Texture | null = null) {
    super()
    this._source = source
  }

  /** Reads back exactly as set. Empty clears the picture. */
  get source(): string | Texture | null {
    return this._source
  }

  set source(value: string | Texture | null) {
    if (value === this._source) return
    this.letGo()
    this._source = value
    this.invalidateSize()
    this.refresh()
  }

  /** The part that stretches while the borders keep their size. Unset, the picture's own grid counts, if it has one. */
  get scale9Grid(): Grid | null {
    return this._scale9Grid
  }

  set scale9Grid(value: Grid | null) {
    this._scale9Grid = value
    this.refresh()
  }

  get fit(): Fit {
    return this._fit
  }

  set fit(value: Fit) {
    this._fit = value
    this.refresh()
  }

  /** What is shown; null while it is on its way. */
  get texture(): Texture | null {
    if (this.print) return this.print.texture
    return this._source instanceof Texture ? this._source : null
  }

  override get maskTexture(): Texture | null {
    return this.texture
  }

  override measure(): void {
    const size = this._source instanceof Texture ? this._source : this.entry
    this.measuredWidth = size?.width ?? 0
    this.measuredHeight = size?.height ?? 0
  }

  /** For the store: a print has arrived, or cannot be had. */
  printed(): void {
    if (this.next && !this.next.order) {
      const old = this.next.texture ? this.print : this.next
      if (this.next.texture) this.print = this.next
      this.next = null
      if (old) resources.leave(old, this)
    }
    if (!this.texture) return
    this.invalidateSize()
    this.refresh()
    this.emit('loaded')
  }

  protected override createView(): Container {
    const view = this.grid ? new NineSliceSprite({ texture: Texture.EMPTY }) : new Sprite()
    view.once('destroyed', () => this.letGo())
    return view
  }

  protected override placeView(): void {
    const { view, boxWidth, boxHeight } = this
    const visible = boxWidth > 0 && boxHeight > 0
    // a picture of the web takes no room until it is there
    if (view && (visible || this.entry?.width === 0)) this.request()
    const texture = (visible && this.texture) || Texture.EMPTY
    if (view instanceof NineSliceSprite) this.stretch(view, texture)
    else if (view instanceof Sprite) this.lay(view, texture)
    super.placeView()
  }

  protected override hitSelf(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.boxWidth && y < this.boxHeight
  }

  private get entry(): Entry | null {
    return typeof this._source === 'string' ? resources.find(this._source) : null
  }

  private get grid(): Grid | null {
    if (this._fit === 'whole' || this._fit === 'floor') return null
    return this._scale9Grid ?? this.entry?.grid ?? null
  }

  private refresh(): void {
    if (!this.view) return
    if (this.view instanceof NineSliceSprite === !!this.grid) this.placeView()
    else this.renewView()
  }

  private stretch(view: NineSliceSprite, texture: Texture): void {
    const [x, y, width, height] = this.grid ?? [0, 0, texture.width, texture.height]
    view.texture = texture
    view.leftWidth = x
    view.topHeight = y
    view.rightWidth = Math.max(0, texture.width - x - width)
    view.bottomHeight = Math.max(0, texture.height - y - height)
    view.width = this.boxWidth
    view.height = this.boxHeight
    this.viewUnitX = 1
    this.viewUnitY = 1
  }

  private lay(view: Sprite, whole: Texture): void {
    const texture = this.cutOut(whole)
    view.texture = texture
    const [width, height] = this.shownSize
    this.viewUnitX = width / texture.width
    this.viewUnitY = height / texture.height
    if (width && height) view.anchor.set((1 - this.boxWidth / width) / 2, 1 - this.boxHeight / height)
  }

  /** How much of the box the picture takes. */
  private get shownSize(): [width: number, height: number] {
    const { boxWidth, boxHeight } = this
    const natural = this._source instanceof Texture ? this._source : this.entry
    if (!natural?.width) return [boxWidth, boxHeight]
    if (this._fit === 'floor') return [boxWidth, Math.min(boxHeight, (natural.height * boxWidth) / natural.width)]
    if (this._fit !== 'whole') return [boxWidth, boxHeight]
    const scale = Math.min(boxWidth / natural.width, boxHeight / natural.height)
    return [natural.width * scale, natural.height * scale]
  }

  private cutOut(texture: Texture): Texture {
    const { cut } = this
    const [width, height] = this.shownSize
    const tiling = this.entry?.tiling
    const above = ABOVE[this._fit]
    if (texture === Texture.EMPTY || !(tiling || above !== undefined)) return texture
    if (cut?.source === texture.source && cut.width === width && cut.height === height) return cut
    this.cut = tiling ? tile(texture, tiling, width, height) : cover(texture, width, height, above)
    cut?.destroy()
    return this.cut
  }

  /** Asks for a print that is sharp at the size shown. */
  private request(): void {
    const key = this._source
    if (!key) return
    if (key instanceof Texture) {
      this.print ??= resources.takeBack(key, this)
      return
    }
    const scale = this.shownScale
    if (!this.print) {
      this.print = resources.take(key, scale, this)
      if (this.print?.texture) this.timer = clock.after(0, this.tellLoaded, this)
    } else if (!this.timer && !this.next && !this.print.order && !resources.serves(this.print, scale)) {
      this.timer = clock.after(CALM, () => this.resharpen(key, scale))
    }
  }

  private tellLoaded(): void {
    this.timer = 0
    this.emit('loaded')
  }

  private resharpen(key: string, scale: number): void {
    this.timer = 0
    if (scale === this.shownScale) this.next = resources.take(key, scale, this)
    else this.request()
    if (this.next?.texture) this.printed()
  }

  /** How much larger than natural the picture is shown. What stretches or repeats keeps its natural size. */
  private get shownScale(): number {
    const entry = this.entry
    if (!entry?.width || entry.tiling || this.grid) return 1
    const [width, height] = this.shownSize
    const across = (width * Math.abs(this.scaleX)) / entry.width
    const down = (height * Math.abs(this.scaleY)) / entry.height
    return Math.max(across, down)
  }

  private letGo(): void {
    clock.cancel(this.timer)
    this.timer = 0
    for (const print of [this.print, this.next]) if (print) resources.leave(print, this)
    this.print = null
    this.next = null
    this.cut?.destroy()
    this.cut = null
  }
}
