/*
 * Lists the supporters of one target, or says why the list is empty: nobody has supported yet, or
 * she has no guild.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { ask_support } from '#pvp/state/ask_support'
import { by_support } from '#pvp/state/supporters'
import { popup } from '#ui/base/view'
import skin from './JJCKuaFuSupportXqAlert.skin.xml'
import { JJCKuaFuSupportXqRender } from './JJCKuaFuSupportXqRender'

/** Who has supported the guild's players in the palaces, or that guard of its secret realm. */
export class JJCKuaFuSupportXqAlert extends popup(skin)<{ stype: number } | undefined> {
  override init_view_by_type(): void {
    this.paged.list.renderer = JJCKuaFuSupportXqRender
    this.paged.empty = retrv('UnionProxy').union_name ? Lang.kfjjcgw13 : Lang.kfjjcgw12
    this.paged.refreshSkin()
    ask_support(this.adata?.stype)
    // Draws what the proxy already holds, without waiting for the answer to the request above.
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { support_list } = retrv('JingJiProxy').support_of(this.adata?.stype)
    // The sorting works on a copy, so the proxy's own list keeps its order.
    this.paged.set_data(support_list.toSorted(by_support))
  }
}
