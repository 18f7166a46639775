/*
 * Shows the heirlooms of one type beside the skill of that type. The number in adata is the key to
 * both tables, CHUANCHENG for the list and CCSKILL for the words.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import skin from './CangJingGeCChengAlert.skin.xml'
import { ChuanJiaRender } from './ChuanJiaRender'

/** The heirlooms of a kind, and the skill that they teach. */
export class CangJingGeCChengAlert extends popup(skin)<number> {
  static override readonly oz_support = () => ['api.CHUANCHENG', 'api.CCSKILL']

  override init_view_by_type(): void {
    this.list.renderer = ChuanJiaRender
    this.fresh_cview()
  }

  /**
   * Holds all that depends on the tables, so it can run again without setting the renderer anew. A
   * type without rows gives an empty list, and one without a skill gives blank texts.
   */
  override fresh_cview(): void {
    const type = Number(this.adata)
    const skill = ApiTool.getAPINode('CCSKILL', { type })
    this.alert_title_t.text = Lang.hall_collections[0] ?? ''
    this.list.data = ApiTool.getAPINodes('CHUANCHENG', { type }) ?? []
    this.skill_t.text = skill?.name ?? ''
    this.text_t.text = skill?.description ?? ''
  }
}
