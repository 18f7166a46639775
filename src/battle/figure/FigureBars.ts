import { Group } from '#engine/display/Group'
import { HPBar } from '../common/HPBar'
import type { Figure } from '../sim/picture'
import { is_charged } from './looks'

const WIDTH = 100
/** Ticks in which a loss drains. */
const DRAIN = 5
/** Whoever lives shows at least this much of her bar. */
const SLIVER = 0.06

/** Under the feet: health, what her shields still take, mana, and awakening energy once she has some. */
export class FigureBars extends Group {
  readonly hp_bar = this.bar(0, 16, WIDTH)
  readonly energy_bar = this.bar(14, 10, WIDTH - 12)
  private readonly csnl = this.bar(22, 9, WIDTH - 24)
  private readonly shield_bar = this.bar(-4, 9, WIDTH - 8)

  /** The energy with which she awoke. */
  private most_energy = 0

  constructor(own: boolean) {
    super()
    this.hp_bar.tone = own ? 'jade' : 'red'
    this.csnl.tone = 'red'
    this.shield_bar.tone = 'ivory'
    this.shield_bar.track.visible = false
  }

  show(figure: Figure, at_once = false): void {
    const { hp, maxHp, shield, mp, max_mp, energy } = figure.bars
    this.hp_bar.set_value(hp > 0 ? Math.max(SLIVER, hp / maxHp) : 0, at_once ? 0 : DRAIN)
    this.shield_bar.set_value(shield / maxHp)
    this.energy_bar.set_value(mp / max_mp)
    this.energy_bar.tone = is_charged(figure) ? 'gold' : 'blue'
    this.most_energy = energy > 0 ? Math.max(this.most_energy, energy) : 0
    this.csnl.set_value(energy / this.most_energy)
    this.csnl.visible = energy > 0
  }

  private bar(y: number, height: number, width: number): HPBar {
    return this.addChild(Object.assign(new HPBar(), { x: -width / 2, y, width, height }))
  }
}
