/*
 * Lets TextTip take its words as `content`.
 */
import type { TextRun } from '#engine/text/look'
import { TextTip, type TextTipData } from './TextTip'

/** What a currency is for. */
export class TxtTipUI extends TextTip {
  static override readonly S_NAME = 'TxtTipUI'

  constructor({ content, ...data }: TextTipData & { content?: string | TextRun[] }) {
    // Runs replace a given `flow`, but a plain `content` yields to a `text` in the data.
    super(Array.isArray(content) ? { ...data, flow: content } : { text: content ?? '', ...data })
  }
}
