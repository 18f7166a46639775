/*
 * Sells an event's wares, or its gift packs in a subclass that sets `packs`. Opening it asks the
 * server for what the shelves depend on, and the shelves are then built from the schedule id. For
 * members of a guild with a gift channel for the event, each shelf also gets a button to the
 * gifts.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { address_of, type GiftChannel } from '#guild/state/gifts/channels'
import type { Shelf } from '#ui/trade/ShopUI'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { type EventWare, wares_of } from '../state/event_wares'
import { ActyTeamShopRender } from './ActyTeamShopRender'
import { event_shelves } from './event_shelves'

export interface EventShopParam {
  act_id?: Id
  /** Schedule id. */
  act_open_id: Id
}

/** The shop of an event. `CS_ACTYXL_SHOP` tells what she has bought. */
export class ActyTeamShopAlert extends WaresAlert<EventWare, EventShopParam> {
  static override readonly S_NAME: string = 'ActyTeamShopAlert'
  static override readonly oz_support = () =>
    ['ACTYQXBZSHOP', 'ACTY146_LIBAO', 'LIBAO', 'RECHARGE'].map((name) => `api.${name}`)

  protected override readonly renderer = ActyTeamShopRender

  /** It shows the gift packs in place of the shop. */
  protected readonly packs: boolean = false

  protected get title(): string {
    return Lang.event_shop
  }

  override init_view_by_type(): void {
    super.init_view_by_type()
    // What these requests call `act_id` is the schedule id here, not the optional `act_id` of the
    // parameter.
    const { act_open_id: act_id } = this.adata
    // Wares may be tied to a gift pack through `limit_libao_id`; the event's main data is asked
    // for just when there is such a ware.
    const has_packs = wares_of(act_id).some(({ limit_libao_id }) => limit_libao_id)
    if (has_packs) Tools.cs_data({ t: OZ_NETS.CS_146_MAIN, act_id })
    for (const request of this.gift_asks()) Tools.cs_data(request)
  }

  /** Where members of a guild give each other the event's coin. */
  private get gifts(): GiftChannel | undefined {
    const union = retrv('UnionProxy')
    // Undefined for the gift packs, outside a guild, or without a channel. Both the request and
    // the button hang on this, so they come and go together.
    return this.packs || !union.union_id ? undefined : union.gifts_of_act(this.adata.act_id)
  }

  /** What tells of the gifts that wait for her. */
  private gift_asks() {
    const { act_open_id } = this.adata
    // An empty list when there is no channel, so that callers can loop over it without a check.
    return this.gifts ? [{ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(this.gifts), act_open_id }] : []
  }

  protected tabs(): Shelf<EventWare>[] {
    const { act_open_id, act_id } = this.adata
    const shelves = event_shelves(act_open_id, () => this.fresh_cview(), this.packs)
    const { gifts } = this
    if (!gifts) return shelves
    const button = {
      label: Lang.acty228_05,
      // Asks again at the tap, with the same request as on opening, so that the gifts are up to
      // date.
      action: () => Tools.pop_view('UnionJingJiZLScreen', { act_id, act_open_id, net: this.gift_asks() }),
      ts: !!Tools.get_tishi(gifts.dot),
    }
    // The shelves are copied with the button added; the ones that `event_shelves` gave are left
    // unchanged.
    return shelves.map((shelf) => ({ ...shelf, button }))
  }
}
