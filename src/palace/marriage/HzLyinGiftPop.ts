/*
 * Lists gift levels from the best down to the lowest allowed and acts on the one tapped. Without a
 * bargain the choice goes to HeiShiShangJiaView; within one it goes to the server, as a purchase
 * or as a new bid. `least` sets the end of the list and also decides which answer closes the deal.
 */
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { BEST_GIFT, least_gift } from '../state/childhood'
import skin from './HzLyinGiftPop.skin.xml'
import { type GiftRow, HzLyinGiftRender } from './HzLyinGiftRender'

interface GiftChoice {
  meili: number
  strengthen_level: number
  cur_gift?: number
  /** In a bargain: the level that the deal asks for, and whether she answers a bargain. */
  kanjia?: number
  re_kanjia?: boolean
  cxg_id?: Id
  zinv_id?: Id
  /** Whose child it is. */
  to_id?: Id
  sj_id?: Id
}

/** The level of a betrothal gift: to ask for, or to bargain with. */
export class HzLyinGiftPop extends popup(skin)<GiftChoice> {
  static override readonly oz_support = () => ['api.PINLI']

  /**
   * A first bid must beat the asked level: 3 gives 4, but never more than `BEST_GIFT`. An answer
   * may go one below: 3 gives 2, and 1 stays 1.
   */
  private get least(): number {
    const { kanjia, re_kanjia } = this.adata
    if (!kanjia) return least_gift(this.adata)
    return re_kanjia ? Math.max(1, kanjia - 1) : Math.min(kanjia + 1, BEST_GIFT)
  }

  override init_view_by_type(): void {
    const { kanjia, cur_gift } = this.adata
    // Counts down from the best, both ends included. Were `BEST_GIFT` 5 and the least 3, the
    // length would be 3 and the levels 5, 4, 3.
    const levels = Array.from({ length: BEST_GIFT - this.least + 1 }, (_, place) => BEST_GIFT - place)
    this.alert_title_t.text = kanjia ? Lang.hzs82 : Lang.hzs11
    this.gift_list.renderer = HzLyinGiftRender
    this.gift_list.data = levels.map(
      (gid): GiftRow => ({
        gid,
        name: Lang.hzs_gift_render[gid - 1],
        face: gid === cur_gift ? 'row-on' : 'row',
        things: this.things(gid),
      }),
    )
    this.hint_t.present = !!kanjia
    // A tap that carries no item is ignored.
    this.oz_evter(this.gift_list, 'itemTap', ({ item }: ListEvent<GiftRow>) => item && this.select_gift(item.gid))
  }

  /** What it consists of; in a bargain also what she pays for it. */
  private things(gid: number): string {
    const things = ApiTool.getAPINodes('PINLI', { g_id: gid }) ?? []
    const names = things.map(({ name }) => name).join('、')
    // Each thing costs its price times the level: at level 3, prices of 10 and 20 make 30 + 60 =
    // 90. A missing item or unreadable price adds 0.
    const price = things.reduce((sum, { item_id }) => sum + gid * (Number(ApiTool.getItem(item_id)?.Buyprice2) || 0), 0)
    return this.adata.kanjia ? `${names}　${price}${Lang.ybao}` : names
  }

  /**
   * In an answer the lowest row buys at that level, while a higher one goes out as a bid under
   * `sj_id`. An opening bid carries `to_id` instead. The popup closes in each case.
   */
  private select_gift(pinli: number): void {
    const { kanjia, re_kanjia, cxg_id = 0, zinv_id = 0, sj_id = 0, to_id } = this.adata
    if (kanjia === undefined) Tools.fresh_view({ gid: pinli }, 'HeiShiShangJiaView')
    else if (re_kanjia && pinli === this.least) Tools.cs_data({ t: OZ_NETS.CS_BUY_FEIZI, id: cxg_id, pinli })
    else Tools.cs_data({ t: OZ_NETS.CS_CHAT_KANJIA, zinv_id, pinli, ...(re_kanjia ? { id: sj_id } : { to_id }) })
    this.close_self()
  }
}
