/*
 * Fills the shared result window for a newly crafted joint piece. What `shown` gives comes first,
 * so the title, note and attribute lines set here win over it; the note stays empty if the piece
 * has no joint stars.
 */
import { get_hj_add } from '#core/battle/power/sources/gear'
import { Lang } from '#core/tables/Lang'
import { type JointPiece, joint_stars } from '#hero/state/gear/team_gear'
import { attr_lines } from '#ui/growth/CompareUI'
import type { Result } from '#ui/growth/ResultAlert'
import { JointResultAlert } from './JointResultAlert'

/** She has crafted a piece of joint gear. */
export class HJAddAlert extends JointResultAlert<{ heji: JointPiece }> {
  static override readonly S_NAME = 'HJAddAlert'

  protected result(): Result {
    const { heji } = this.adata
    return {
      ...this.shown(heji),
      title: Lang.joint_won,
      note: joint_stars(heji.id)[0]?.text ?? '',
      lines: attr_lines(get_hj_add(heji.id, heji.level, heji.star)),
    }
  }
}
