/*
 * Draws one row of the speed list, with the hero, her place in the order and a slider for her
 * share. The slider writes the share into the row's own entry. A view refresh then tells the
 * list's owner, who holds the same entry objects, to sort again.
 */
import { hero_name } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { HeroCardData } from '../common/TeamHeroRender'
import { FULL_SHARE } from '../state/lineups'
import skin from './TZSpeedRender.skin.xml'

export interface SpeedShareEntry {
  id: number
  hero: HeroCardData
  speed: number
  /** The share of it that she uses, in tenths of a percent. */
  val: number
  /** 1 acts first. */
  order: number
}

export const TENTHS = 10
const FULL = FULL_SHARE * TENTHS
const HEAD = 112

export class TZSpeedRender extends row(skin)<SpeedShareEntry> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { hero, val, order } = this.data
    this.hero.data = { ...hero, chicun: HEAD }
    this.substitute_t.visible = !!hero.dzhero
    this.name_t.text = hero_name(hero.mid)
    this.order_t.text = order
    this.slider.set_res({ min: 1, max: FULL, value: val, gap: 8 }, this.share, this)
  }

  private share(val: number): void {
    const { data } = this
    if (!data) return
    this.speed_t.text = `${Lang.speed04}${Math.floor((data.speed * val) / FULL)}`
    this.val_t.text = val === FULL ? Lang.speed05 : `${val / TENTHS}%`
    this.val_t.textColor = val === FULL ? colors.red : colors.green
    // The texts are written before this test, so a call with the stored value still fills them but
    // sends no refresh. With 10 tenths to a percent, 999 reads as 99.9%.
    if (val === data.val) return
    data.val = val
    Tools.fresh_view({ type: 'speed' }, 'TZSpeedView')
  }
}
