import type { Label } from '#engine/text/Label'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { Changes } from '#ui/buttons/Changes'
import skin from './TextBoxUI.skin.xml'

interface TextBoxData {
  title?: string
  desc?: string | TextRun[]
  text?: string | TextRun[]
  /** Looks of the text and of the title. */
  tstyle?: Partial<Label>
  btstyle?: Partial<Label>
  /** 2: what comes next, or the other side. */
  type?: number
}

/** A text under a title. Grows with it, then scrolls. */
export class TextBoxUI extends widget(skin) {
  private readonly changes = new Changes()

  fresh_data({ title = '', desc, text = '', tstyle = {}, btstyle = {}, type }: TextBoxData): void {
    this.when_ready(() => {
      this.changes.undo()
      this.currentState = type === 2 ? 'next' : ''
      this.title_t.text = title
      this.text_t.textFlow = desc ?? text
      this.changes.set(this.text_t, tstyle)
      this.changes.set(this.title_t, btstyle)
    })
  }
}
