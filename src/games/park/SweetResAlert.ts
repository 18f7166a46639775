/*
 * Shows how a game of the park went: time, longest row, the points with what the heroes add, and
 * the award if there is one. Once it is removed it calls the `back` it was given, so whoever opens
 * it decides where she goes next.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './SweetResAlert.skin.xml'

interface Result {
  score: number
  longest: number
  /** In seconds. */
  time: number
  /** What two heroes have added. */
  hero_score: readonly number[]
  /** Of a challenge; a trial brings nothing. */
  award: string
  back(): void
}

export class SweetResAlert extends popup(skin)<Result> {
  override init_view_by_type(): void {
    const { score, longest, time, hero_score, award } = this.adata
    // The place picks the caption, so her own points must come first and the heroes after them.
    const parts = [score, ...hero_score].map((points, place) => `${Lang.spark05[place]}${amount_text(points)}`)
    // Starts from her own points: 530 with bonuses of 100 and 0 makes 630.
    const total = hero_score.reduce((sum, bonus) => sum + bonus, score)
    this.lines_t.text = [
      Tools.format(Lang.spark03, Tools.format_second(time, { full: 1 })),
      Tools.format(Lang.park_longest, longest),
      ...parts,
    ].join('\n')
    this.total_t.text = Tools.format(Lang.park_total, total)
    // An empty award hides the caption along with the things.
    this.award_t.present = this.awards.present = !!award
    this.awards.set_data(award)
  }

  override on_remove(): void {
    this.adata.back()
  }
}
