/*
 * Turns the server's answers to items used, sold, bought and exchanged into changes of the bag and
 * the views. Each handler is a table from an outcome code to a text key, a function or both. On
 * success it first brings PackProxy up to date, then closes, refreshes or opens the views that
 * depend on it. Purchases take the longest path: #bought compares the counts before and after, and
 * hands the gain on to pop-ups, event buttons and purchase counters.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Question, Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { scdj } from '#core/names/palace'
import { notice_type } from '#core/names/social'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { tries_counters } from '#core/tools/tries'
import { state_changed } from '#core/views/changed'
import type { ViewName } from '#core/views/names'
import { is_arena_point, show_gain } from './Counts'
import { heirloom_use, item_exchange, item_purchase, item_sale, pack_opening, stamina_use } from './outcomes'

/** Views that show what a gift pack may have changed. */
const SHOWS_PACKS: readonly (readonly [view: ViewName, body?: unknown])[] = [
  ['ZFXQScreen'],
  ['ZFPYScreen'],
  ['Acty500ItemAlert', 1],
  ['Acty538Screen', 'fresh_pieces'],
]

/**
 * Closed once a pack is open, before the views of SHOWS_PACKS are refreshed.
 */
const CLOSED_BY_PACKS = ['GiftAlert', 'PackUseItemView', 'GetWayView', 'XinWuHCheng'] as const

const { xhjzlbao, xhyflbao, txs, mslp, gslp, jzlp } = OZ_ITEM
/** Bought for a draw: the player sees them at once. */
const FOR_DRAWS: readonly number[] = [xhjzlbao, xhyflbao, scdj.jplj, txs, mslp, gslp, jzlp]
/**
 * In these scenes a purchase of whatever item is shown as a gain; SHOWN_ITEMS are shown in
 * whatever scene.
 */
const SHOWN_SCENES = ['Acty75Screen', 'Acty139Screen']
const SHOWN_ITEMS: readonly number[] = [OZ_ITEM.znq_lq, OZ_ITEM.pick_cloth]

/** Events whose button shows how many of the item there are. */
const BUTTONS: Record<number, ViewName> = { [OZ_ITEM.qmf]: 'Acty533Screen', [OZ_ITEM.xyf]: 'Acty543Screen' }

/** Of some things she may buy only so many. */
function count_limited(id: number, gain: number, bought: number): void {
  // This count grows by what came into the bag, the other branches by the number of the purchase.
  // The two differ where the bag's count rose by something other than that number.
  if (id === xhjzlbao) {
    const draw = find_proxy('XXiuProxy')
    if (draw) draw.junzi_buy_num += gain
    state_changed()
  } else if (id === OZ_ITEM.znq_lq) {
    const draw = find_proxy('ZNQ3Proxy')
    if (draw) draw.buy_num += bought
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, id, 'GetWayView')
  } else tries_counters.get(id)?.(bought)
}

/** The heroes in a pack: itself, or the one whose fragments it holds. */
function heroes_of({ awards }: Replies['SC_PACK_LIBAO_USE']) {
  // An award of type HERO names the hero itself, all else is looked up as a fragment by equip_id.
  // Where no hero matches, the entry stays with an undefined id, so the result keeps the length
  // and order of the awards.
  return awards.map(({ type, id, shuliang: num }) => {
    const hero = type === itemtype.HERO ? id : ApiTool.getAPINode('HERO', { equip_id: id })?.id
    return { id: hero, type, num }
  })
}

/**
 * Does nothing without the companion's proxy or a foods_list, which lets use_libao_cb call it for
 * every opened pack.
 */
function feed({ foods_list, userNum }: Replies['SC_PACK_LIBAO_USE']): void {
  const companion = find_proxy('TongPaoProxy')
  if (!companion || !foods_list) return
  companion.fresh_food_arr?.(foods_list)
  if (companion.tp_info) companion.tp_info.lihe_num = userNum
  fronts.fresh_view(notice_type.touwei_info, 'TongPaoScreen')
}

/** Items used, sold and bought. */
export class Use {
  use_tili_cb = answer<'SC_PACK_USE_TILI_ITEM'>({
    [stamina_use.none_left]: ['p0024', () => fronts.close_pop('PackUseItemView')],
    [stamina_use.short]: 'p0018',
    [stamina_use.full]: 'p0017',
    [stamina_use.done]: [
      'p0025',
      ({ item_id, res_num }) => {
        // res_num replaces the count instead of lowering it, so the same answer handled twice
        // leaves the same number.
        retrv('PackProxy').set_item_num(item_id, res_num)
        for (const view of ['PackUseItemView', 'GetWayView'] as const) fronts.close_pop(view)
      },
    ],
    other: 'p0007',
  })

  use_libao_cb = answer<'SC_PACK_LIBAO_USE'>({
    [pack_opening.short]: 'p0018',
    [pack_opening.low_level]: 'p0026',
    [pack_opening.used_up]: 'p0103',
    [pack_opening.done]: (reply) => {
      retrv('PackProxy').set_item_num(reply.item_id, reply.res_num)
      for (const view of CLOSED_BY_PACKS) fronts.close_pop(view)
      for (const [view, body] of SHOWS_PACKS) fronts.fresh_view(body, view)
      feed(reply)
      // The first row of the pack decides alone whether the hero pop-up opens. Without rows
      // Number(undefined) is NaN, which equals no kind, and nothing opens.
      const [first] = ApiTool.getAPINodes('ITEMAWARDS', { item: reply.item_id }) ?? []
      if (Number(first?.a_type) === itemtype.HERO) fronts.pop_view('XXiuHeroAlert', { hero_arr: heroes_of(reply) })
    },
    [pack_opening.no_companion]: 'tongpao015.0',
    [pack_opening.food_full]: 'tongpao015.1',
    [pack_opening.food_used_up]: 'tongpao015.2',
    other: 'p0007',
  })

  sell_item_cb = answer<'SC_PACK_SELL_ITEM'>({
    [item_sale.bad]: 'err01',
    // The reply is ignored: what was sold is known from the request. Called without a second
    // argument, as in Craft for things spent; Awards passes true for things gained.
    [item_sale.done]: (_, { request: { item_id = 0, num = 0 } }) => {
      retrv('PackProxy').change_item([{ item_id, num }])
      fronts.close_pop('PackSellItemView')
    },
    [item_sale.short]: 'p0018',
    other: 'p0007',
  })

  buy_item_cb = answer<'SC_BUY_ITEM'>({
    [item_purchase.bad]: 'p0034',
    [item_purchase.no_silver]: 'p0036',
    [item_purchase.full]: 'p0017',
    [item_purchase.done]: ['p0020', (reply, { request }) => this.#bought(reply, request)],
    [item_purchase.used_up]: 'p0012',
    [item_purchase.too_poor]: 'p0008',
    [item_purchase.too_many]: 'znq00026',
    [item_purchase.low_vip]: 'p0097',
    [item_purchase.sold_out]: 'p0186',
  })

  /** What the answer does not repeat, her request has told. */
  #bought(reply: Replies['SC_BUY_ITEM'], request: Question<'SC_BUY_ITEM'>): void {
    // The request fills in only what is undefined in the reply; a 0 there stands. Number matters
    // because the lists below are searched with strict equality.
    const { equip: id = Number(request.item_id), num = Number(request.num) } = reply
    const bag = retrv('PackProxy')
    const shown = is_arena_point(id) || SHOWN_SCENES.includes(AppConfig.CURR_SCENE_ID) || SHOWN_ITEMS.includes(id)
    // Has to be read before add_bought, as the gain is the difference. With 7 before and 10 after,
    // the gain is 3; if both readings give 10, the difference of 0 falls back to num.
    const before = bag.get_item_num(id)
    bag.add_bought(id, num, reply.res)
    const owned = bag.get_item_num(id)
    // An answer that comes late may find them counted.
    const gain = owned - before || num
    if (shown) show_gain(id, gain, owned)
    if (FOR_DRAWS.includes(id)) fronts.pop_view('PRewardAlert', [{ id, shuliang: gain, type: itemtype.ITEM }])
    const button = BUTTONS[id]
    if (button) fronts.fresh_view('btn', button)
    count_limited(id, gain, num)
  }

  /** An inheritance item was used: its best level counts. */
  use_ccheng_item = answer<'SC_PACK_CHUANCHENG_USE'>({
    [heirloom_use.bad]: 'err01',
    [heirloom_use.done]: ({ item_id, num, heir_arr }) => {
      retrv('PackProxy').change_item([{ item_id, num }])
      // The leading 0 is the result for an empty or absent heir_arr, where Math.max alone would
      // give -Infinity. For [2, 5, 3] the best is 5.
      const best = Math.max(0, ...(heir_arr ?? []))
      const won = retrv('HeroProxy').inherit(item_id, best)
      fronts.close_pop('PackUseItemView')
      fronts.pop_view('PackUseCChengAlert', { item_id, heir_arr, ...won })
    },
    [heirloom_use.short]: 'znqh5',
  })

  /** Exchanged for the things of a team challenge. */
  on_dh_cb = answer<'SC_ITEM_DH'>({
    [item_exchange.refused]: 'err01',
    // What was paid leaves the bag before the awards are booked, and need may be absent.
    [item_exchange.done]: ({ need, awards }) => {
      if (need) retrv('PackProxy').change_item(need)
      retrv('DataProxy').ud_reward_cb({ awards })
    },
    [item_exchange.short]: 'p0018',
    other: 'p0007',
  })
}
