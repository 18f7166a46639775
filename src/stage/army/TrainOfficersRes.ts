/*
 * Shows what a promotion of the officers brought, from the old and new levels it is opened with.
 * grade_row turns a level into its grade for name, figure and note, while army_adds gives the
 * attributes on both sides.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { colour_bearer, grade_row } from '../state/wilds/army_lines'
import { army_adds } from './army_pages'

const FIGURE = { width: 300, height: 460 }

/** Celebrates that the army's officers have reached a new grade. */
export class TrainOfficersRes extends ResultAlert<{ new: number; old: number }> {
  static override readonly S_NAME = 'TrainOfficersRes'
  static override readonly oz_support = () => ['api.TRAINOFFICERS', 'api.TRAIN_MORALE']

  protected result(): Result {
    // new is a reserved word and cannot name a variable, hence level.
    const { new: level, old } = this.adata
    // The same morale goes into both sides, so the difference comes from the officers' level
    // alone.
    const { morale_lv } = retrv('HYProxy')
    const now = grade_row(level)
    return {
      title: Lang.army_promoted,
      picture: { source: `role${colour_bearer(now?.figure)}_png`, ...FIGURE },
      names: [grade_row(old)?.name ?? '', now?.name],
      lines: attr_lines(army_adds({ gj_level: old, morale_lv }), army_adds({ gj_level: level, morale_lv })),
      note: now?.texiao_text ?? '',
    }
  }
}
