import { yl_type } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { animations } from '#engine/motion/animations'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './StarAdd2.skin.xml'

export interface Tier {
  type: yl_type
  lv: number
  /** The hero or spirit who glows, or the gem that has the stamp or the wings. */
  hero?: { mid: number }
  equip_gem?: Cell
  /** Colour of the words. */
  cor?: number
  /** It is the glow that she has now. */
  now?: boolean
  /** A stamp's place among its milestones, from 0. */
  src?: Cell
}

/** The grades of stamps; the higher ones share the last badge. */
const GRADES = 9
const BADGES = 5
/** The gem that stands for wings where none is named. */
const PLAIN_WINGS = 40_505
const NAMES = { [yl_type.wings]: 'wing03', [yl_type.starxy]: 'stary01', [yl_type.stamp]: 'stamp01' } as const

/** A card of a preview: how a glow, a stamp or wings look from a level on. */
export class StarAdd2 extends widget(skin) {
  set_data(tier: Tier): void {
    this.when_ready(() => this.draw(tier))
  }

  private draw({ type, lv, hero, equip_gem = PLAIN_WINGS, cor = colors.ink, now = false, src = 0 }: Tier): void {
    const is_gem = type === yl_type.stamp || type === yl_type.wings
    const grade = type === yl_type.stamp ? Math.min(GRADES, Math.trunc(Number(src)) + 1) : 0
    this.jd_t.text = `${type === yl_type.space ? '' : Lang[NAMES[type]]}${lv}${Lang.ji}`
    this.jd_t.textColor = cor
    this.xz.visible = now && !is_gem
    this.gem_p.source = is_gem ? Tools.get_item_res(itemtype.GEM, equip_gem) : ''
    this.figure_p.source = hero && !is_gem ? `role${hero.mid}_png` : ''
    this.grade_p.source = grade ? `stampdb${Math.min(grade, BADGES)}_png` : ''
    this.glow_g.removeChildren()
    const glow = animations.make(grade ? Lang.gemmix35[grade - 1] : is_gem ? 'gem_quality' : Tools.get_xy_res(lv))
    if (glow) this.glow_g.addChild(glow).play(undefined, 0)
  }
}
