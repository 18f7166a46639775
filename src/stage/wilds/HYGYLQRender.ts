/*
 * Draws one harvest as a row with the district's name and picture, the minutes and the sum gained,
 * and leaves the row as it is when the data or its district is missing.
 */
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { Harvest } from '../state/wilds/Districts'
import { district_row } from '../state/wilds/district_rules'
import skin from './HYGYLQRender.skin.xml'
import { picture_of } from './HYStageUI'

/** What a district has brought, and in how many minutes. */
export class HYGYLQRender extends row(skin)<Harvest> {
  override oz_dataChanged(): void {
    const district = district_row(this.data?.stage)
    if (!this.data || !district) return
    this.name_t.text = district.stage_name2
    this.time_t.text = `${this.data.outtime}${Lang.ld042}`
    this.thing_p.source = picture_of(district)
    this.sum_t.text = `+${amount_text(this.data.outnum)}`
  }
}
