/*
 * Describes one district, its yield and its conditions, and asks the server to unlock it. The
 * refusal getter decides both how ok_b looks and what its tap does, so the two follow one rule: an
 * empty string lets the request through, while a text is floated in its place.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { district_row, output_of } from '../state/wilds/district_rules'
import { landmark_of, unlock_texts } from './district_words'
import skin from './HYDistrictIntroAlert.skin.xml'

/** What a district would yield, and what opens it. */
export class HYDistrictIntroAlert extends popup(skin)<{ district: number }> {
  static override readonly oz_support = () => ['api.HY_DISTRICT', 'api.HY_BATTLE', 'api.HY_AVG', 'api.STAGE']

  private get refusal(): string {
    // Worked out anew at each read, so a tap goes by what HYProxy knows at that time, not by the
    // colours drawn earlier.
    const row = district_row(this.adata.district)
    return !row || retrv('HYProxy').check_unlock(row.id) ? '' : unlock_texts(row).whole
  }

  override init_view_by_type(): void {
    const row = district_row(this.adata.district)
    if (!row) return
    const open = !this.refusal
    this.alert_title_t.text = row.stage_name2
    this.landmark_p.source = landmark_of(row)
    this.text_t.text = row.stage_text1
    this.yield_t.text = Lang.hyassign01 + output_of(row)
    this.need_t.text = unlock_texts(row).whole
    this.need_t.textColor = open ? colors.green : colors.red
    this.ok_b.dimmed = !open
  }

  override btn_click(event: TouchEvent): void {
    const { refusal } = this
    // ok_b doesn't reach the base handler: a refused tap just floats its reason, and a granted one
    // closes the popup here.
    if (event.currentTarget !== this.ok_b) super.btn_click(event)
    else if (refusal) Tools.float(refusal)
    else {
      this.close_self()
      Tools.cs_data({ t: OZ_NETS.CS_HY_UNLOCK_STAGE, stage: this.adata.district })
    }
  }
}
