import type { ParkEnd } from '#core/names/messages/games'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './SweetResAlert.skin.xml'

interface Result {
  score: number
  longest: number
  /** In seconds. */
  time: number
  /** Of a challenge; a trial brings nothing. */
  won?: ParkEnd | undefined
  back(): void
}

export class SweetResAlert extends popup(skin)<Result> {
  override init_view_by_type(): void {
    const { score, longest, time, won } = this.adata
    const bonuses = won?.hero_score ?? []
    const parts = [score, ...bonuses].map((points, place) => `${Lang.spark05[place]}${points}`)
    const total = bonuses.reduce((sum, bonus) => sum + bonus, score)
    this.lines_t.text = [
      Tools.format(Lang.spark03, Tools.format_second(time, { full: 1 })),
      Tools.format(Lang.park_longest, longest),
      ...parts,
    ].join('\n')
    this.total_t.text = Tools.format(Lang.park_total, total)
    this.award_t.present = this.awards.present = !!won?.awards.length
    this.awards.set_data(won?.awards ?? [])
  }

  override on_remove(): void {
    this.adata.back()
  }
}
