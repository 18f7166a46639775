import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { ball_award } from '../state/jfs/rules'
import { type Ball, standing_of } from './HKXLiRender'
import skin from './XQLHeAlert.skin.xml'

/** What a ball holds that she has caught already, or cannot catch yet. */
export class XQLHeAlert extends popup(skin)<Ball> {
  override init_view_by_type(): void {
    const { need_point } = this.adata
    this.awards.set_data(ball_award(this.adata))
    this.need_t.text = standing_of(this.adata).done ? Lang.tylistbtn1[2] : Tools.format(Lang.hkxx06, need_point)
  }
}
