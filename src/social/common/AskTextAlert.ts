import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import skin from './AskTextAlert.skin.xml'

export interface TextQuestion {
  title: string
  prompt: string
  /** What stands in the field at first. */
  text?: string
  /** In characters. */
  longest: number
  hint?: string
  button?: string
  /** A button beside the field fills it with this. */
  random?(): string
  /** The toast for an empty field, in place of the prompt. */
  empty?: string
  /** An empty field is sent, too: it takes back what she has written before. */
  clears?: boolean
  /** Others will read it: a forbidden word is starred in the field, and nothing is sent. */
  filtered?: boolean
  /** The toast that refuses a text; false refuses it without one. */
  objection?(text: string): string | false | undefined
  send(text: string): Action
  /** Without it the pop-up stays until the answer closes it. */
  closes?: boolean
}

/** Asks for one line of text. */
export abstract class AskTextAlert<P = undefined> extends popup(skin)<P> {
  /** The word filter may take its time: meanwhile another tap does nothing. */
  private checking = false

  protected abstract question(): TextQuestion

  override init_view_by_type(): void {
    const { title, prompt, text = '', longest, hint, button, random } = this.question()
    this.alert_title_t.text = title
    this.input_et.prompt = prompt
    this.input_et.maxChars = longest
    this.input_et.text = text
    write_line(this.hint_t, hint)
    if (button) this.ok_b.label = button
    if (random) this.currentState = 'random'
    this.oz_evter(this.random_b, 'touchTap', () => Object.assign(this.input_et, { text: random?.() }))
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (!this.checking) void this.submit()
  }

  protected async submit(): Promise<void> {
    const { prompt, empty = prompt, clears, filtered, objection, send, closes } = this.question()
    const typed = this.input_et.text.trim()
    if (!typed && !clears) return Tools.float(empty)
    const text = filtered && typed ? await this.filter(typed) : typed
    if ((typed && !text) || !this.stage) return
    const refusal = objection?.(text)
    if (refusal) Tools.float(refusal)
    if (refusal !== undefined) return
    if (closes) this.close_self()
    act(send(text))
  }

  /** Nothing for a text that does not pass. */
  private async filter(typed: string): Promise<string> {
    this.checking = true
    const text = await Tools.masked(typed)
    this.checking = false
    if (!text.includes('*')) return text
    this.input_et.text = text
    Tools.float(Lang.st015)
    return ''
  }
}
