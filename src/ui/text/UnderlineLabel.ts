import { AttrTools } from '#core/battle/AttrTools'
import type { Emitter } from '#engine/display/Emitter'
import type { Label } from '#engine/text/Label'
import type { LinkEvent } from '#engine/text/LinkEvent'
import type { TextRun } from '#engine/text/look'
import { show_damage } from './show_damage'

const LARGE = 1e6

interface Owner {
  oz_evter(target: Emitter, type: 'link', fn: (event: LinkEvent) => void, owner: unknown): void
}

/** Has a label of some view write numbers above a million short and underlined; a tap tells them in full. */
export class UnderlineLabel {
  constructor(
    private readonly label: Label,
    owner: Owner,
  ) {
    this.textFlow = label.textFlow
    owner.oz_evter(label, 'link', this.tell, this)
  }

  set text(value: number | string) {
    this.textFlow = [{ text: value }]
  }

  /** Runs that are numbers, also in threes; others stay as they are. */
  set textFlow(flow: readonly TextRun[]) {
    this.label.textFlow = flow.map(({ text, style }) => {
      const value = Number(String(text).replaceAll(',', ''))
      if (!(value >= LARGE)) return { text, style: style ?? null }
      const link = value > LARGE && { underline: true, href: `event:${value}` }
      return { text: AttrTools.num2str(value), style: { ...style, ...link } }
    })
  }

  private tell(event: LinkEvent): void {
    const value = Number(event.text)
    if (!(value > LARGE)) return
    event.stop()
    show_damage(this.label, value)
  }
}
