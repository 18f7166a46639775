/*
 * Shows one place of the lineup, either with its hero or as free, and opens the hero's page or the
 * pick list on a tap. The taps are wired once and read the row's data when they happen, so they
 * follow the row when it is given another place.
 */
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Point } from '#engine/display/layout'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import type { HeroRecord } from '../state/record'
import skin from './HeroQueueRender.skin.xml'
import { name_with_plus } from './TeamHeroRender'

export interface Place {
  /** Nobody: it is free. */
  hero?: HeroRecord | undefined
  ts?: unknown
  force_pos: Point
}

/** A place of the main lineup. Its hero leads to her page, its button to the pick list. */
export class HeroQueueRender extends row(skin)<Place> {
  override init_render(): void {
    this.oz_evter(this.hero_g, 'touchTap', () => {
      if (this.data?.hero) retrv('HeroProxy').check_hero_xmgl_by_id(this.data.hero.id)
    })
    this.oz_evter(this.select_b, 'touchTap', () =>
      Tools.pop_view('HeroSelectView', { type: 1, team: retrv('HeroProxy').get_team(), team_id: lingyao_team.default }),
    )
  }

  override oz_dataChanged(): void {
    const { hero, ts } = this.data ?? {}
    // State and dot are set before the early return, so a row that loses its hero turns free. Its
    // pictures and texts are not cleared and keep the former hero's values.
    this.currentState = hero ? '' : 'free'
    set_tishi(this.hero_g, ts, { right: 30, top: 20 })
    if (!hero) return
    this.figure_p.source = Tools.get_mn_res(hero.mid, 'role')
    this.type_p.source = Tools.get_hero_type_res(hero.mid)
    this.level_t.text = `${hero.level}${Lang.ji}`
    this.name_t.text = name_with_plus(hero.mid, hero.quality)
    this.name_t.textColor = Tools.cal_quality_cor(hero.quality)
    this.star_ui.init_multiui(Tools.get_hero_star(hero))
  }
}
