/*
 * Writes the tip's text before the base class is built: the soul's name in gold, then a line for
 * each yield.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { KEEPSAKE_SOULS } from '#hero/state/awakening/breakdown_rules'
import { colors } from '#ui/theme/colors'
import { TextTip, type TextTipData } from '#ui/tips/TextTip'

const WIDTH = 420

/** What the pieces of keepsakes become, by their heroes' talents. */
export class XinWuCHunTip extends TextTip {
  static override readonly S_NAME = 'XinWuCHunTip'

  constructor(data: TextTipData & { type: keyof typeof KEEPSAKE_SOULS }) {
    const { soul, lowest, yields } = KEEPSAKE_SOULS[data.type]
    // Place 0 of `Lang.xinwu051` names all, so talent n is at n - 1 of the rest's count. With
    // `lowest` 3 the slice starts at place 2, and yields[0] meets the name of talent 3.
    const names: readonly string[] = Lang.xinwu051.slice(lowest - 1)
    const lines = yields.map((count, place) => ({ text: `\n${Tools.format(Lang.soul_yield, names[place], count)}` }))
    const title = { text: Tools.get_item_name(itemtype.ITEM, soul), style: { textColor: colors.gold } }
    super({ ...data, flow: [title, ...lines], width: WIDTH })
  }
}
