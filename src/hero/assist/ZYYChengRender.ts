/*
 * Draws one hero of an assist team at the place the screen gives, and opens the window for joining
 * when one who has not joined is tapped.
 */
import { get_hero, hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import type { Point } from '#engine/display/layout'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './ZYYChengRender.skin.xml'

export interface Member {
  mid: number
  unlock: boolean
  support_team_id: number
  /**
   * Set by the screen from its table of places; this row does not read it itself.
   */
  force_pos: Point
}

/** A hero of an assist team. One who has not joined yet is asked by a tap. */
export class ZYYChengRender extends row(skin)<Member> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => {
      const { mid = 0, unlock, support_team_id: id = 0 } = this.data ?? {}
      if (!unlock) Tools.pop_view('ZYJFengAlert', { id, hero_id: mid, hero_name: hero_name(mid) })
    })
  }

  override oz_dataChanged(): void {
    const { mid = 0, unlock = false } = this.data ?? {}
    const hero = get_hero(mid)
    // Undefined for a hero she does not have: then the figure wears skin 0 and the stars stay
    // away.
    const own = retrv('HeroProxy').get_hero_by_mid(mid)
    this.figure_p.source = Tools.get_mn_res(mid, 'role', own?.use_skin ?? 0)
    this.name_t.text = hero?.hero_name ?? ''
    this.name_t.textColor = Tools.cal_ly_talent_cor(hero?.Talent ?? 1)
    this.lock_p.visible = !unlock
    this.stars.present = unlock && !!own
    if (own) this.stars.init_multiui(Tools.get_hero_star(own))
    oz_grayfy(this.figure_p, unlock)
    // A member who has joined gets no dot, even if can_unlock_person still names that hero.
    set_tishi(this.figure_g, !unlock && retrv('HeroProxy').can_unlock_person[mid], { right: 20, top: 20 })
  }
}
