/*
 * Shows the name, place and awards of a tale from its row, and on ok_b opens AVGView. The
 * CS_HY_AVG request is handed to that view, not sent from here.
 */
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { tale_row } from '../state/wilds/Story'
import skin from './HYDramaStartAlert.skin.xml'

/** Where the next tale plays and what it brings. It is hers when she has heard it to its end. */
export class HYDramaStartAlert extends popup(skin)<{ id: number }> {
  static override readonly oz_support = () => ['api.HY_AVG']

  override init_view_by_type(): void {
    // Without a row, name and icon become empty strings and award stays undefined.
    const { name = '', icon = '', award } = tale_row(this.adata.id) ?? {}
    this.alert_title_t.text = name
    this.scene_p.source = `banner-${icon}_png`
    this.award_ui.set_data(awards.get_award(award))
  }

  override btn_click(event: TouchEvent): void {
    const { id } = this.adata
    const { ok_b, alert_title_t } = this
    super.btn_click(event)
    // The base class has had the tap by now; just ok_b goes on to the tale.
    if (event.currentTarget !== ok_b) return
    Tools.pop_view('AVGView', {
      type: OZ_AVG.huangyu,
      id,
      title: alert_title_t.text,
      request: { t: OZ_NETS.CS_HY_AVG, id },
    })
  }
}
