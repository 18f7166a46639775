import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { widget } from '#ui/base/view'
import type { Contest } from '../sim/orders'
import { contest_ticks } from '../state/script'
import { DuelLine } from './DuelLine'
import skin from './DuelsView.skin.xml'

/** Ticks to come and to go. */
const FADE = 5
/** From one line to the next, and the ticks between them. */
const LINE = 98
const DELAY = 2
/** Above them the banners of both sides can be read. */
const TOP = 292

/** Contests that are held together: line by line both sides come in, and each winner is stamped. */
export class DuelsView extends widget(skin)<{ contests: readonly Contest[]; own: Camp }> {
  override pre_init(): void {
    const { contests, own } = this.adata
    const stay = pace.ms(contest_ticks(contests) - 2 * FADE)
    this.oz_fit((height) => {
      this.lines_g.y = Math.max(TOP, height * 0.46 - (contests.length * LINE) / 2)
    })
    for (const [place, contest] of contests.entries())
      this.lines_g.addChild(new DuelLine({ contest, own, delay: place * DELAY }))
    this.oz_tween(this.lines_g)
      .wait(pace.ms(FADE) + stay)
      .to({ alpha: 0 }, pace.ms(FADE))
    this.oz_tween(this.dim_r)
      .to({ alpha: 0.72 }, pace.ms(FADE))
      .wait(stay)
      .to({ alpha: 0 }, pace.ms(FADE))
      .call(() => this.removeSelf())
  }
}
