/*
 * Fills the shared gift screen for the day-and-night act with a title, a gift channel, a renderer
 * and the shelves of that act.
 */
import { ActyTeamShopAlert } from '#activity/common/ActyTeamShopAlert'
import { ActyTeamShopRender } from '#activity/common/ActyTeamShopRender'
import { event_shelves } from '#activity/common/event_shelves'
import type { EventWare } from '#activity/state/event_wares'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { GiftScreen } from '#guild/common/GiftScreen'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_GIFTS } from '#pvp/state/day_rules'
import type { Shelf } from '#ui/trade/ShopUI'

/** Members of a guild give each other tickets for day and night, and exchange them. */
export class JJCKuaFu3ZLScreen extends GiftScreen<EventWare> {
  static override readonly S_NAME = 'JJCKuaFu3ZLScreen'
  /**
   * A static override replaces the parent's list, so the needs of GiftScreen are spread in again,
   * beside those of the shop alert.
   */
  static override readonly oz_support = () => [...GiftScreen.oz_support(), ...ActyTeamShopAlert.oz_support()]

  protected readonly title = Lang.dn_tools[4]
  protected readonly channel = DAY_GIFTS
  protected override readonly renderer = ActyTeamShopRender

  protected shelves(): Shelf<EventWare>[] {
    const run = retrv('Acty2Proxy').check_acty_by_type(arena_act.day_and_night)
    // The arrow function keeps `this` bound to the screen, so the shelves can ask for a redraw
    // later.
    return event_shelves(run, () => this.fresh_cview())
  }
}
