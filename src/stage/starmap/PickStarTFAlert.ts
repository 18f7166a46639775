/*
 * Builds one row per talent from TOWERBUFF, the proxy's talent levels and the heroes she has, then
 * sorts the rows by whether they can be raised.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import skin from './PickStarTFAlert.skin.xml'
import { order, PickStarTFRender, type Talent } from './PickStarTFRender'

/** The talents of the tower: first those that can be raised. */
export class PickStarTFAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.TOWERBUFF', 'api.XUETONG']

  override init_view_by_type(): void {
    this.skill_list.renderer = PickStarTFRender
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { talent_lv } = retrv('PickStarProxy')
    const rows = ApiTool.getAPI('TOWERBUFF')
    const talents = rows
      .filter(({ level }) => level === 1)
      .map(({ type, name, skill_icon, xuetong_unlock }): Talent => {
        const lv = talent_lv[type] ?? 0
        // A talent with a level is not locked, whatever heroes she has. At level 0 it needs a hero
        // found by xuetong_unlock.
        const locked = !lv && !retrv('HeroProxy').get_heroes_by_search(null, [xuetong_unlock]).length
        // The number of rows of a type is its top level: with five rows, lv 5 is the top.
        const at_top = lv === rows.filter((row) => row.type === type).length
        const state = locked ? order.locked : at_top ? order.at_top : order.open
        return { type, name, lv, icon: `${skill_icon}_png`, xuetong_unlock, order: state }
      })
    this.skill_list.data = talents.sort((one, other) => other.order - one.order || one.type - other.type)
  }
}
