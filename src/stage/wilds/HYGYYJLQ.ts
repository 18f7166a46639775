/*
 * Sums up a collection: the totals gy_add and ds_add come with the popup, while the rows for the
 * districts are read from lq_gy_list in HYProxy.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { limits } from '../state/wilds/route_rules'
import { HYGYLQRender } from './HYGYLQRender'
import skin from './HYGYYJLQ.skin.xml'

const ROW = 72
const MOST = 330

/** Tells what the districts have brought together. */
export class HYGYYJLQ extends popup(skin)<{ gy_add: number; ds_add: number }> {
  override init_view_by_type(): void {
    const { gy_add, ds_add } = this.adata
    const { lq_gy_list, progress } = retrv('HYProxy')
    this.harvest_list.renderer = HYGYLQRender
    this.harvest_list.data = lq_gy_list
    // Grows with the rows up to 330: 4 rows take 288, while 5 would need 360 and are held at 330.
    this.list_s.height = Math.min(MOST, lq_gy_list.length * ROW)
    // A sum of 0 is filtered out, so no cell is shown for a gain that wasn't made.
    this.award_ui.set_data(
      [
        { type: itemtype.GY, id: 0, num: gy_add },
        { type: itemtype.MORENUM, id: OZ_ITEM.dsui, num: ds_add },
      ].filter(({ num }) => num),
    )
    this.time_t.textFlow = Tools.setKeywordColor2(Tools.format(Lang.hy_gy_yjlq_time_desc, limits(progress).minutes), [
      colors.red,
      colors.green,
    ])
  }
}
