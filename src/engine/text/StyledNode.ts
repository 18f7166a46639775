import { DisplayNode } from '../display/DisplayNode'
import { type Color, PLAIN, type TextAlign, type TextLook, type VerticalAlign } from './look'

interface Look extends TextLook {
  textAlign: TextAlign
  verticalAlign: VerticalAlign
  wrap: boolean
}

const DEFAULT: Readonly<Look> = { ...PLAIN, textAlign: 'left', verticalAlign: 'top', wrap: true }

/** The look of a text, property by property. What is set to nothing becomes the default. */
export abstract class StyledNode extends DisplayNode {
  protected readonly look: Look = { ...DEFAULT }

  /** The text must be laid out and drawn again. */
  protected abstract changed(): void

  protected restyle<K extends keyof Look>(property: K, value: Look[K]): void {
    const next = value ?? DEFAULT[property]
    if (next === this.look[property]) return
    this.look[property] = next
    this.changed()
  }

  get size(): number {
    return this.look.size
  }

  set size(value: number) {
    this.restyle('size', value)
  }

  get textColor(): Color {
    return this.look.textColor
  }

  set textColor(value: Color) {
    this.restyle('textColor', value)
  }

  get bold(): boolean {
    return this.look.bold
  }

  set bold(value: boolean) {
    this.restyle('bold', value)
  }

  get italic(): boolean {
    return this.look.italic
  }

  set italic(value: boolean) {
    this.restyle('italic', value)
  }

  get underline(): boolean {
    return this.look.underline
  }

  set underline(value: boolean) {
    this.restyle('underline', value)
  }

  /** Width of the outline around each character. */
  get stroke(): number {
    return this.look.stroke
  }

  set stroke(value: number) {
    this.restyle('stroke', value)
  }

  get strokeColor(): Color {
    return this.look.strokeColor
  }

  set strokeColor(value: Color) {
    this.restyle('strokeColor', value)
  }

  /** "sans", "serif" or a CSS list. */
  get fontFamily(): string {
    return this.look.fontFamily
  }

  set fontFamily(value: string) {
    this.restyle('fontFamily', value)
  }

  get textAlign(): TextAlign {
    return this.look.textAlign
  }

  set textAlign(value: TextAlign) {
    this.restyle('textAlign', value)
  }

  get verticalAlign(): VerticalAlign {
    return this.look.verticalAlign
  }

  set verticalAlign(value: VerticalAlign) {
    this.restyle('verticalAlign', value)
  }

  get lineSpacing(): number {
    return this.look.lineSpacing
  }

  set lineSpacing(value: number) {
    this.restyle('lineSpacing', value)
  }

  get letterSpacing(): number {
    return this.look.letterSpacing
  }

  set letterSpacing(value: number) {
    this.restyle('letterSpacing', value)
  }

  /** Off: lines end only where the text breaks them. */
  get wrap(): boolean {
    return this.look.wrap
  }

  set wrap(value: boolean) {
    this.restyle('wrap', value)
  }
}
