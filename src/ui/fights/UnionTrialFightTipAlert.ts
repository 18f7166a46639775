import type { TextRun } from '#engine/text/look'
import type { AlertActions } from '#ui/base/AlertView'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { write_line } from '../text/write_line'
import skin from './UnionTrialFightTipAlert.skin.xml'

export interface SweepQuestion extends AlertActions {
  param: {
    /** Her best, which each fight of the sweep repeats. */
    damage: number
    /** What will happen, and what it costs. */
    txt1: string | TextRun[]
    txt2?: string | TextRun[]
  }
}

/** Asks before fights are repeated without being fought. */
export class UnionTrialFightTipAlert extends popup(skin)<SweepQuestion> {
  override init_view_by_type(): void {
    const { damage, txt1, txt2 } = this.adata.param
    this.damage_t.text = amount_text(damage)
    write_line(this.first_t, txt1)
    write_line(this.second_t, txt2)
  }
}
