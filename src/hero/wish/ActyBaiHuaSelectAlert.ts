/*
 * Lists the member's heroes that have an equip_id and marks the chosen one. A tap redraws the mark
 * and at once passes the mid to HeroXuyuanView, so both buttons merely close the popup and there
 * is nothing to confirm or undo.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type Portrait, TeamDHHeroRender } from '#hero/common/TeamDHHeroRender'
import { popup } from '#ui/base/view'
import skin from './ActyBaiHuaSelectAlert.skin.xml'

/** Picks the hero of a wish. */
export class ActyBaiHuaSelectAlert extends popup(skin)<{ mid: number }> {
  override eject = 0
  /**
   * Built once when the popup is made, with the highest Talent first and the lower mid first among
   * equals. filter returns a new array, so sorting leaves hero_arr in its own order.
   */
  private readonly heroes = retrv('HeroProxy')
    .hero_arr.filter(({ mid }) => get_hero(mid)?.equip_id)
    .sort((a, b) => b.Talent - a.Talent || a.mid - b.mid)

  override init_view_by_type(): void {
    const { paged } = this
    paged.per_page = OZ_COMMON.PAGE_NUM
    paged.list.renderer = TeamDHHeroRender
    this.oz_evter(paged.list, 'itemTap', ({ item }: ListEvent<Portrait>) => {
      if (!item) return
      this.fresh_list(item.mid)
      Tools.fresh_view({ mid: item.mid }, 'HeroXuyuanView')
    })
    for (const button of [this.back_ui.back_b, this.done_b]) this.oz_evter(button, 'touchTap', this.close_self)
    this.num_t.text = `${Lang.h0101}：${this.heroes.length}`
    this.fresh_list(this.adata.mid)
  }

  private fresh_list(chosen: number): void {
    this.paged.set_data(this.heroes.map(({ mid }) => ({ mid, chosen: mid === chosen })))
  }
}
