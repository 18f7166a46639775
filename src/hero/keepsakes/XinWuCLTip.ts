/*
 * Builds a text tip for one seat: a gold title with the seat's number, then a line from the least
 * to the most value for each attribute that seat_ranges names for this hero and seat.
 */
import { getAttrName } from '#core/battle/attr/display'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { seat_ranges } from '#hero/state/awakening/keepsake_rules'
import { colors } from '#ui/theme/colors'
import { TextTip, type TextTipData } from '#ui/tips/TextTip'
import { WIDTH } from './XinWuYL'

/** What a roll may bring to a seat of a hero's keepsake. */
export class XinWuCLTip extends TextTip {
  static override readonly S_NAME = 'XinWuCLTip'

  constructor(data: TextTipData & { hero: number; seat: number }) {
    const title = { text: Tools.format(Lang.keepsake_seat, data.seat), style: { textColor: colors.gold } }
    const lines = seat_ranges(data.hero, data.seat).map(({ key, least, most }) => ({
      text: `\n${getAttrName(key)}：${least} - ${most}`,
    }))
    // `flow` and `width` come after the spread, so they win over any that the caller's data holds.
    super({ ...data, flow: [title, ...lines], width: WIDTH })
  }
}
