/*
 * Fills in what the gift screen of an event needs: title, rules, renderer, channel and shelves.
 * All of it hangs on the parameter, where act_id picks the rules and the channel, and act_open_id
 * the shelves.
 */
import { ActyTeamShopAlert, type EventShopParam } from '#activity/common/ActyTeamShopAlert'
import { ActyTeamShopRender } from '#activity/common/ActyTeamShopRender'
import { event_shelves } from '#activity/common/event_shelves'
import type { EventWare } from '#activity/state/event_wares'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { arena_act } from '#pvp/state/arena_acts'
import type { Shelf } from '#ui/trade/ShopUI'
import { GiftScreen } from '../common/GiftScreen'

/** The shop of an event in which members of a guild give each other its coin. */
export class UnionJingJiZLScreen extends GiftScreen<EventWare, EventShopParam> {
  static override readonly S_NAME = 'UnionJingJiZLScreen'
  static override readonly oz_support = () => [...GiftScreen.oz_support(), ...ActyTeamShopAlert.oz_support()]

  protected override readonly title = Lang.event_shop
  /**
   * Number lets an act_id given as text match as well. Acts other than raids leave rules
   * undefined.
   */
  protected override readonly rules = Number(this.adata.act_id) === arena_act.raids ? 'act_qxbz_shop189' : undefined
  protected override readonly renderer = ActyTeamShopRender
  /**
   * Field initializers run as soon as the base constructor returns, so adata must be set by then.
   */
  protected override readonly channel = retrv('UnionProxy').gifts_of_act(this.adata.act_id)

  protected shelves(): Shelf<EventWare>[] {
    return event_shelves(this.adata.act_open_id, () => this.fresh_cview())
  }
}
