/*
 * Plays a single contest over a dimmed field. Title, dimming and both halves run as separate
 * tweens that start together and each last `contest_ticks` in all, so a change to one step must be
 * balanced in the others. The dimming's tween takes the view away at its end.
 */
import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import { play_effect } from '../scene/play_effect'
import type { Contest } from '../sim/orders'
import { contest_ticks } from '../state/script'
import { type DuelHalf, lost, press, verdict } from './DuelHalf'
import skin from './DuelView.skin.xml'

/** Ticks: to come and to go, and until the result. */
const SWEEP = 5
const RESULT = 10

/** A contest: both sides come in, the winner is stamped and the loser fades. It only shows; the result is applied already. */
export class DuelView extends widget(skin)<{ contest: Contest; own: Camp }> {
  override pre_init(): void {
    const { contest } = this.adata
    // What is left between coming and going: with 40 ticks in all it stays for 30.
    const stay = pace.ms(contest_ticks([contest]) - 2 * SWEEP)
    this.oz_fit((height) => {
      this.g_g.y = height * 0.46
    })
    this.title_t.text = Lang.zd_contests[contest.name]
    this.enter(this.g1, 1)
    this.enter(this.g2, 2)
    if (contest.sides[2]) play_effect(this.ef_g, 'vs', { wait: SWEEP, scale: 1.1 })
    this.oz_tween(this.title_g)
      .set({ scaleX: 2, scaleY: 2, alpha: 0 })
      .to({ scaleX: 1, scaleY: 1, alpha: 1 }, pace.ms(SWEEP), 'in')
      .wait(stay)
      .to({ alpha: 0 }, pace.ms(SWEEP))
    this.oz_tween(this.dim_r)
      .to({ alpha: 0.72 }, pace.ms(SWEEP))
      .wait(stay)
      .to({ alpha: 0 }, pace.ms(SWEEP))
      .call(() => this.removeSelf())
  }

  /**
   * The steps add up to `contest_ticks`: with 40 ticks and two sides they are 5 in, 5 until the
   * stamp, 5 to fade, 20 to wait and 5 out.
   */
  private enter(half: DuelHalf, camp: Camp): void {
    const { contest, own } = this.adata
    const { name, sides } = contest
    const side = sides[camp]
    half.visible = side !== undefined
    if (!side) return
    // Read before the tween moves the half, because it must go back to where the skin put it.
    const outside = half.x
    // Who stands alone has no result to wait for, so the wait before the stamp shrinks to nothing
    // and the later one grows by as much.
    const result = sides[2] ? RESULT : SWEEP
    const word = verdict(contest, camp)
    half.when_ready(() => half.set_data(name, { camp, own }, side))
    this.oz_tween(half)
      .to({ x: -half.explicitWidth / 2 }, pace.ms(SWEEP), 'out')
      .wait(pace.ms(result - SWEEP))
      .call(() => word && press(half, word))
      .to({ alpha: lost(contest, camp) ? 0.5 : 1 }, pace.ms(SWEEP))
      .wait(pace.ms(contest_ticks([contest]) - result - 2 * SWEEP))
      .to({ x: outside }, pace.ms(SWEEP), 'in')
  }
}
