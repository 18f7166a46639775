/*
 * Announces a new talent star with the text of its row, and no lines of numbers to compare.
 */
import { Lang } from '#core/tables/Lang'
import { talent_text } from '#hero/common/talent_text'
import { type JointPiece, joint_talents } from '#hero/state/gear/team_gear'
import type { Result } from '#ui/growth/ResultAlert'
import { JointResultAlert } from './JointResultAlert'

/** A piece of joint gear has gained a talent star. */
export class HJTFSXAlert extends JointResultAlert<{ info: JointPiece }> {
  static override readonly S_NAME = 'HJTFSXAlert'

  protected result(): Result {
    const { info } = this.adata
    // The record already holds the new talent star, so its row is the one just gained. Without
    // such a row the note stays empty.
    const row = joint_talents(info.id).find(({ star }) => star === info.talent_star)
    return { ...this.shown(info), title: Lang.worn_talent_up, lines: [], note: row ? talent_text('hj', row) : '' }
  }
}
