/*
 * Carries out on the client what the server decides about heroes' skins that are bought, given or
 * asked for. A successful purchase parts on to_id: with a friend it becomes a gift, which is
 * announced and may answer a request, and without one the skin goes to her own hero. The names in
 * a gift's announcement come from zs_skin_info, which therefore has to be filled before the
 * purchase is sent. A skin accepted from a letter ends in the same add_skin as a bought one.
 */
import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE, WEB_NOTICE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { SkinMessage } from '#core/names/messages/player'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { jiban_type } from '#core/names/palace'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { state_changed } from '#core/views/changed'
import { type SkinSale, sale_of, skin_in, skin_post } from '../skin_sales'
import { skin_letters, skin_purchase, skin_request } from './outcomes'

type Bought = Replies['SC_XZSHOP_BUY']

/** What the chat knows the news of a gift by. */
const GIFT_NEWS = 21

/**
 * Lighting goes through this name too, so a type of 2 stands for shouqi_xzshop_2 wherever the dot
 * is used.
 */
export const post_dot = (type: skin_post): string => `shouqi_xzshop_${type}`
export const light_post = (type: skin_post, lit = true): void => light(post_dot(type), lit)

/**
 * The choice of text waits for the reply: with a to_id the friend is the reason, otherwise she
 * herself. For a skin already owned that means xzshop013 for a gift and xzshop005 for her own
 * purchase.
 */
const refusal =
  (own: string, gift: string) =>
  ({ to_id }: Bought): void =>
    fronts.float(text_of(to_id ? gift : own))

function tell_friend(to_id: number, id: skin_post): void {
  // Gifts and requests can start from different popups, so all four are closed without asking
  // which one is open.
  for (const name of ['XZShopBuyAlert', 'XZShopFunAlert', 'XZShopFun2Alert', 'ActyZQHYAlert'] as const)
    fronts.close_pop(name)
  senders.web_notice({ type: WEB_NOTICE.XZSHOP, to_id, id })
}

function add_skin(sale: SkinSale): void {
  const id = skin_in(sale)
  const mid = sale.hero_id
  // The hero gets the skin first, so that the popup and the refreshed screen below already find it
  // there.
  retrv('HeroProxy').addHeroSkin(id)
  const mn = retrv('PalaceProxy').get_curr_mn_bymid(mid)
  fronts.pop_view('JFengGiftAlert', { type: jiban_type.SKIN, mn, reward: id })
  fronts.fresh_view({ id, leave: '0' }, 'ZhuangbanScreen')
}

/** The shop of heroes' skins, and the gifts and requests between friends. */
export class RoyalShop {
  /** The list of messages that came last, and its kind. */
  xzshop_info_data: readonly SkinMessage[] = []
  xzshop_info_total = 0
  xzshop_info_type = 0
  /** The gift that is on its way: to whom, which skin, and the request that it answers. */
  zs_skin_info: { name: string; skin: string; id?: number | undefined } | undefined
  /** The skin that a gift or a request is about. */
  scr_xz_info: SkinSale | undefined

  set_cur_zx(sale: SkinSale): void {
    this.scr_xz_info = sale
  }

  xzshop_buy = answer<'SC_XZSHOP_BUY'>({
    [skin_purchase.bad]: 'err01',
    [skin_purchase.elsewhere]: 'hefu04',
    [skin_purchase.used_up]: 'xzshop024',
    [skin_purchase.no_cards]: 'xz_royal_not_enough',
    [skin_purchase.no_friend]: 'hy117',
    [skin_purchase.owned]: refusal('xzshop005', 'xzshop013'),
    [skin_purchase.no_hero]: refusal('xzshop006', 'xzshop014'),
    [skin_purchase.given]: refusal('xzshop008', 'xzshop015'),
    [skin_purchase.too_poor]: jumps.offer_gold,
    [skin_purchase.no_zijin]: jumps.offer_zijin,
    [skin_purchase.done]: (reply) => {
      const cards = reply.royal
      // Done before gift and purchase part, since cards can pay for either. With 0 or no cards the
      // pack is left alone.
      if (cards) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.royal_dh_card, num: cards }])
      if (reply.to_id) this.#given(reply)
      else this.#bought(reply)
    },
  })

  xzshop_sy = answer<'SC_XZSHOP_SY'>({
    [skin_request.bad]: 'err01',
    [skin_request.owned]: 'xzshop021',
    [skin_request.no_hero]: 'xzshop006',
    [skin_request.given]: 'xzshop008',
    [skin_request.twice]: 'xzshop023',
    [skin_request.done]: ['xzshop022', ({ to_id }) => to_id && tell_friend(to_id, skin_post.request)],
  })

  xzshop_info = answer<'SC_XZSHOP_INFO'>({
    // The default of total reads data, so data has to stand before it. A reply with neither gives
    // an empty list and 0.
    other: ({ state, data = [], total = data.length, askMsg }, { request }) => {
      // The kind of list is taken from the request. Without a usable one nothing is stored, and
      // the list shown before remains.
      const type = Number(request.type)
      if (!type) return
      // When there are no letters the list is emptied and not kept, or the letters of the former
      // kind would stand under the new type.
      const came = state !== skin_letters.none
      this.xzshop_info_data = came ? data : []
      this.xzshop_info_total = came ? total : 0
      this.xzshop_info_type = type
      if (askMsg) light_post(skin_post.request)
      // Comes after askMsg and has the last word on the list just fetched: a request list with a
      // total of 0 puts out the dot that askMsg has lit. Kinds above request have no dot here.
      if (type <= skin_post.request) light_post(type, this.xzshop_info_total > 0)
    },
  })

  /**
   * Takes no reply, so the popup closes and the main one refreshes whatever the outcome was.
   */
  xzshop_jj(): void {
    fronts.close_pop('XZShopFun2Alert')
    fronts.fresh_view(true, 'XZShopMainAlert')
  }

  xzshop_js = answer<'SC_XZSHOP_JS'>({
    // The empty handler keeps a refusal from falling to other, where a skin would be looked for.
    [plain_outcome.refused]: () => {},
    other: ({ skin }) => {
      const sale = skin && sale_of(skin)
      // With no skin in the reply, or one that has no sale, nothing is added and the popup stays
      // open.
      if (!sale) return
      fronts.close_pop('XZShopFunAlert')
      add_skin(sale)
      fronts.fresh_view(true, 'XZShopMainAlert')
    },
  })

  #given({ to_id }: Bought): void {
    const { name, skin, id } = this.zs_skin_info ?? {}
    fronts.float(Lang.xzshop016)
    senders.web_msg({ type: GIFT_NEWS, to: name, to_id, skin }, MSG_TYPE.system)
    // Only a gift that answers a request has this id. One given unasked has no request to settle.
    if (id) fronts.cs_data({ t: OZ_NETS.CS_XZSHOP_JJ, id })
    tell_friend(to_id, skin_post.gift)
  }

  #bought({ id, royal }: Bought): void {
    // The id in the reply is that of a row in SKINSHOP. The skin's own id is worked out from the
    // row by skin_in.
    const sale = id && ApiTool.getAPINode('SKINSHOP', { id })
    if (!sale) return
    const hero = retrv('HeroProxy').get_hero_by_mid(sale.hero_id)
    // Set before add_skin, so that what it opens and refreshes can already see the level. It needs
    // both a hero she has and cards in the reply.
    if (hero && royal) hero.skin_level[skin_in(sale)] = 1
    fronts.close_pop('XZShopBuyAlert')
    add_skin(sale)
    // The level was written straight into the hero, so the screens are told of the change here.
    state_changed()
  }
}
