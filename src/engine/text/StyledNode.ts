import { DisplayNode } from '../display/DisplayNode'
import { type Color, inksBeside, type LabelLook, PLAIN, type TextAlign, type VerticalAlign } from './look'
import { type NamedFont, namedFont } from './namedFonts'

/** The look of a text, property by property. What is set to nothing becomes the default. */
export abstract class StyledNode extends DisplayNode {
  protected readonly ownLook: LabelLook = { ...PLAIN }

  /** What is drawn for single characters. */
  protected fontMarks: NamedFont['marks']
  private fontName = ''

  /** Lays out and draws the text anew before the next frame. */
  abstract refreshText(): void

  protected restyle<K extends keyof LabelLook>(property: K, value: LabelLook[K]): void {
    const next = value ?? PLAIN[property]
    if (next === this.ownLook[property]) return
    this.ownLook[property] = next
    this.refreshText()
  }

  /** A look by its name, which sets the properties below. */
  get font(): string {
    return this.fontName
  }

  set font(name: string) {
    if (name === this.fontName) return
    this.fontName = name
    const { marks, ...look } = namedFont(name)
    this.fontMarks = marks
    Object.assign(this.ownLook, look, { inks: undefined })
    this.refreshText()
  }

  get size(): number {
    return this.ownLook.size
  }

  set size(value: number) {
    this.restyle('size', value)
  }

  get textColor(): Color {
    return this.ownLook.textColor
  }

  set textColor(value: Color) {
    this.ownLook.inks = inksBeside(value ?? PLAIN.textColor) ?? this.ownLook.inks
    this.restyle('textColor', value)
  }

  get bold(): boolean {
    return this.ownLook.bold
  }

  set bold(value: boolean) {
    this.restyle('bold', value)
  }

  get italic(): boolean {
    return this.ownLook.italic
  }

  set italic(value: boolean) {
    this.restyle('italic', value)
  }

  get underline(): boolean {
    return this.ownLook.underline
  }

  set underline(value: boolean) {
    this.restyle('underline', value)
  }

  /** Width of the outline around each character. */
  get stroke(): number {
    return this.ownLook.stroke
  }

  set stroke(value: number) {
    this.restyle('stroke', value)
  }

  get strokeColor(): Color {
    return this.ownLook.strokeColor
  }

  set strokeColor(value: Color) {
    this.restyle('strokeColor', value)
  }

  /** "body", "title" or a CSS list. */
  get fontFamily(): string {
    return this.ownLook.fontFamily
  }

  set fontFamily(value: string) {
    this.restyle('fontFamily', value)
  }

  get textAlign(): TextAlign {
    return this.ownLook.textAlign
  }

  set textAlign(value: TextAlign) {
    this.restyle('textAlign', value)
  }

  get verticalAlign(): VerticalAlign {
    return this.ownLook.verticalAlign
  }

  set verticalAlign(value: VerticalAlign) {
    this.restyle('verticalAlign', value)
  }

  get lineSpacing(): number {
    return this.ownLook.lineSpacing
  }

  set lineSpacing(value: number) {
    this.restyle('lineSpacing', value)
  }

  get letterSpacing(): number {
    return this.ownLook.letterSpacing
  }

  set letterSpacing(value: number) {
    this.restyle('letterSpacing', value)
  }

  /** Off: lines end only where the text breaks them. */
  get wrap(): boolean {
    return this.ownLook.wrap
  }

  set wrap(value: boolean) {
    this.restyle('wrap', value)
  }

  /** On: a text that is too wide for its room is drawn smaller, and not broken into lines. */
  get shrink(): boolean {
    return this.ownLook.shrink
  }

  set shrink(value: boolean) {
    this.restyle('shrink', value)
  }
}
