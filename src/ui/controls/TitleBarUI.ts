import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { stretched } from '#ui/buttons/picture_key'
import { personal_title } from '#ui/text/personal_title'
import skin from './TitleBarUI.skin.xml'

/** Pages of an explanation, by number from 1 on. */
type ExplanationPages = Readonly<Record<number, readonly TextRun[]>>

/** The title of a screen, and the way back: whoever shows the bar listens for taps on it. */
export class TitleBarUI extends widget(skin) {
  /** Explains in place of the bar. */
  on_explain: (() => void) | undefined

  private title = ''
  private kind: string | number = ''
  private text: readonly TextRun[] | string | ExplanationPages | undefined

  override pre_init(): void {
    this.oz_evter(this.sm_b, 'touchTap', this.explain)
  }

  get btitle(): string {
    return this.title
  }

  set btitle(text: string) {
    this.title = text
    this.when_ready(() => {
      this.title_t.text = text
    })
  }

  set_title(text: string): void {
    this.btitle = text
  }

  /** A title that names somebody. */
  set_personal_title(text: string): void {
    this.when_ready(() => personal_title(this.title_t, text))
  }

  /** Another ground, with properties of its picture. */
  set_bg(key: string, properties: object = {}): void {
    this.when_ready(() => {
      Object.assign(this.bar_p, { source: stretched(key, 'titlebar_png') }, properties)
    })
  }

  /** A sign that explains the screen: by a text or pages of their own, else by those of the kind. */
  add_sm_btn(kind: string | number, text?: readonly TextRun[] | string | ExplanationPages): void {
    this.kind = kind
    this.text = text
    this.change_sm_show(true)
  }

  change_sm_show(shown: boolean): void {
    this.when_ready(() => {
      this.sm_b.visible = shown
    })
  }

  private explain(event: TouchEvent): void {
    event.stop()
    const { kind, text } = this
    if (this.on_explain) this.on_explain()
    else if (!text) Tools.pop_view('TYwordShuoMingAlert', { type: kind })
    else if (typeof text === 'string' || Array.isArray(text)) Tools.pop_view('GeneralExplainAlert', { textFlow: text })
    else Tools.pop_view('GeneralExplainAlert', { textFlow_obj: text as ExplanationPages })
  }
}
