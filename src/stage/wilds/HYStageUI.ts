/*
 * Draws one district on the map: its name, what it yields, and either the gathered amount or what
 * is needed to open it. Whether HYProxy has a record of the district decides between the two looks
 * and also which popup a tap opens. pre_init sets what stays the same and then calls fresh, which
 * can be repeated as time passes.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Matrix } from '#core/names/matrices'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { amount_text } from '#ui/cells/amounts'
import { type District, is_marrow } from '../state/wilds/district_rules'
import { landmark_of, unlock_texts } from './district_words'
import skin from './HYStageUI.skin.xml'

/** Half hidden by clouds. */
const HAZY: Matrix = [0.4, 0, 0, 0, 74, 0, 0.4, 0, 0, 88, 0, 0, 0.4, 0, 112, 0, 0, 0, 1, 0]
const MINUTE = 60
const BAR = 124

export const picture_of = (row: District): string =>
  is_marrow(row) ? Tools.get_item_res(itemtype.MORENUM, OZ_ITEM.dsui) : Tools.get_item_res(itemtype.GY, 0)

/** A district on the map of the wild domain. */
export class HYStageUI extends widget(skin)<District> {
  /** It stands among the clouds, and the plate above them. */
  readonly landmark = Object.assign(new Picture(), { touchEnabled: false })

  override pre_init(): void {
    this.landmark.source = landmark_of(this.adata)
    this.name_t.text = this.adata.stage_name2
    // The record is looked up on the tap, so a district opened in the meantime leads to the right
    // popup.
    this.oz_evter(this, 'touchTap', () =>
      Tools.pop_view(this.record ? 'HYRecruitAlert' : 'HYDistrictIntroAlert', { district: this.adata.id }),
    )
    this.fresh()
  }

  private get record() {
    return retrv('HYProxy').get_hystage_by_id(this.adata.id)
  }

  /** What has gathered grows each minute; the bar tells how much of it has passed. */
  fresh(): void {
    // Without a record the text tells either that the district can be opened now or, in short,
    // what it still needs.
    const { adata: row, record } = this
    const domain = retrv('HYProxy')
    oz_grayfy(this.landmark, !!record, HAZY)
    this.lock_p.visible = !record
    this.thing_p.present = !!record
    this.thing_p.source = picture_of(row)
    this.text_t.text = record
      ? amount_text(Math.floor(domain.calculate_gy(row.id).outnum))
      : domain.check_unlock(row.id)
        ? Lang.wild_open
        : unlock_texts(row).short
    this.minute_r.visible = !!record
    // 90 seconds after record.time the remainder is 30, which gives 124 * 30 / 60 = 62, half the
    // bar. A record.time ahead of the clock counts as zero, so the width never turns negative.
    if (record) this.minute_r.width = (BAR * (Math.max(0, Tools.s_time - record.time) % MINUTE)) / MINUTE
  }
}
