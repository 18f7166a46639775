export type InputElement = HTMLInputElement | HTMLTextAreaElement

/** What the player types into an element. What an input method still works on is no text yet. */
export class TypedText {
  private composing = false
  /** Where the composed characters will stand. */
  private start = 0
  /** Written by code while the player composes. */
  private waiting: string | null = null

  /** `typed` runs for each new text with what stands before and after the caret, `touched` for each keystroke. */
  constructor(
    readonly element: InputElement,
    private readonly typed: (before: string, after: string) => void,
    touched: () => void,
  ) {
    element.addEventListener('compositionstart', () => {
      this.composing = true
      this.start = element.selectionStart ?? 0
    })
    element.addEventListener('compositionend', (event) => this.compose((event as CompositionEvent).data))
    element.addEventListener('input', () => {
      if (!this.composing) this.tell()
      touched()
    })
  }

  /** Leaves the caret where it is, counted from the end. While the player composes it waits, for it would drop the composition. */
  write(value: string): void {
    const { element } = this
    if (this.composing) this.waiting = value
    else if (value !== element.value) {
      const end = element.selectionEnd ?? 0
      const after = element.value.slice(end)
      const caret = value.endsWith(after) ? value.length - after.length : Math.min(end, value.length)
      element.value = value
      element.setSelectionRange(caret, caret)
    }
  }

  /** The element loses the focus: what is composed counts as it stands. */
  finish(): void {
    if (!this.composing) return
    this.composing = false
    this.waiting = null
    this.tell()
  }

  private compose(characters: string): void {
    this.composing = false
    const { waiting, start } = this
    this.waiting = null
    if (waiting !== null) {
      const caret = Math.min(start, waiting.length)
      this.element.value = waiting.slice(0, caret) + characters + waiting.slice(caret)
      this.element.setSelectionRange(caret + characters.length, caret + characters.length)
    }
    this.tell()
  }

  private tell(): void {
    const { value, selectionEnd } = this.element
    const caret = selectionEnd ?? value.length
    this.typed(value.slice(0, caret), value.slice(caret))
  }
}
