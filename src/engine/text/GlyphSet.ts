/*
 * Draws the characters of one face, size and outline when they are first asked for, and remembers
 * where each lies on its page. New characters are measured into cells, and the cells are drawn
 * side by side on the text canvas as strips, each for a shelf that the given function finds. All
 * glyphs of a set are equally high.
 */
import { isChinese } from './characters'
import type { Face } from './Face'
import type { GlyphPage, Shelf } from './GlyphPage'
import { textCanvas } from './textCanvas'

/**
 * A symbol followed by U+FE0F counts as emoji, even one that is plain text without it, such as ❤.
 */
const EMOJI = /\p{Emoji_Presentation}|\ufe0f/u

/** A drawn character: device pixels from the pen and the base line, and its corners on the page as shares. */
export interface Glyph {
  page: GlyphPage
  left: number
  top: number
  width: number
  height: number
  u0: number
  v0: number
  u1: number
  v1: number
}

/** Finds room for glyphs; nothing when they are too large for a page. */
export type FindShelf = (height: number, width: number, colored: boolean) => { page: GlyphPage; shelf: Shelf } | null

interface Cell {
  character: string
  left: number
  width: number
}

/** The characters of a face in one size, with an outline of one width. */
export class GlyphSet {
  /** Blank characters are null. */
  private readonly glyphs = new Map<string, Glyph | null>()
  private readonly padding: number
  private readonly ascent: number
  private readonly height: number

  constructor(
    private readonly face: Face,
    private readonly size: number,
    private readonly stroke: number,
    private readonly findShelf: FindShelf,
  ) {
    // Tall and deep samples give one height for the whole set. A stroke of 2.5 makes the padding
    // 4: 3 for the outline and 1 to spare.
    const metrics = this.pen().measureText('国Åg|（')
    this.padding = 1 + Math.ceil(stroke)
    this.ascent = Math.ceil(metrics.actualBoundingBoxAscent) + this.padding
    this.height = this.ascent + Math.ceil(metrics.actualBoundingBoxDescent) + this.padding
  }

  /** Draws those that are new, together. */
  find(characters: readonly string[]): (Glyph | null)[] {
    const fresh = characters.filter((character) => !this.glyphs.has(character))
    if (fresh.length) {
      const plain = new Set<string>()
      const emoji = new Set<string>()
      for (const character of fresh) (EMOJI.test(character) ? emoji : plain).add(character)
      this.draw([...plain], false)
      this.draw([...emoji], true)
    }
    return characters.map((character) => this.glyphs.get(character) ?? null)
  }

  private draw(characters: string[], colored: boolean): void {
    const cells = characters.flatMap((character) => this.cellOf(character) ?? [])
    // Null goes in before anything is drawn, so blanks and characters that found no shelf are not
    // tried again.
    for (const character of characters) this.glyphs.set(character, null)
    while (cells[0]) {
      const found = this.findShelf(this.height, cells[0].width, colored)
      if (!found) return
      let width = 0
      // The first cell that no longer fits, or -1. With the shelf at 20 on a page of 100, cells of
      // 30, 30 and 30 reach 50, 80 and 110: two are drawn, the third asks for another shelf. The
      // first cell must fit, or the loop would not end.
      const fitting = cells.findIndex((cell) => {
        width += cell.width
        return found.shelf.x + width > found.page.size
      })
      this.drawStrip(cells.splice(0, fitting < 0 ? cells.length : fitting), found.page, found.shelf)
    }
  }

  private drawStrip(cells: Cell[], page: GlyphPage, shelf: Shelf): void {
    const pen = this.pen()
    const width = cells.reduce((sum, cell) => sum + cell.width, 0)
    pen.clearRect(0, 0, width, this.height)
    let x = 0
    for (const { character, left, width } of cells) {
      // The outline comes first, so that the fill covers its inner half.
      if (this.stroke) pen.strokeText(character, x - left, this.ascent)
      pen.fillText(character, x - left, this.ascent)
      this.glyphs.set(character, {
        page,
        left,
        top: -this.ascent,
        width,
        height: this.height,
        u0: (shelf.x + x) / page.size,
        v0: shelf.y / page.size,
        u1: (shelf.x + x + width) / page.size,
        v1: (shelf.y + this.height) / page.size,
      })
      x += width
    }
    // Comes last, because it moves `shelf.x` on, from which the corners above are counted.
    page.put(pen.canvas, width, this.height, shelf)
  }

  /** The columns that a character covers; nothing for blanks. */
  private cellOf(character: string): Cell | null {
    const { padding } = this
    if (isChinese(character) && !this.face.italic)
      return { character, left: -padding, width: Math.ceil(this.size) + 2 * padding }
    const { actualBoundingBoxLeft, actualBoundingBoxRight } = this.pen().measureText(character)
    if (actualBoundingBoxLeft + actualBoundingBoxRight <= 0) return null
    // Ink from 1.3 to 10.2 right of the pen, with a padding of 1, gives left 0 and width 12.
    const left = Math.floor(-actualBoundingBoxLeft) - padding
    return { character, left, width: Math.ceil(actualBoundingBoxRight) + padding - left }
  }

  private pen(): CanvasRenderingContext2D {
    const pen = textCanvas()
    if (!pen) throw new Error('Text is drawn only in a page')
    pen.font = this.face.font(this.size)
    // A canvas stroke lies half on each side of the edge, so `stroke` pixels remain outside.
    pen.lineWidth = this.stroke * 2
    return pen
  }
}
