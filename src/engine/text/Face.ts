import { isChinese } from './characters'
import { textCanvas } from './textCanvas'

/** Advances are measured at this size and hold for all: no hinting, no rounding, so widths add up. */
const MEASURE = 100

const faces = new Map<string, Face>()

/** A family in one weight and slope. */
export class Face {
  private advances = new Map<string, number>()

  private constructor(
    private readonly families: string,
    private readonly bold: boolean,
    readonly italic: boolean,
  ) {}

  /** The same face for the same values. `families` is a CSS list. */
  static of(families: string, bold: boolean, italic: boolean): Face {
    const key = `${bold ? 'b' : ''}${italic ? 'i' : ''} ${families}`
    let face = faces.get(key)
    if (!face) {
      face = new Face(families, bold, italic)
      faces.set(key, face)
    }
    return face
  }

  /** For the time when a font has arrived. */
  static forgetAdvances(): void {
    for (const face of faces.values()) face.advances.clear()
  }

  /** As CSS and the canvas write it. */
  font(size: number): string {
    return `${this.italic ? 'italic ' : ''}${this.bold ? '700 ' : ''}${size}px ${this.families}`
  }

  /** Width of a character as a share of the size. All Chinese characters are as wide as 国. */
  advance(character: string): number {
    const key = isChinese(character) ? '国' : character
    let advance = this.advances.get(key)
    if (advance === undefined) {
      advance = this.measure(key)
      this.advances.set(key, advance)
    }
    return advance
  }

  private measure(character: string): number {
    const canvas = textCanvas()
    if (!canvas) return character.charCodeAt(0) < 0x2000 ? 0.5 : 1
    canvas.font = this.font(MEASURE)
    return Math.round(canvas.measureText(character).width * 10) / 10 / MEASURE
  }
}
