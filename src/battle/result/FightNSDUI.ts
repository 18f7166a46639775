/*
 * Lists a sweep's report line by line, all at once and without a reveal.
 */
import { popup } from '#ui/base/view'
import type { BattleResult } from '../state/battle_result'
import { report_rows } from '../state/result_rows'
import skin from './FightNSDUI.skin.xml'
import { line_of } from './lines'

/** The report of a sweep. */
export class FightNSDUI extends popup(skin)<BattleResult> {
  override init_view_by_type(): void {
    // bblv is set to 0 in a copy, so the result itself keeps its own.
    for (const row of report_rows({ ...this.adata, bblv: 0 })) this.lines_g.addChild(line_of(row))
  }
}
