/*
 * Sums up a batch of quick fights: the result handed in becomes a title, lines of text and the
 * awards that `SummaryAlert` shows. Nothing is asked of the server here.
 */
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { DAY_TICKET, TICKETS } from '#pvp/state/day_rules'
import { type Summary, SummaryAlert } from '#ui/fights/SummaryAlert'

interface QuickResult {
  num: number
  points: number
  awards: readonly Award[]
  /** What was fought. */
  round_num: number
  wave_num: number
  multiple: number
  /** Of a boss, in percent. */
  taken?: number | undefined
  /** Fights by day that she still has today. */
  left: number
}

/** What quick fights by day have brought. */
export class JJCKuaFu3KSRESAlert extends SummaryAlert<QuickResult> {
  static override readonly S_NAME = 'JJCKuaFu3KSRESAlert'

  protected summary(result: QuickResult): Summary {
    const { num, points, awards, round_num, wave_num, multiple, taken, left } = result
    // Only an undefined `taken` drops its line, so a boss hit for 0 percent still reads 0.00, and
    // 12.5 reads 12.50. The multiple is named above 1 only. Tickets spent are not sent but worked
    // out, as fights times `TICKETS`.
    return {
      title: Lang.kfjjc334,
      ...(multiple > 1 && { name: Tools.format(Lang.dn_multiple, multiple) }),
      lines: [
        Tools.format(Lang.kfjjc335, round_num, wave_num),
        ...(taken === undefined ? [] : [Tools.format(Lang.kfjjc337, taken.toFixed(2))]),
        Tools.format(Lang.kfjjc336, num),
        Tools.format(Lang.dn_tickets, Tools.get_item_name(itemtype.ITEM, DAY_TICKET), num * TICKETS),
        Tools.format(Lang.kfjjc338, points),
        `${Lang.kfjjc329}${left}`,
      ],
      awards,
    }
  }
}
