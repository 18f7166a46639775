/*
 * Lists the whole CITYFLOWER table in a popup, one FlowerKindRender to a row; the renderer is set
 * before the list first gets its data.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { popup } from '#ui/base/view'
import skin from './Acty540HHAlert.skin.xml'
import { FlowerKindRender } from './FlowerKindRender'

export class Acty540HHAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.CITYFLOWER']

  override init_view_by_type(): void {
    this.flower_list.renderer = FlowerKindRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.flower_list.data = ApiTool.getAPI('CITYFLOWER')
  }
}
