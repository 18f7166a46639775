import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { type ChildRecord, full_name, is_small } from '../state/records'
import skin from './PalaceTip.skin.xml'

const STAYS = 3000

/** Tells that a child was born or has come of age. It goes by itself, or with a tap. */
export class PalaceTip extends widget(skin)<{ data: ChildRecord }> {
  override pre_init(): void {
    const child = this.adata.data
    const news = child.name || !is_small(child) ? Lang.tip_grown : Lang.tip_born
    this.head.data = child
    this.news_t.text = Tools.format(news, Lang.yxd26[child.palace_id], full_name(child))
    this.oz_evter(this, 'touchTap', this.remove_self)
    this.oz_time(this.remove_self, this, STAYS)
  }
}
