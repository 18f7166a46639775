import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { popup } from '#ui/base/view'
import skin from './FishXZYGAlert.skin.xml'
import { RodRender } from './RodRender'

const RODS = 3

/** The rods, those that she has and those that she can get. */
export class FishXZYGAlert extends popup(skin)<{ act_id: number }> {
  static override readonly oz_support = () => ['api.FISHEQUIP']

  override init_view_by_type(): void {
    this.rod_list.renderer = RodRender
    retrv('TeamFishProxy').see_rods()
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.rod_list.data = (ApiTool.getAPI('FISHEQUIP') ?? []).filter(({ id }) => id <= RODS)
  }
}
