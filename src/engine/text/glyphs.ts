import type { WebGLRenderer } from 'pixi.js'
import type { Face } from './Face'
import { GlyphPage } from './GlyphPage'
import { type FindShelf, GlyphSet } from './GlyphSet'
import type { LabelView } from './LabelView'

const PAGE = 2048
const EMOJI_PAGE = 512
/** Characters larger than this many pixels are not drawn. */
const LARGEST = 500
/** Above this many bytes the pages are dropped at the next change of the screen. */
const BUDGET = 48e6

/** The drawn characters of all labels, on shared pages. */
class Glyphs {
  /** Device pixels for a unit of the stage. */
  resolution = 1
  renderer: WebGLRenderer | null = null
  /** All that shows text at present. */
  readonly views = new Set<LabelView>()
  private pages: GlyphPage[] = []
  private sets = new Map<Face, Map<string, GlyphSet>>()

  /** `size` and `stroke` are device pixels. */
  set(face: Face, size: number, stroke: number): GlyphSet {
    let sets = this.sets.get(face)
    if (!sets) {
      sets = new Map()
      this.sets.set(face, sets)
    }
    const pixels = Math.round(size * 4) / 4
    const key = `${pixels} ${stroke}`
    let set = sets.get(key)
    if (!set) {
      set = new GlyphSet(face, pixels, stroke, this.findShelf)
      sets.set(key, set)
    }
    return set
  }

  /** Drops all pages. Texts fetch their glyphs when they are next drawn. */
  reset(): void {
    this.sets.clear()
    for (const page of this.pages.splice(0)) page.texture.destroy(true)
    for (const view of this.views) view.redraw()
  }

  /** For the time when one screen has made room for the next. */
  trim(): void {
    if (this.bytes > BUDGET) this.reset()
  }

  get bytes(): number {
    return this.pages.reduce((sum, page) => sum + page.bytes, 0)
  }

  /** A page whose white corner serves for lines under text that has no glyphs. */
  get anyPage(): GlyphPage {
    return this.pages.find((page) => !page.colored) ?? this.addPage(false)
  }

  private readonly findShelf: FindShelf = (height, width, colored) => {
    for (const page of this.pages) {
      const shelf = page.colored === colored ? page.shelfFor(height, width) : null
      if (shelf) return { page, shelf }
    }
    if (Math.max(height, width) > LARGEST) return null
    const page = this.addPage(colored)
    const shelf = page.shelfFor(height, width)
    return shelf && { page, shelf }
  }

  private addPage(colored: boolean): GlyphPage {
    const page = new GlyphPage(colored ? EMOJI_PAGE : PAGE, colored)
    this.pages.push(page)
    this.renderer?.texture.initSource(page)
    return page
  }
}

export const glyphs = new Glyphs()
