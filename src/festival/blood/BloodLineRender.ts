/*
 * Shows one blood line as a row: its bonus in percent, the heroes who count for it, and whether
 * she owns one of them. Ownership is looked up whenever the row gets data, and it sets both the
 * caption and the background.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { GenTipRender } from '#ui/cells/GenTipRender'
import skin from './BloodLineRender.skin.xml'

interface LineBonus {
  line: number
  /** In percent. */
  gain: number
  heroes: readonly number[]
}

const EDGE = 92

export class BloodLineRender extends row(skin)<LineBonus> {
  override init_render(): void {
    this.heads.renderer = GenTipRender
  }

  override oz_dataChanged(): void {
    const { line = 0, gain = 0, heroes = [] } = this.data ?? {}
    // One owned hero is enough. An empty list counts as none owned, since `some` finds nothing in
    // it.
    const owned = heroes.some((hero) => retrv('HeroProxy').get_hero_by_mid(hero))
    this.gain_t.text = Tools.format(Lang.blood_line_gain, Tools.get_wh_name(line), gain)
    this.own_t.text = owned ? Lang.blood_line_own : Lang.blood_line_none
    this.face_p.source = owned ? 'row-on_png' : 'row_png'
    // The number is hidden, as it is 1 for each hero.
    this.heads.data = heroes.map((id) => ({ type: itemtype.HERO, id, num: 1, no_num: true, chicun: EDGE }))
  }
}
