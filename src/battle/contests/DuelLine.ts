/*
 * Plays one contest as a row: the title pops up while both sides slide in, then the word from
 * `verdict` is stamped and the loser fades to half. The tweens wait `delay` ticks first, which is
 * how `DuelsView` staggers its rows. A line never removes itself; the view that holds it fades the
 * rows and goes.
 */
import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import type { Contest } from '../sim/orders'
import { lost, press, show_strength, verdict } from './DuelHalf'
import skin from './DuelLine.skin.xml'
import type { DuelSide } from './DuelSide'

/** Ticks to come in, and until the result. */
const SWEEP = 5
const RESULT = 12

/** One contest of several. `delay`: ticks until it comes in. */
export class DuelLine extends widget(skin)<{ contest: Contest; own: Camp; delay: number }> {
  override pre_init(): void {
    const { contest, delay } = this.adata
    this.title_t.text = Lang.zd_contests[contest.name]
    this.oz_tween(this.title_g)
      .set({ scaleX: 0, scaleY: 0 })
      .wait(pace.ms(delay))
      .to({ scaleX: 1, scaleY: 1 }, pace.ms(SWEEP), 'backOut')
    this.enter(this.first, 1, 0)
    this.enter(this.second, 2, 360)
  }

  /**
   * `x` is where the side comes to rest. With a delay of 4 it arrives at tick 9 and is stamped at
   * tick 16, since the second wait is `RESULT` less the sweep already spent. An empty word stamps
   * nothing, and a camp without a contestant stays hidden.
   */
  private enter(side: DuelSide, camp: Camp, x: number): void {
    const { contest, own, delay } = this.adata
    const contestant = contest.sides[camp]
    side.visible = contestant !== undefined
    if (!contestant) return
    const word = verdict(contest, camp)
    side.when_ready(() => show_strength(side, contest.name, { camp, own }, contestant))
    this.oz_tween(side)
      .wait(pace.ms(delay))
      .to({ x }, pace.ms(SWEEP), 'out')
      .wait(pace.ms(RESULT - SWEEP))
      .call(() => word && press(side, word))
      .to({ alpha: lost(contest, camp) ? 0.5 : 1 }, pace.ms(SWEEP))
  }
}
