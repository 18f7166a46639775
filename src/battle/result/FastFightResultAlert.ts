/*
 * Reports on a finished series of battles in one popup: how many there were, what was spent, how
 * many were lost to `die_num`, and the awards. The rows are first gathered as plain data and then
 * turned into lines in that order.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { SeriesSummary } from '#stage/state/progress/Series'
import { AlertView } from '#ui/base/AlertView'
import { dressed } from '#ui/base/view'
import type { ResultRow } from '../state/battle_result'
import { titled } from '../state/result_rows'
import skin from './FightNSDUI.skin.xml'
import { line_of } from './lines'
import { sentence } from './panels'

/** A text such as "挑战次数：{0}" as a line of a report. */
function counted(text: string, val: number | string): ResultRow {
  // Filling the placeholder with nothing leaves only the label, and the number goes into `val`,
  // where the line draws it by itself.
  return { info: Tools.format(text, ''), val }
}

/** What a series of battles has cost and brought. */
export class FastFightResultAlert extends dressed(AlertView<SeriesSummary>, skin) {
  static override readonly S_NAME = 'FastFightResultAlert'

  override init_view_by_type(): void {
    const { mode, num, cost_info: cost, die_num, awards } = this.adata
    // Without a cost this stays undefined and its line is left out. A cost without a type counts
    // as an ITEM.
    const spent = cost && `${Tools.get_item_info(cost.type ?? itemtype.ITEM, cost.id)?.name ?? ''}×${cost.num}`
    // In the tower the line for `die_num` is left out as well.
    const rows = [
      counted(Lang.fwp06, num),
      ...(spent ? [counted(Lang.fwp07, spent)] : []),
      ...(mode === battle_mode.tower ? [] : [counted(Lang.fwp08, die_num)]),
      ...titled(Lang.fwp09, awards),
    ]
    this.alert_title_t.text = Lang.fwp05
    for (const row of rows) this.lines_g.addChild(line_of(row))
    // Without awards a sentence takes their place below the counts.
    if (!awards.length) this.lines_g.addChild(sentence(Lang.kstz01))
  }
}
