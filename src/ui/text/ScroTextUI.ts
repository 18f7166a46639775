import type { Label } from '#engine/text/Label'
import type { Color, TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import skin from './ScroTextUI.skin.xml'

export interface ScroTextData {
  text?: string | number
  textFlow?: TextRun[]
  size?: number
  textColor?: Color
  /** How many characters fit. */
  max_num?: number
  bold?: boolean
  fontFamily?: string
}

/** ms for each round. */
const ROUND = 5000
/** The outline of the characters beyond the window. */
const EDGE = 2

/** One line; when it is longer than fits, it runs through its window again and again. */
export class ScroTextUI extends widget(skin) {
  word_size = 22
  max_num = 4

  set_data({ text = '', textFlow, max_num, ...look }: ScroTextData): void {
    this.word_size = look.size ?? this.word_size
    this.max_num = max_num ?? this.max_num
    this.when_ready(() => {
      const { text_t } = this
      text_t.textFlow = textFlow ?? String(text)
      const given: Partial<Label> = Object.fromEntries(Object.entries(look).filter(([, value]) => value !== undefined))
      Object.assign(text_t, given)
      this.run()
    })
  }

  private run(): void {
    const { text_scro, text_t, word_size, max_num } = this
    this.oz_remove_tween(text_scro)
    const room = word_size * max_num
    const runs = [...text_t.text].length > max_num && text_t.textWidth > room
    const width = runs ? room : text_t.textWidth + EDGE
    text_scro.width = width
    text_scro.height = word_size + EDGE * 2
    text_scro.scrollH = 0
    if (runs)
      this.oz_tween(text_scro, { loop: true })
        .set({ scrollH: 0 })
        .to({ scrollH: text_t.textWidth - room }, ROUND)
  }
}
