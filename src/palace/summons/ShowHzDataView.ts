import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { facts_of } from '../common/facts'
import { half_figure_of } from '../common/heads'
import type { ChildRecord } from '../state/records'
import skin from './ShowHzDataView.skin.xml'

/** A newborn; without one, the youngest. The scene that told of the birth is left with it. */
export class ShowHzDataView extends popup(skin)<{ child?: ChildRecord | undefined; from_scene?: string }> {
  static override readonly oz_support = () => ['api.XUETONG']

  override init_view_by_type(): void {
    const child = this.adata.child ?? Tools.retrv('PalaceProxy').hzs_list1[0]
    if (!child) return
    const facts = facts_of(child, 'yehd').map(({ caption, value }) => `${caption}　${value}`)
    this.figure_p.source = half_figure_of(child)
    this.facts_t.text = facts.join('\n')
  }

  override btn_click(): void {
    this.close_self()
    if (this.adata.from_scene) Tools.notice(OZ_NOTICE.SCENE_BACK)
  }

  override on_remove(): void {
    Tools.retrv('PalaceProxy').delay_show(false)
  }
}
