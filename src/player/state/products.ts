import { gold, zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { AwardEntry } from '#core/tools/awards'
import { brings_zijin, DIRECT_PACKS, recharge } from '#core/tools/recharge'

export const ZIJIN_PER_MONEY = 10
export const zijin_for = (money: number): AwardEntry => zijin(ZIJIN_PER_MONEY * money)
/** The gift pack that sells XGB coins. */
export const STAR_PACK = '19461'

/** The empress cards: the recharge that buys each, its term, and what it gives each day. */
export const CARDS = [
  { id: 1, days: 30, daily: '2#0#100|4#1001#1' },
  { id: 9, days: 7, daily: '4#1008#4|4#617#5' },
  { id: 19, days: 365, daily: '2#0#150|4#902#2|1#0#50000' },
] as const
/** The card behind them is given by an event and not sold. Only the server knows what it brings. */
export const EVENT_CARD = CARDS.length
/** With more days left than these the month card is not sold. */
export const MONTH_CARD_DAYS = 330

export const charge_row = (id: Cell): Row<'RECHARGE'> | undefined =>
  Number(id) ? ApiTool.getAPINode(recharge.recharge_json, { id }) : undefined

/** What a direct pack holds this month. */
export const pack_things = (id: Cell): AwardEntry[] =>
  recharge.get_c_zllb(id).map(({ award_type, item_id, num }) => ({ type: award_type, id: item_id, num }))

/** What a recharge brings, without the bonus of a first purchase. */
export function goods_of(charge: Row<'RECHARGE'>): AwardEntry[] {
  if (DIRECT_PACKS.includes(charge.id)) return pack_things(charge.id)
  return [brings_zijin(charge) ? zijin(charge.heishi) : gold(charge.num)]
}

/** The things of a VIP level's gift. */
export function vip_gift({ awards_item, award_cloth }: Row<'VIPLIBAO'>): string {
  const things = String(awards_item)
    .split('#')
    .map((entry) => entry.replaceAll('|', '#'))
  const clothes = String(award_cloth).split('|').filter(Number)
  return [...things, ...clothes.map((id) => `${itemtype.CLOTH}#${id}#1`)].join('|')
}

/** What minors of two ages may pay in a month, by what refuses more. */
export const MONTHLY_CAPS = { child_capped: 200, youth_capped: 400 } as const
