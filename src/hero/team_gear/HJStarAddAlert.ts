/*
 * Announces a new star by comparing the percentage of the star before with that of the present
 * one.
 */
import { Lang } from '#core/tables/Lang'
import { type JointPiece, joint_stars } from '#hero/state/gear/team_gear'
import type { Result } from '#ui/growth/ResultAlert'
import { JointResultAlert } from './JointResultAlert'

/** A piece of joint gear has gained a star. Its stars multiply what its level gives. */
export class HJStarAddAlert extends JointResultAlert<{ info: JointPiece }> {
  static override readonly S_NAME = 'HJStarAddAlert'

  protected result(): Result {
    const { info } = this.adata
    const rows = joint_stars(info.id)
    const at = (star: number) => rows.find((row) => row.star === star)
    // The record already holds the new star, so the old one is a step below. If star 1 adds 10 and
    // star 2 adds 25, a piece now at 2 shows 110% and 125%. A star without a row counts as 100%.
    const [now, next] = [at(info.star - 1), at(info.star)].map((row) => 100 + (row?.star_add ?? 0))
    return {
      ...this.shown(info),
      title: Lang.joint_star_up,
      note: at(info.star)?.text ?? '',
      lines: [{ name: Lang.hj22, now: now ?? 0, next, unit: '%' }],
    }
  }
}
