import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { flash } from '#ui/cells/flash'
import type { HeroHeadData } from '#ui/cells/HeroBaseRender'
import { colors } from '#ui/theme/colors'
import skin from './MayflyHeroRender.skin.xml'

export interface BoundHero {
  hero: HeroHeadData
  /** Below it: whether she has it, its level, or to whom it belongs. */
  state?: string
  /** It belongs to the hero whose screen this is. */
  cur_gm?: boolean
  /** Kind of another hero to whom it belongs. */
  gm_mid?: number
  locked?: boolean
  /** She can be won or raised. */
  tishi?: unknown
}

/** Within what a scroller shows of the first row. */
const DOT = { right: 2, top: -3 }
const WEARER = { chicun: 52, hideLv: true, quality: 1 }

/** A hero who can be bound to others: whose she is now. */
export class MayflyHeroRender extends row(skin)<BoundHero> {
  override oz_dataChanged(): void {
    const { hero, state = '', cur_gm = false, gm_mid = 0, locked = false, tishi } = this.data ?? {}
    this.head.data = hero ?? {}
    oz_grayfy(this.head, !locked)
    set_tishi(this, tishi, DOT)
    this.wearer.visible = gm_mid > 0 && !cur_gm
    if (this.wearer.visible) this.wearer.data = { ...WEARER, mid: gm_mid }
    this.state_t.text = state
    this.state_t.textColor = cur_gm ? colors.mint : colors.ivory
  }

  /** She has just been won or raised. */
  show_ef(scalex?: number): void {
    void flash(this, scalex === undefined ? {} : { scalex })
  }
}
