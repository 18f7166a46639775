import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { AlertView } from '#ui/base/AlertView'

/** She has shared the game this week: here is her reward. The answer closes it. */
export class WeekShareView extends AlertView<undefined> {
  static override readonly S_NAME = 'WeekShareView'

  override init_view_by_type(): void {
    super.init_view_by_type()
    if (this.str_t) this.str_t.text = Lang.week_share
    if (this.ok_b) this.ok_b.label = Lang.tylistbtn1[0]
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget === this.ok_b) Tools.cs_data({ t: OZ_NETS.CS_SHARE_WEEK })
    else super.btn_click(event)
  }
}
