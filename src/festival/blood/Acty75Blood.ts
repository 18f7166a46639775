/*
 * Lists the blood lines of the activity's heroes, each with its gain and its heroes, and below
 * them the points that children have brought. The lines are derived from the heroes, so a hero and
 * its line cannot disagree.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { blood_line_of, blood_lines, bonus_of, heroes_of, most_child_points } from '../state/blood/acts'
import { line_of } from '../state/blood/lines'
import skin from './Acty75Blood.skin.xml'
import { BloodLineRender } from './BloodLineRender'

/** Who has a hero of the activity's blood lines has better children of that line, and they bring points. */
export class Acty75Blood extends popup(skin)<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty75Blood'

  override init_view_by_type(): void {
    this.list.renderer = BloodLineRender
    // Opening the view puts out the dot that led here.
    light(event_dot(this.adata.act_id, 'blood'), false)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { act_id } = this.adata
    const heroes = heroes_of(act_id)
    // The most points depend on her VIP level.
    const most = most_child_points(retrv('GameProxy').user_vip)
    const { point_xt } = line_of(act_id).acty_of(act_id)
    this.list.data = blood_lines(heroes).map((line) => ({
      line,
      gain: bonus_of(act_id),
      heroes: heroes.filter((hero) => blood_line_of(hero) === line),
    }))
    // Points above the most are not shown: 120 points with a most of 100 read as 100 of 100.
    this.points_t.text = Tools.format(Lang.acty75111, Math.min(point_xt, most), most)
  }
}
