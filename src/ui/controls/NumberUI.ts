/*
 * Shows a number or a text in one label: what reads as a number is formatted, with `yue` or else a
 * million as the threshold, and other text is shown as it is.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { Label } from '#engine/text/Label'
import type { Color } from '#engine/text/look'
import { BasicUI } from '#ui/base/BasicUI'
import { styled } from '#ui/theme/styled'

interface NumberData {
  txt: number | string
  size?: number
  cor?: Color
  /** From this number on it has word units. */
  yue?: number
}

/** A number that may grow very large. */
export class NumberUI extends BasicUI {
  static override readonly S_NAME: string = 'NumberUI'

  private readonly label = this.addChild(styled(new Label(), 'number'))
  private shown: NumberData = { txt: '' }

  get data(): NumberData {
    return this.shown
  }

  set data(data: NumberData) {
    this.set_data(data)
  }

  set_data(data: NumberData): void {
    const { txt, size, cor, yue: len = 1e6 } = data
    this.shown = data
    // `Number('')` is 0, so without this test an empty text would show as a number.
    const number = txt === '' ? Number.NaN : Number(txt)
    const text = Number.isNaN(number) ? txt : AttrTools.readable(AttrTools.num2str(number, { len }))
    // A missing size or colour leaves the label's earlier one; colour 0 still counts, size 0
    // doesn't.
    Object.assign(this.label, { text }, size && { size }, cor !== undefined && { textColor: cor })
  }
}
