/*
 * Draws one difficulty of a trial in a closed or an open look. A closed one has the lock and the
 * reason in red, without number or stars; an open one has its gifts, its stars and a line that
 * changes with the first star.
 */
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { gift_lines } from '../common/gift_lines'
import { stage_name } from '../state/temple/trial_rules'
import skin from './FbLevelRender.skin.xml'

/** A difficulty of a trial. */
export interface Difficulty {
  stage: Row<'TAIMIAOTESTSTAGE'>
  /** Her level or her rank closes it. */
  suo: boolean
  /** Stars; -1 while it is not open yet. */
  state: number
}

/** There are nine difficulties and six grades. */
const grade_of = (difficulty: number): number => Math.ceil((difficulty * 6) / 9)

export class FbLevelRender extends row(skin)<Difficulty> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { stage, suo, state } = this.data
    // Nine numbers are spread over six pictures, rounded up: difficulty 1 gives round-1, 2 and 3
    // give round-2, 4 gives round-3 and 9 gives round-6.
    this.grade_p.source = `round-${grade_of(stage.difficulty)}_png`
    this.grade_t.text = suo ? '' : String(stage.difficulty)
    this.lock_p.visible = suo
    this.name_t.text = stage_name(stage)
    this.hint_t.text = suo ? this.why_closed(this.data) : gift_lines(stage).join('\n')
    this.hint_t.textColor = suo ? colors.red : colors.softInk
    this.stars.present = !suo
    // A state of -1 must not reach the stars as a count, so it is raised to 0.
    this.stars.init_multiui({ num: Math.max(0, state), total: 3 })
    this.way_t.text = suo ? '' : state > 0 ? Lang.tm_trial_ways[1] : Lang.tm_trial_ways[0]
  }

  private why_closed({ stage, state }: Difficulty): string {
    // That it is not open yet is told before the level it needs.
    return state < 0 ? Lang.guard045 : Tools.format(Lang.templetest023, stage.nvhuang_level)
  }
}
