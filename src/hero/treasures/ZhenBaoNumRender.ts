import { type TreasureCell, ZhenBaoRender } from '#hero/common/ZhenBaoRender'
import { amount_text } from '#ui/cells/amounts'

const SHORT = 1e4

/** A stack, and how many of it are chosen. */
export class ZhenBaoNumRender extends ZhenBaoRender {
  protected override word({ treasure, use = 0 }: TreasureCell): string {
    return `${amount_text(use, SHORT)} / ${amount_text(treasure.num, SHORT)}`
  }
}
