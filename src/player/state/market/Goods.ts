/*
 * Keeps what the goods market shows and turns the server's answers about selling and buying there
 * into texts, changes to her belongings and fresh pages. Goods, spirits and weapons share one list
 * of offers and one list of records, so a list that arrives replaces whatever was there, and the
 * mode or kind given with it tells the screen what it holds. An accepted sale takes the goods from
 * her or marks the spirit, while a purchase that succeeds, or comes too late, makes the market ask
 * for its page again.
 */
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Replies, Told } from '#core/names/messages'
import type { MarketOffer, SaleRecord } from '#core/names/messages/player'
import { answer, listed } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { server_clock } from '#core/tools/server_clock'
import { get_item_name } from '#core/tools/things'
import { type_name } from '#hero/state/gems/treasure'
import { at_market_door, LISTED_AS, OFFER_TIME, shelf_of, treasures_of } from '../trading'
import { goods_offer, market_purchase, spirit_offer } from './outcomes'

const MARKET = 'MiBaoSellScreen'

/** The market asks for its page again. */
export const fresh_market = (): void => fronts.fresh_view(true, MARKET)

function take_out({ type, del_arr, sell_id, num, j_inc_id }: Replies['SC_MIBAO_SELL2']): void {
  // An answer that names neither goods nor ids takes nothing away and leaves the selection screen
  // as it is.
  if (!sell_id && !del_arr) return
  // Maps leave one by one, by their own ids. Items go by sell_id, and the rest by a joined key: a
  // j_inc_id of 12 and a sell_id of 3 give "12_3".
  if (type === LISTED_AS.map) for (const id of del_arr) retrv('CbtuProxy').del_treasure_by_id(id)
  else if (type === LISTED_AS.item) retrv('PackProxy').change_item([{ item_id: sell_id, num }])
  else retrv('HeroProxy').del_zhenbao_by_id(`${j_inc_id}_${sell_id}`, num)
  fronts.fresh_view(undefined, 'MiBaoSellSelectScreen')
}

/** Goods, spirits and weapons that players sell each other. */
export class Goods {
  /** The page that is shown, or all that she offers herself; and how many the server has. */
  mibao_data: readonly MarketOffer[] = []
  mibao_total = 0
  mibao_record_info: readonly SaleRecord[] = []
  /** The shelf on which she looks for goods, from 1. */
  MIBAO_SEL = 1

  /** What the filter offers on that shelf: of treasures each type once. */
  goods_on_shelf(): { id: number; txt: string }[] {
    const here = ApiTool.getAPI('CB_PRICE').filter(
      ({ equip_type, equip_id }) => shelf_of(equip_type, equip_id) === this.MIBAO_SEL,
    )
    // A treasure stands here for its type. One that the EQUIPINLAY table does not know yields an
    // empty list, which flatMap drops.
    const treasures = here.flatMap(({ equip_type, equip_id }) =>
      equip_type === itemtype.ZHENBAO ? (ApiTool.getAPINode('EQUIPINLAY', { id: equip_id })?.type ?? []) : [],
    )
    const others = here.filter(({ equip_type }) => equip_type !== itemtype.ZHENBAO)
    // Other goods come first, then the types in the order of their first row: types 3, 5, 3 give
    // two entries, 3 and 5.
    return [
      ...others.map(({ equip_type, equip_id: id }) => ({ id, txt: get_item_name(equip_type, id) })),
      ...[...new Set(treasures)].map((type) => ({ id: treasures_of(type), txt: type_name(type) })),
    ]
  }

  /** A list opens the market in its mode, or is shown there. */
  take_offers(reply: Told<'SC_MIBAO_BUY'>, mode: number): void {
    const data = listed(reply.data, reply)
    // Without a list the earlier offers, their total and the scene all stay.
    if (!data) return
    this.mibao_data = data
    // When the server tells no total, the offers that came are counted. A total of 0 is kept.
    this.mibao_total = reply.total ?? data.length
    // On the market screen the list is only drawn again, and mode is not passed on. Anywhere but
    // there and at its door the list is kept without a change of scene.
    if (AppConfig.CURR_SCENE_ID === MARKET) fronts.fresh_view(undefined, MARKET)
    else if (at_market_door()) fronts.scene_change(MARKET, mode)
  }

  take_records(reply: Told<'SC_MIBAO_BUYRC'>, kind: number): void {
    const data = listed(reply.data, reply)
    if (!data) return
    this.mibao_record_info = data
    fronts.pop_view('MiBaoRecordView', kind)
  }

  readonly mibao_sell = answer<'SC_MIBAO_SELL2'>({
    [goods_offer.bad]: 'err01',
    [goods_offer.short]: 'mb0014',
    [goods_offer.too_many]: 'mb0013',
    [goods_offer.full]: 'mb0016',
    [goods_offer.barred]: 'ld151',
    [goods_offer.done]: ['mb0017', take_out],
  })

  readonly mibao_buy = answer<'SC_MIBAO_BUY_DEAL'>({
    [market_purchase.no_zijin]: 'mb0006',
    [market_purchase.merging]: 'hefu07',
    [market_purchase.full]: 'mb0023',
    [market_purchase.barred]: 'ld151',
    [market_purchase.gone]: ['mb0019', fresh_market],
    [market_purchase.done]: ['p0020', fresh_market],
    [market_purchase.too_poor]: jumps.offer_zijin,
    [market_purchase.withdrawn]: ['mb0040', fresh_market],
    [market_purchase.sold]: ['mb0019', fresh_market],
  })

  readonly elf_buy = answer<'SC_ELF_BUY_DEAL'>({
    [market_purchase.no_zijin]: 'mb0006',
    [market_purchase.merging]: 'hefu07',
    [market_purchase.full]: 'elfcy014',
    [market_purchase.barred]: 'ld151',
    [market_purchase.gone]: ['elfcy037', fresh_market],
    // The text is floated at the end of the handler instead of being paired with it, so an answer
    // without elf_id shows nothing at all.
    [market_purchase.done]: ({ elf_id, buy_uid }) => {
      if (!elf_id) return
      fresh_market()
      // The notice carries only the whole part of the id, so 57.3 goes out as 57, while her own
      // window gets the full id.
      WebTool.web_notice({ to_id: buy_uid, type: WEB_NOTICE.ELF, elf_id: Math.trunc(elf_id) })
      fronts.pop_view('LingYaoNew', { id: elf_id })
      fronts.float(Lang.p0020)
    },
    [market_purchase.too_poor]: jumps.offer_zijin,
    [market_purchase.withdrawn]: ['mb0041', fresh_market],
    [market_purchase.sold]: ['elfcy037', fresh_market],
  })

  readonly elf_sell = answer<'SC_ELF_SELL'>({
    [spirit_offer.bad]: 'err01',
    [spirit_offer.unfit]: 'mb0039',
    [spirit_offer.full]: 'mb0016',
    [spirit_offer.bad_price]: 'elfcy022',
    [spirit_offer.resting]: 'elfcy023',
    [spirit_offer.assists]: 'lyao_zz10',
    [spirit_offer.assisted]: 'lyao_zz11',
    [spirit_offer.armed]: 'lysz10',
    [spirit_offer.barred]: 'ld151',
    [spirit_offer.done]: [
      'mb0017',
      ({ elf_id: id }) => {
        // What is stored is the end of the offer, in server time. Deals looks at this field too: a
        // spirit whose price has come in is removed only if sell is set.
        retrv('LingYaoProxy').update_elf({ id, sell: server_clock.s_time + OFFER_TIME })
      },
    ],
    [spirit_offer.in_lineup]: () => fronts.float(Lang.lyao_zz16 + Lang.lyao_zz17),
  })
}
