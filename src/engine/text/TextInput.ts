import type { NodeEvent } from '../display/NodeEvent'
import { type Editor, getEditor } from './Editor'
import { Label } from './Label'
import { LINE_HEIGHT } from './layout'
import type { Color, TextRun } from './look'

const DOT = '•'

/**
 * A text that the player can edit after a tap. It emits "focusIn", "focusOut" and, for what the player types, "change";
 * a text set by code never raises "change", so listeners may correct what was typed.
 */
export class TextInput extends Label {
  /** Most characters that can be typed; 0 for any number. */
  maxChars = 0
  /** The characters that can be typed, as between the brackets of a regular expression: "a-z0-9". Empty for all. */
  restrict = ''
  /** Only digits, and a keyboard of digits. */
  digits = false
  /** Off: the field only takes taps. */
  editable = true
  private promptText = ''
  private promptTextColor: Color = 0x808080
  private hidesText = false
  private pageEditor: Editor | null = null

  constructor() {
    super()
    this.wrap = false
  }

  override get text(): string {
    return super.text
  }

  override set text(value: string | number | null | undefined) {
    const before = this.text
    super.text = value
    if (this.focused && this.text !== before) this.pageEditor?.write(this.text)
  }

  /** Shown while there is no text. */
  get prompt(): string {
    return this.promptText
  }

  set prompt(value: string) {
    this.promptText = value
    this.refreshText()
  }

  get promptColor(): Color {
    return this.promptTextColor
  }

  set promptColor(value: Color) {
    this.promptTextColor = value
    this.refreshText()
  }

  get multiline(): boolean {
    return this.wrap
  }

  set multiline(value: boolean) {
    this.wrap = value
  }

  /** Shows dots. */
  get password(): boolean {
    return this.hidesText
  }

  set password(value: boolean) {
    this.hidesText = value
    this.refreshText()
  }

  get focused(): boolean {
    return this.pageEditor?.isOpen(this) ?? false
  }

  /** Phones show their keyboard only when this is called within the event of a tap. */
  focus(): void {
    this.pageEditor = getEditor()
    this.pageEditor.open(this, this.ownLook)
  }

  blur(): void {
    if (this.focused) this.pageEditor?.close()
  }

  /** For the editor: what the player has typed around the caret. Too many characters are taken away where they were typed. */
  acceptTyped(before: string, after: string): void {
    const rest = this.allowed(after)
    const room = this.maxChars ? Math.max(0, this.maxChars - rest.length) : undefined
    const text = [...this.allowed(before).slice(0, room), ...rest].join('')
    const changed = text !== this.text
    super.text = text
    this.pageEditor?.write(text)
    if (changed) this.emit('change')
  }

  private allowed(text: string): string[] {
    const range = this.digits ? '0-9' : this.restrict
    return [...(range ? text.replace(new RegExp(`[^${range}]`, 'gu'), '') : text)]
  }

  override hear(event: NodeEvent, capture = false): void {
    super.hear(event, capture)
    if (event.type === 'touchTap' && !capture && this.editable) this.focus()
  }

  protected override get drawnFlow(): TextRun[] {
    const { text } = this
    if (!text) return [{ text: this.promptText, style: { textColor: this.promptTextColor } }]
    return this.hidesText ? [{ text: DOT.repeat([...text].length) }] : super.drawnFlow
  }

  override measure(): void {
    super.measure()
    this.measuredHeight = Math.max(this.measuredHeight, this.size * LINE_HEIGHT)
  }

  override arrange(): void {
    super.arrange()
    const { boxWidth: width, boxHeight: height } = this
    this.clip = this.textWidth > width || this.textHeight > height ? { x: 0, y: 0, width, height } : null
    if (this.view) this.view.renderable = !(this.focused && this.pageEditor?.filled)
  }
}
