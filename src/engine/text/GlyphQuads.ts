import {
  type Batch,
  type Batcher,
  type DefaultBatchableMeshElement,
  type Matrix,
  multiplyHexColors,
  Texture,
} from 'pixi.js'
import type { GlyphPage } from './GlyphPage'
import type { Glyph } from './GlyphSet'
import type { LabelView } from './LabelView'

/** Moves corners off the border between two pixels, where rounding would widen some letters. */
const NUDGE = 1 / 64
/** Quads that may stay unused, so that changing texts need no new batches. */
const SLACK = 64
/** Quads come in fours, so that a text may grow a little. */
const inFours = (quads: number): number => (quads + 3) & ~3

let indices = new Uint32Array(0)

/** Two triangles for each quad. */
function indicesFor(quads: number): Uint32Array {
  if (indices.length < quads * 6) {
    indices = new Uint32Array(quads * 2 * 6)
    for (let i = 0, corner = 0; i < indices.length; i += 6, corner += 4)
      indices.set([corner, corner + 1, corner + 2, corner, corner + 2, corner + 3], i)
  }
  return indices
}

/** The quads of a label that share a page, a colour and a layer: one element for PixiJS's own batches. */
export class GlyphQuads implements DefaultBatchableMeshElement {
  readonly batcherName = 'default'
  readonly topology = 'triangle-list'
  readonly packAsQuad = false
  readonly indexOffset = 0
  readonly attributeOffset = 0
  positions = new Float32Array(0)
  uvs = new Float32Array(0)
  _batcher = null as unknown as Batcher
  _batch = null as unknown as Batch
  _textureId = 0
  _attributeStart = 0
  _indexStart = 0

  page: GlyphPage | null = null
  private rgb = 0
  private outline = false
  private count = 0
  /** Quads in the batches. The arrays may have room for more. */
  private batched = 0

  constructor(private readonly view: LabelView) {}

  get texture(): Texture {
    return this.page?.texture ?? Texture.EMPTY
  }

  get blendMode(): LabelView['groupBlendMode'] {
    return this.view.groupBlendMode
  }

  get transform(): Matrix {
    return this.view.groupTransform
  }

  get attributeSize(): number {
    return this.batched * 4
  }

  get indexSize(): number {
    return this.batched * 6
  }

  get indices(): Uint32Array {
    return indicesFor(this.batched)
  }

  get roundPixels(): 0 | 1 {
    return this.view.sharp ? 1 : 0
  }

  /** Where the batches look for `_roundPixels`. Emoji take the colour matrix of the view, for no vertex can carry their colours. */
  get renderable(): { _roundPixels: number } {
    return this.page?.colored ? this.view : this
  }

  get _roundPixels(): 0 | 1 {
    return this.roundPixels
  }

  /** Outlines fade faster than letters, or they would show through them. */
  get color(): number {
    const { rgb, view } = this
    const bgr = ((rgb & 255) << 16) | (rgb & 0xff00) | (rgb >> 16)
    const alpha = view.groupAlpha * (this.outline ? view.groupAlpha : 1)
    return multiplyHexColors(bgr, view.groupColor) + ((alpha * 255) << 24)
  }

  holds(page: GlyphPage, rgb: number, outline: boolean): boolean {
    return this.page === page && this.rgb === rgb && this.outline === outline
  }

  begin(page: GlyphPage, rgb: number, outline: boolean): void {
    this.page = page
    this.rgb = rgb
    this.outline = outline
    this.count = 0
  }

  /** Makes room for so many more, and ahead for the lines that follow. */
  expect(quads: number): void {
    const needed = inFours(this.count + quads) * 8
    const room = this.positions.length
    if (needed > room) this.enlarge(Math.max(needed, room * 2))
  }

  /** The pen stands at a whole device pixel; `scale` is device pixels for a unit of the label. */
  add(glyph: Glyph, penX: number, penY: number, scale: number): void {
    const i = this.count++ * 8
    const { positions, uvs } = this
    const left = (penX + glyph.left + NUDGE) / scale
    const top = (penY + glyph.top + NUDGE) / scale
    const right = left + glyph.width / scale
    const bottom = top + glyph.height / scale
    positions[i] = positions[i + 6] = left
    positions[i + 1] = positions[i + 3] = top
    positions[i + 2] = positions[i + 4] = right
    positions[i + 5] = positions[i + 7] = bottom
    uvs[i] = uvs[i + 6] = glyph.u0
    uvs[i + 1] = uvs[i + 3] = glyph.v0
    uvs[i + 2] = uvs[i + 4] = glyph.u1
    uvs[i + 5] = uvs[i + 7] = glyph.v1
  }

  /** What is left of an earlier text becomes invisible. True when the batches need another number of quads. */
  finish(): boolean {
    this.positions.fill(0, this.count * 8)
    const spare = this.batched - this.count
    if (spare >= 0 && spare <= SLACK) return false
    this.batched = Math.min(this.positions.length / 8, this.count + SLACK)
    return true
  }

  private enlarge(length: number): void {
    const { positions, uvs } = this
    this.positions = new Float32Array(length)
    this.positions.set(positions)
    this.uvs = new Float32Array(length)
    this.uvs.set(uvs)
  }
}
