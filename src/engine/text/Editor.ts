import { app } from '../app'
import { clock } from '../clock'
import { KeyboardLift } from './KeyboardLift'
import { ASCENT, LINE_HEIGHT, SHARE } from './layout'
import { type LabelLook, runLook } from './look'
import type { TextInput } from './TextInput'
import { type InputElement, TypedText } from './TypedText'
import { textCanvas } from './textCanvas'

const LAYER = 'position: absolute; width: 0; height: 0; transform-origin: 0 0; pointer-events: none'
/** Nothing of its own, and text as labels set it: punctuation not squeezed, no kerning, all blanks. */
const PLAIN_ELEMENT = `position: absolute; display: none; pointer-events: auto; transform-origin: 0 0;
  margin: 0; padding: 0; border: 0; outline: 0; border-radius: 0; background: none; appearance: none; resize: none; overflow: hidden; box-sizing: border-box;
  text-spacing-trim: space-all; font-kerning: none; white-space: pre-wrap; overflow-wrap: anywhere`

/**
 * The page's one input and one text area: one of them lies exactly over the field that is typed into.
 * They are hidden when not in use, never removed, or "blur" would come in the middle of the removal.
 */
export class Editor {
  private field: TextInput | null = null
  private readonly layer = document.createElement('div')
  private readonly line = this.prepare(document.createElement('input'))
  private readonly area = this.prepare(document.createElement('textarea'))
  private text = this.line
  private readonly lift: KeyboardLift
  private unfollow = () => {}

  constructor(
    private readonly canvas: HTMLCanvasElement,
    page: HTMLElement,
  ) {
    this.layer.style.cssText = LAYER
    page.append(this.layer)
    this.lift = new KeyboardLift(page)
    canvas.addEventListener('pointerdown', () => this.close())
    // The mouse event that follows a touch would take the focus away again.
    canvas.addEventListener('mousedown', (event) => event.preventDefault())
  }

  /** Within the event of a tap, or phones show no keyboard. */
  open(field: TextInput, look: LabelLook): void {
    if (field === this.field) return
    this.close()
    this.field = field
    this.text = field.multiline ? this.area : this.line
    const { element } = this.text
    dress(element, field, look)
    element.value = field.text
    element.inputMode = field.digits ? 'numeric' : 'text'
    if (element instanceof HTMLInputElement) element.type = field.password ? 'password' : 'text'
    this.place()
    element.focus({ preventScroll: true })
    this.lift.begin(element)
    this.unfollow = clock.onFrame(() => this.follow())
    field.refreshText()
    field.emit('focusIn')
  }

  /** "focusOut" comes within this call. */
  close(): void {
    this.text.element.blur()
  }

  isOpen(field: TextInput): boolean {
    return field === this.field
  }

  /** Does the element show anything, be it half composed? */
  get filled(): boolean {
    return this.text.element.value !== ''
  }

  write(text: string): void {
    this.text.write(text)
  }

  private prepare(element: InputElement): TypedText {
    element.style.cssText = PLAIN_ELEMENT
    element.autocomplete = 'off'
    element.autocapitalize = 'off'
    element.spellcheck = false
    element.enterKeyHint = 'done'
    element.addEventListener('blur', () => this.closed())
    element.addEventListener('keydown', (event) => {
      const { key, isComposing } = event as KeyboardEvent
      if (key === 'Enter' && !isComposing && element === this.line.element) element.blur()
    })
    this.layer.append(element)
    return new TypedText(
      element,
      (before, after) => this.field?.acceptTyped(before, after),
      () => this.field?.refreshText(),
    )
  }

  private closed(): void {
    const { field } = this
    if (!field) return
    this.text.finish()
    this.field = null
    this.unfollow()
    this.text.element.style.display = 'none'
    this.lift.end()
    field.refreshText()
    field.emit('focusOut')
  }

  /** HTML lies above the whole canvas, so a field that is covered, hidden or gone is no longer typed into. */
  private follow(): void {
    const { field } = this
    if (!field) return
    const middle = field.toStage(field.width / 2, field.height / 2)
    if (!field.onStage || app.stage.hitTest(middle.x, middle.y) !== field) {
      this.close()
      return
    }
    this.place()
    // Where it stands since she has turned the phone, the keyboard may cover it.
    this.lift.settle()
  }

  private place(): void {
    const { field, canvas, layer } = this
    if (!field) return
    const origin = field.toStage(0, 0)
    const right = field.toStage(1, 0)
    const down = field.toStage(0, 1)
    const axes = [right.x - origin.x, right.y - origin.y, down.x - origin.x, down.y - origin.y]
    this.text.element.style.transform = `matrix(${[...axes, origin.x, origin.y].join()})`
    layer.style.left = `${canvas.offsetLeft}px`
    layer.style.top = `${canvas.offsetTop}px`
    layer.style.transform = `scale(${canvas.clientWidth / app.stage.boxWidth})`
  }
}

/** Gives the element the size and look of the field, with its base line where the label has it. */
function dress(element: InputElement, field: TextInput, look: LabelLook): void {
  const { size, lineSpacing, letterSpacing, textAlign, verticalAlign } = look
  const { face, color } = runLook(look, { text: field.text })
  const font = face.font(size)
  const line = size * LINE_HEIGHT
  const above = field.multiline ? 0 : Math.max(0, field.height - line) * SHARE[verticalAlign]
  element.style.display = 'block'
  element.style.width = `${field.width}px`
  element.style.height = `${field.height}px`
  element.style.paddingTop = `${above}px`
  element.style.paddingBottom = `${field.multiline ? 0 : Math.max(0, field.height - line - above)}px`
  element.style.marginTop = `${size * ASCENT - baseline(font, line) - lineSpacing / 2}px`
  element.style.font = font
  element.style.lineHeight = `${line + lineSpacing}px`
  element.style.letterSpacing = `${letterSpacing}px`
  element.style.textAlign = textAlign
  element.style.color = `#${color.toString(16).padStart(6, '0')}`
}

/** Where the browser puts the base line in a line of this height. */
function baseline(font: string, line: number): number {
  const canvas = textCanvas()
  if (!canvas) return 0
  canvas.font = font
  const { fontBoundingBoxAscent: ascent, fontBoundingBoxDescent: descent } = canvas.measureText('国')
  return (line - ascent - descent) / 2 + ascent
}

let editor: Editor | null = null

/** The page's editor, over the engine's canvas. */
export function getEditor(): Editor {
  const { canvas } = app.renderer as { canvas: HTMLCanvasElement }
  editor ??= new Editor(canvas, canvas.parentElement ?? document.body)
  return editor
}
