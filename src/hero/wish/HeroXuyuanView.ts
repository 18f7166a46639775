/*
 * Shows the pool's level and energy and the chosen hero, and sends the wish. Picks and awards both
 * come in through fresh_cview, which remembers what it was last told, so that a call without an
 * argument draws the same again. The chosen mid is also stored on the device and read back on
 * opening.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { energy_at, fragments_for, WISH_ENERGY } from '#hero/state/wishing'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { hero_dots } from '../state/dots'
import skin from './HeroXuyuanView.skin.xml'

/** Under this key the device keeps for whom she wished last. */
const CHOSEN = 'wish_hero'

interface Told {
  mid?: number
  xyd?: Award[]
}

/** The wish pool: energy becomes the fragments of a hero of her choice. */
export class HeroXuyuanView extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.XUYUANLEVEL', `data.${OZ_NETS.CS_XUYUAN_INFO}`]

  override eject = 0
  private mid = 0
  /**
   * Replaced as a whole, never merged: a new pick has no xyd and so hides the last award.
   */
  private told: Told = {}

  override init_view_by_type(): void {
    const last = Number(Tools.own_entry(CHOSEN))
    // A stored mid counts only if she still has that hero; otherwise it stays 0 and the view asks
    // her to pick.
    if (retrv('HeroProxy').hero_arr.some(({ mid }) => mid === last)) this.mid = last
    const pick = () => Tools.pop_view('ActyBaiHuaSelectAlert', { mid: this.mid })
    this.back_ui.add_sm_btn(sm_type.hero_wish)
    this.oz_evter(this.back_ui.back_b, 'touchTap', this.close_self)
    for (const button of [this.pick_b, this.first_b]) this.oz_evter(button, 'touchTap', pick)
    this.oz_evter(this.koi_b, 'touchTap', () => Tools.pop_view('HeroXyLevelView'))
    this.oz_evter(this.hear_b, 'touchTap', () => Tools.pop_view('XueTongAlert', { mid: this.mid }))
    // Without a hero the button opens the picker and sends nothing.
    this.oz_evter(this.wish_b, 'touchTap', () =>
      this.mid ? Tools.cs_data({ t: OZ_NETS.CS_XUYUAN, mid: this.mid }) : pick(),
    )
    this.fresh_cview()
  }

  /** With a hero who was picked, or with what a wish has brought: that is shown until the next one. */
  override fresh_cview(told = this.told): void {
    // An award without a mid keeps the present hero.
    const { mid = this.mid, xyd } = told
    const { xuyuan_lv: level, xuyuan_energe: energy } = retrv('HeroProxy')
    const kind = mid ? get_hero(mid) : undefined
    this.told = told
    // Compared before this.mid is overwritten, or a change would never be noticed and stored.
    if (mid !== this.mid) Tools.set_own_entry(CHOSEN, mid)
    this.mid = mid
    this.avatar.visible = this.hear_b.visible = !!kind
    this.first_b.visible = !kind
    if (kind) this.avatar.change_data(mid, { breath: true })
    this.granted_g.visible = !!xyd
    this.granted.set_data(xyd ?? [])
    this.lv_t.text = `${Lang.wish_title} ${level}${Lang.ji}`
    this.energy_t.text = Tools.format(Lang.wish_energy, energy, energy_at(level))
    // 4 energy at level 3, which holds 24, fills about 17 percent; energy beyond the cap stays at
    // 100.
    this.bar.value = Math.min(100, (100 * energy) / energy_at(level))
    this.price_t.text = kind
      ? Tools.format(Lang.wish_price, WISH_ENERGY, ApiTool.getItem(kind.equip_id)?.name, fragments_for(kind.Talent))
      : Lang.wish_first
    this.wish_b.dimmed = energy < WISH_ENERGY
    set_tishi(this.koi_b, !!Tools.get_tishi(hero_dots.koi))
  }
}
