/*
 * Draws one hero or spirit after a battle, with level, stars and the experience gained. Without
 * `exp` the bar is left out and there is nothing to reveal.
 */
import { row } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { amount } from '../state/result_rows'
import type { Learner } from '../state/settlement'
import { fill_bar } from './fill_bar'
import skin from './HeroAwardExpRender.skin.xml'
import type { Step } from './Reveal'

export class HeroAwardExpRender extends row(skin)<Learner> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { record, exp } = this.data
    const { mid, level = 1, quality = 1, star = 0, talent = 1, use_skin, talent_star } = record
    // The level in `exp` goes before the one in the record.
    this.head_ui.data = {
      mid,
      quality,
      use_skin: Number(use_skin) || 0,
      Talent: talent,
      level: exp?.level ?? level,
      chicun: 104,
    }
    // `talent_star` sets the number of star places, in turns of seven: 10 gives 3, 7 and 14 give
    // 7, and 0 gives none.
    this.stars.init_multiui({
      num: star,
      mc_arr: Array(Number(talent_star) ? Number(talent_star) % 7 || 7 : 0).fill(''),
    })
    this.bar.present = !!exp
    write_line(this.add_t, exp && `+${amount(exp.add)}`)
  }

  show_hero_exp(): Step[] {
    return this.data?.exp ? [fill_bar(this, this.bar, this.up_t, this.data.exp)] : []
  }
}
