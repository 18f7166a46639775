import { retrv } from '#core/facade/proxies'
import { BRAWL_ITEMS } from '#pvp/state/brawl_rules'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import skin from './Acty500ItemAlert.skin.xml'
import { BrawlItemRender } from './BrawlItemRender'

/** Things that strengthen her side: for the next duel, or for all as long as she has them. */
export class Acty500ItemAlert extends popup(skin)<undefined> {
  override init_view_by_type(): void {
    this.item_list.renderer = BrawlItemRender
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { items } = retrv('JingJiProxy').brawl
    this.item_list.data = BRAWL_ITEMS.map(({ item }, slot) => ({ slot, item, use: items[slot] ?? 0 }))
  }
}
