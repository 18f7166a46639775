import { get_elf, get_hero, get_skill_group } from '#core/battle/lookup'
import { pace } from '#core/battle/pace'
import { pictures } from '#core/tools/pictures'
import { widget } from '#ui/base/view'
import { head_of } from '../common/BossTx'
import type { CutIn } from '../sim/orders'
import { TICKS } from '../state/script'
import skin from './CutInBand.skin.xml'

/** Ticks to come and to go. */
const SWEEP = 5

export const portrait_of = (mid: number, use_skin = 0): string =>
  get_elf(mid) ? head_of(mid) : pictures.get_mn_res(mid, 'dh', use_skin)

/** A cut-in: subject and words cross each other. Side 2 mirrors the places, never the text. */
export class CutInBand extends widget(skin)<CutIn> {
  override pre_init(): void {
    const { hero_id, units, skill_id } = this.adata
    const { mid = 0, use_skin } = units[0] ?? {}
    const { band_g, who_g, words_g } = this
    const dir = hero_id > 0 ? 1 : -1
    this.who_p.source = portrait_of(mid, use_skin)
    if (get_elf(mid)) Object.assign(this.who_p, { x: 40, y: 40, width: 220, height: 220 })
    this.title_t.text = get_skill_group(skill_id)?.SC_name ?? ''
    this.line_t.text = get_hero(mid)?.hero_name ?? get_elf(mid)?.name ?? ''
    who_g.clip = { x: 0, y: 0, width: who_g.width, height: who_g.height }
    band_g.rotation *= dir
    band_g.scaleY = 0
    this.oz_tween(band_g)
      .to({ scaleY: 1 }, pace.ms(3), 'out')
      .wait(pace.ms(TICKS.cutin - 3))
      .to({ scaleY: 0, alpha: 0 }, pace.ms(3), 'in')
      .call(() => this.removeSelf())
    this.cross(who_g, dir > 0 ? 30 : 450, dir)
    this.cross(words_g, dir > 0 ? 290 : 50, -dir)
  }

  /** Rushes to its place, drifts, and rushes on. */
  private cross(part: { x: number }, x: number, dir: number): void {
    part.x = x - dir * 500
    this.oz_tween(part)
      .to({ x: x - dir * 10 }, pace.ms(SWEEP), 'out')
      .to({ x: x + dir * 10 }, pace.ms(TICKS.cutin - SWEEP - 2))
      .to({ x: x + dir * 500 }, pace.ms(SWEEP), 'in')
  }
}
