/*
 * Pages through the announced suits and lists the clothes of the one in view. The figure is given
 * the whole list once and reports moves by index to show, which looks up the name and the clothes.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { popup } from '#ui/base/view'
import { SuitFigure } from '../common/SuitFigure'
import { TaoZhuangDetailRender } from '../common/TaoZhuangDetailRender'
import skin from './PreClothShowAlert.skin.xml'

const TALL = 500

/** Suits that are announced, with their clothes. */
export class PreClothShowAlert extends popup(skin)<{ clothArr: readonly number[] }> {
  static override readonly oz_support = () => ['api.PRECLOTHSHOW', ...SuitFigure.NEEDS]

  override init_view_by_type(): void {
    const { suits, cloth_list } = this
    cloth_list.renderer = TaoZhuangDetailRender
    suits.tall = TALL
    suits.set_data({ suits: this.adata.clothArr, index: 0, moved: (index) => this.show(index) })
    this.show(0)
  }

  private show(index: number): void {
    // An index outside the list becomes suit id 0; where the tables have no rows, the name and the
    // list are empty.
    const suit_id = this.adata.clothArr[index] ?? 0
    this.name_t.text = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })?.suit_name ?? ''
    this.cloth_list.data = (ApiTool.getAPINodes('PRECLOTHSHOW', { suit_id }) ?? []).map(({ cloth_id }) => ({
      cloth_id,
    }))
  }
}
