import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'

/** Before something goes to the market, for a price in zijin. */
export const offer_question = (num: number, name: string, price: number): TextRun[] => [
  { text: `${Tools.format(Lang.mb0024, num, name)}\n` },
  { text: Lang.mb0025, style: { bold: true } },
  { text: Tools.format(Lang.mb0026, price) },
]
