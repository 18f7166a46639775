import { ApiTool } from '#core/tables/ApiTool'
import { popup } from '#ui/base/view'
import { GRADES, SECRET } from '../state/maps/rules'
import skin from './CbtHeChengAlert.skin.xml'
import { CbtHeChengRender } from './CbtHeChengRender'

export class CbtHeChengAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.CB_CRAFT']

  override init_view_by_type(): void {
    this.list.renderer = CbtHeChengRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.list.data = ApiTool.getAPI('CB_CRAFT').filter(({ treasure }) => treasure in GRADES || treasure === SECRET)
  }
}
