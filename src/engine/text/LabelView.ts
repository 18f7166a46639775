import { ViewContainer } from 'pixi.js'
import { recolor } from '../display/colorMatrix'
import type { GlyphPage } from './GlyphPage'
import { GlyphQuads } from './GlyphQuads'
import type { Glyph } from './GlyphSet'
import { glyphs } from './glyphs'
import type { Label } from './Label'
import type { Line, Piece, TextLayout } from './layout'

/** Glyphs are drawn for no other scales than these, however groups are scaled. */
const LEAST_SCALE = 0.5
const MOST_SCALE = 3
/** Share of the size that slanted or tall characters may stand out of their line. */
const OVERHANG = 0.3

/** The drawn side of a label: one object without children, whose quads stand in the same batches as the pictures around it. */
export class LabelView extends ViewContainer {
  override readonly renderPipeId = 'label'
  override batched = true
  readonly quads: GlyphQuads[] = []
  private text: TextLayout | null = null
  private matrix = 0
  private stale = true
  private used = 0
  private regrouped = false
  private scaleDrawn = 1
  private scaleSeen = 1

  constructor(readonly owner: Label) {
    super({})
    glyphs.views.add(this)
  }

  show(text: TextLayout): void {
    this.text = text
    this.redraw()
  }

  /** Draws through the colour matrix of this number. */
  paint(matrix: number): void {
    if (matrix === this.matrix) return
    this.matrix = matrix
    this.redraw()
  }

  redraw(): void {
    this.stale = true
    this.onViewUpdate()
  }

  /** Whether texels meet pixels. */
  get sharp(): boolean {
    return Math.abs(this.uprightScale - this.scaleDrawn) < 1e-4
  }

  /** Glyphs follow the scale of the groups around once that has come to rest. Call it now and then. */
  followScale(): void {
    const scale = Math.min(MOST_SCALE, Math.max(LEAST_SCALE, this.uprightScale || 1))
    if (scale === this.scaleSeen && scale !== this.scaleDrawn) {
      this.scaleDrawn = scale
      this.redraw()
    }
    this.scaleSeen = scale
  }

  /** 0 when turned, mirrored or distorted. */
  private get uprightScale(): number {
    const { a, b, c, d } = this.groupTransform
    const group = this.parentRenderGroup?.worldTransform
    return a > 0 && Math.abs(a - d) < 1e-4 && !b && !c ? a * (group?.a ?? 1) : 0
  }

  /** Writes the quads if anything changed. True when the batches around must be built anew. */
  build(): boolean {
    if (!this.stale) return false
    this.stale = false
    const before = this.quads.length
    this.regrouped = false
    this.write()
    const resized = this.quads.filter((quads) => quads.finish()).length > 0
    return resized || this.regrouped || this.quads.length !== before
  }

  private write(): void {
    this.used = 0
    for (const outline of [true, false])
      for (const line of this.text?.lines ?? [])
        for (const piece of line.pieces) if (!outline || piece.look.stroke) this.writePiece(line, piece, outline)
    this.quads.length = this.used
  }

  private writePiece(line: Line, piece: Piece, outline: boolean): void {
    const { look, characters, positions } = piece
    const scale = glyphs.resolution * this.scaleDrawn
    const stroke = outline ? look.stroke * scale : 0
    const color = recolor(outline ? look.strokeColor : look.color, this.matrix)
    const base = Math.round((line.y + line.baseline) * scale)
    const found = glyphs.set(look.face, look.size * scale, stroke).find(characters)
    let quads: GlyphQuads | undefined
    for (const [index, glyph] of found.entries()) {
      if (!glyph || (outline && glyph.page.colored)) continue
      if (quads?.page !== glyph.page) quads = this.quadsFor(glyph.page, color, outline, found.length - index)
      quads.add(glyph, Math.round((line.x + (positions[index] ?? 0)) * scale), base, scale)
    }
    if (!look.underline) return
    const rule = underline(glyphs.anyPage, look.size * scale, piece.width * scale, Math.ceil(stroke))
    this.quadsFor(rule.page, color, outline, 1).add(rule, Math.round((line.x + piece.x) * scale), base, scale)
  }

  /** Those of that look, with room for so many more. */
  private quadsFor(page: GlyphPage, color: number, outline: boolean, more: number): GlyphQuads {
    const begun = this.quads.slice(0, this.used).findLast((quads) => quads.holds(page, color, outline))
    const quads = begun ?? this.beginQuads(page, color, outline)
    quads.expect(more)
    return quads
  }

  private beginQuads(page: GlyphPage, color: number, outline: boolean): GlyphQuads {
    const quads = this.quads[this.used] ?? new GlyphQuads(this)
    this.regrouped ||= quads.page !== page
    this.quads[this.used++] = quads
    quads.begin(page, color, outline)
    return quads
  }

  protected override updateBounds(): void {
    const bounds = this._bounds
    bounds.clear()
    for (const { x, y, width, height, pieces } of this.text?.lines ?? []) {
      const margin = Math.max(...pieces.map(({ look }) => look.stroke + look.size * OVERHANG))
      if (pieces.length) bounds.addFrame(x - margin, y - margin, x + width + margin, y + height + margin)
    }
    if (!bounds.isValid) bounds.set(0, 0, 0, 0)
  }

  override destroy(): void {
    glyphs.views.delete(this)
    super.destroy()
  }
}

/** A line below the base line, cut from the white corner of a page. Lengths are device pixels. */
function underline(page: GlyphPage, size: number, width: number, stroke: number): Glyph {
  return {
    page,
    left: -stroke,
    top: Math.round(size * 0.15) - stroke,
    width: Math.round(width) + 2 * stroke,
    height: Math.max(1, Math.round(size / 16)) + 2 * stroke,
    u0: page.white,
    v0: page.white,
    u1: page.white,
    v1: page.white,
  }
}
