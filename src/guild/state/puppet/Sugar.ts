/*
 * Keeps the sugar pot's experience and level and the wares that sugar buys, filled from server
 * replies. Both ways of feeding, one kind of sugar or all at once, end in #fed, which books the
 * coins, raises the pot and tells the guild's chat. The exchange needs its list first, since a
 * purchase finds its ware by the position in that list.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { spend_items } from '#core/growth/spending'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { SugarGift, SugarPlace } from '#core/names/messages/guild'
import { error_code } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { ranking_look } from '../outcomes'
import { feeding, pot_of, type SugarWare } from './rules'

/** All members by what they have put into the pot, the earlier first. */
function givers(gifts: readonly SugarGift[]): SugarPlace[] {
  // Ranks are numbered after matching with the member list, so a giver who is not in it leaves no
  // gap. Gifts of 50, 30 and 30 put the earlier 30 second, or first if the giver of 50 is not
  // listed. Members without a gift follow with 0.
  const { union_mlist } = retrv('UnionProxy')
  const order = gifts.toSorted((one, other) => other.donate - one.donate || one.time - other.time)
  const listed = order.flatMap(({ user_id, donate }) => {
    const member = union_mlist.find((each) => each.user_id === user_id)
    return member ? [{ ...member, donate }] : []
  })
  const others = union_mlist.filter(({ user_id }) => !gifts.some((gift) => gift.user_id === user_id))
  return [...listed, ...others.map((member) => ({ ...member, donate: 0 }))].map((place, index) => ({
    ...place,
    rank: index + 1,
  }))
}

/** The sugar pot that all members fill for the puppet. */
export class Sugar {
  sugar_data = { level: 0, exp: 0 }
  /** What sugar buys this week. */
  sugar_wares: (SugarWare & { id: number })[] = []
  /** Her best damage, which some of that asks for. */
  sugar_damage = 0

  /**
   * Takes the pot's whole experience, not an increase; the level is 0 while no row is reached.
   */
  set_sugar_data(exp: number): void {
    this.sugar_data = { exp, level: pot_of(ApiTool.getAPI('GHTLSUPPLYBUFF'), exp).level }
  }

  union_trial_sugarjx = answer<'SC_UNIONTL_SUGAR_JX'>({
    [feeding.bad]: 'err01',
    [feeding.failed]: 'err01',
    [feeding.too_few]: 'znzban010',
    [feeding.enough_today]: 'sugar19',
    [feeding.joined_today]: 'sugar18',
    [feeding.done]: ({ item_id, cost_num, num, jiazubi }) => {
      const row = ApiTool.getAPINode('GHTLSUPPLY', { equip_id: item_id })
      if (!row || !num) return
      // Here cost_num is set as the item's count, whereas `need` below is a cost to be spent.
      retrv('PackProxy').set_item_num(item_id, cost_num)
      this.#fed(row.exp * num, jiazubi)
    },
  })

  /** All the sugar that she had, of each kind. */
  union_trial_sugar_feed = answer<'SC_UNIONTL_SUGAR_FEED'>({
    [error_code.done]: ({ need, jiazubi = retrv('UnionProxy').user_jiazubi, addExp = 0 }) => {
      if (!need) return
      spend_items(awards.arr2cost(need))
      this.#fed(addExp, jiazubi)
    },
    other: 'sugar26',
  })

  /** The pot has so much more, and she so many guild coins now. */
  #fed(exp: number, jiazubi: number): void {
    // The reply carries the new balance, not the gain: 150 told against 120 held gives 30.
    const gained = jiazubi - retrv('UnionProxy').user_jiazubi
    retrv('DataProxy').set_currency(itemtype.JIAZU, jiazubi)
    this.set_sugar_data(this.sugar_data.exp + exp)
    WebTool.web_msg('', MSG_TYPE.union, { type: 'sugarjx', exp })
    fronts.fresh_view('fed', 'SugarBJAlert')
    fronts.float(texts.format(Lang.sugar27, gained, exp))
  }

  union_trial_sugar_exchange_index = answer<'SC_UNIONTL_SUGAR_DHINFO'>({
    [error_code.done]: ({ datas, damage = 0 }) => {
      if (!datas) return
      this.sugar_damage = damage * OZ_COMMON.WLM_DMG
      // Both damages are scaled by the same factor, so they stay comparable. The index becomes the
      // id.
      this.sugar_wares = datas.map((ware, id) => ({ ...ware, id, damage: ware.damage * OZ_COMMON.WLM_DMG }))
    },
    [error_code.refused]: 'sugar28',
  })

  union_trial_sugar_exchange = answer<'SC_UNIONTL_SUGAR_DH'>({
    [error_code.done]: ({ need }, { request }) => {
      // An id outside the list changes no count, but the cost is still spent.
      const ware = this.sugar_wares[Number(request.id)]
      if (ware) ware.has_exchange_num += Number(request.num)
      spend_items(awards.arr2cost(need ?? []))
    },
    [error_code.refused]: 'actyxl08',
  })

  union_trial_sugarph = answer<'SC_UNIONTL_SUGAR_PH'>({
    [ranking_look.no_member]: 'err01',
    [ranking_look.told]: ({ data }) => fronts.fresh_view(givers(data ?? []), 'UnionPPBFPH'),
  })
}
