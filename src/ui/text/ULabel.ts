import { AttrTools } from '#core/battle/AttrTools'
import { Label } from '#engine/text/Label'
import type { LinkEvent } from '#engine/text/LinkEvent'
import type { TextRun } from '#engine/text/look'
import { show_damage } from './show_damage'

const NUMBER = /\d+(?:,\d{3})*(?:\.\d+)?(?:e\+?\d+)?/gi
/** Tells the links to numbers from those that the text itself holds. */
const MARK = '#'

/** Writes large numbers short and underlined; a tap on one tells it in full. */
export class ULabel extends Label {
  /** Numbers from this on are written short. */
  len = 1e6
  /** Decimals; by size without them. */
  yue = -1
  /** 1 rounds, 2 cuts. */
  yt: 1 | 2 = 1

  private values: number[] = []

  constructor() {
    super()
    this.on('link', this.tell_number, this)
  }

  /** The same as `textFlow`. */
  get textFlow2(): TextRun[] {
    return this.textFlow
  }

  set textFlow2(flow: TextRun[] | string) {
    this.textFlow = flow
  }

  protected override get drawnFlow(): TextRun[] {
    this.values = []
    return super.drawnFlow.flatMap((run) => this.shorten(run))
  }

  private shorten({ text, style }: TextRun): TextRun[] {
    const runs: TextRun[] = []
    const words = String(text ?? '')
    let from = 0
    for (const { 0: digits, index } of words.matchAll(NUMBER)) {
      const value = Number(digits.replaceAll(',', ''))
      if (!Number.isFinite(value) || value < this.len || !value) continue
      if (index > from) runs.push({ text: words.slice(from, index), style: style ?? null })
      const href = `event:${MARK}${this.values.push(value) - 1}`
      runs.push({ text: AttrTools.num2str(value, this), style: { ...style, underline: true, href } })
      from = index + digits.length
    }
    if (from < words.length) runs.push({ text: words.slice(from), style: style ?? null })
    return runs
  }

  private tell_number(event: LinkEvent): void {
    const value = event.text.startsWith(MARK) ? this.values[Number(event.text.slice(MARK.length))] : undefined
    if (value === undefined) return
    event.stop()
    const line = this.lines.find(({ pieces }) => pieces.some(({ look }) => look.href === `event:${event.text}`))
    const piece = line?.pieces.find(({ look }) => look.href === `event:${event.text}`)
    const part = line && piece && { x: line.x + piece.x, y: line.y, width: piece.width, height: line.height }
    show_damage(this, value, part)
  }
}
