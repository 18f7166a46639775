/*
 * Builds a cut-in from what `subject_of` tells about it, then plays it once and removes itself.
 * People or a single thing stand in one group and the words in another, and the two cross the band
 * in opposite directions. The sign of `hero_id` decides the direction, and `cut_in_ticks` the
 * length. The band and both groups end together, 3 ticks after that length.
 */
import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { show_stars } from '../common/show_stars'
import type { CutIn } from '../sim/orders'
import { sideOf } from '../sim/roles/table'
import { cut_in_ticks } from '../state/heralds'
import skin from './CutInBand.skin.xml'
import { subject_of } from './subjects'

/** Ticks to come and to go. */
const SWEEP = 5
/** The largest letters of a title. */
const LETTER = 60

/** A cut-in: subject and words cross each other. Side 2 mirrors the places, never the text; `own` has the edges of her own side. */
export class CutInBand extends widget(skin)<CutIn & { own?: Camp }> {
  override pre_init(): void {
    const { hero_id, view, star, talent_star, own = 1 } = this.adata
    const { people, thing, title, line } = subject_of(this.adata)
    const { band_g, who_g, words_g } = this
    const dir = hero_id > 0 ? 1 : -1
    const ticks = cut_in_ticks(view)
    // A thing stands beside people only; without them it fills their place in `who_g`, and the
    // small picture is put away.
    const beside = (people.length && thing) || null
    if (people.length) this.line_up(people)
    else who_g.addChild(Object.assign(new Picture(), { x: 40, y: 16, width: 240, height: 240, source: thing ?? null }))
    this.thing_p.source = beside
    this.thing_p.present = beside !== null
    this.title_t.text = title
    // Long titles shrink to fit about 380 across: 6 letters keep 60, 10 letters get 38.
    this.title_t.size = Math.min(LETTER, Math.floor(380 / title.length))
    if (!line) this.title_t.y = 28
    this.line_t.text = line
    show_stars(this.stars, star, talent_star)
    if (sideOf(hero_id) !== own) this.top_r.color = this.foot_r.color = colors.vermilion

    // Only the slant is turned round for side 2. A negative scale would mirror the letters too.
    band_g.rotation *= dir
    band_g.scaleY = 0
    // Opening, waiting and closing take 3 + (ticks - 3) + 3, the same ticks + 3 that `cross`
    // needs, so the band is not removed while its groups still move.
    this.oz_tween(band_g)
      .to({ scaleY: 1 }, pace.ms(3), 'out')
      .wait(pace.ms(ticks - 3))
      .to({ scaleY: 0, alpha: 0 }, pace.ms(3), 'in')
      .call(() => this.removeSelf())
    this.cross(who_g, dir > 0 ? 61 : 453, dir, ticks)
    this.cross(words_g, dir > 0 ? 335 : 45, -dir, ticks)
  }

  /** Shoulder to shoulder, the first in front; three at most. */
  private line_up(people: readonly string[]): void {
    // More people stand narrower and lower: one is 300 wide at y 0, two are 260 at y 32, three are
    // 220 at y 64. The height is cut by the same y, so their boxes end on one lower edge. Each is
    // added at the bottom of the group, which keeps the first in front; of three, the first stands
    // in the middle.
    const shown = people.slice(0, 3)
    const width = 340 - 40 * shown.length
    const places = [[10], [-36, 96], [50, -44, 144]][shown.length - 1] ?? []
    for (const [place, key] of shown.entries()) {
      const y = (300 - width) * 0.8
      const box = { x: places[place] ?? 0, y, width, height: this.who_g.explicitHeight - y, fit: 'bust' as const }
      this.who_g.addChildAt(Object.assign(new Picture(key), box), 0)
    }
  }

  /** Rushes to its place, drifts, and rushes on. */
  private cross(part: { x: number }, x: number, dir: number, ticks: number): void {
    // `x` is the middle of the slow drift, which runs from 10 before it to 10 beyond. The times
    // are 5 + (ticks - 7) + 5, so `ticks` has to be more than 7 for any drift.
    part.x = x - dir * 500
    this.oz_tween(part)
      .to({ x: x - dir * 10 }, pace.ms(SWEEP), 'out')
      .to({ x: x + dir * 10 }, pace.ms(ticks - SWEEP - 2))
      .to({ x: x + dir * 500 }, pace.ms(SWEEP), 'in')
  }
}
