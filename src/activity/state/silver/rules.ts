import { chance } from '#core/chance'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'

export const SILVER_CARDS = 27
/** What the server says when she buys a draw. */
export enum silver_purchase {
  refused,
  free,
  none_left,
  needs_vip,
  needs_silver,
  paid,
}
/** And when she turns a card. */
export enum silver_card {
  refused,
  not_bought,
  turned,
}

/** Each day. */
export const FREE_DRAWS = 3
/** The row of CYGGBASIC with the price of a draw. */
const PRICE = 2

export const draw_cost = (): AwardEntry => ({
  type: itemtype.YINBI,
  id: 0,
  num: ApiTool.getAPINode('CYGGBASIC', { id: PRICE })?.num ?? 0,
})

/** How many draws a day that VIP level may pay for. */
export const paid_draws = (vip: number): number => ApiTool.getAPINode('CYGGVIP', { vip_level: vip })?.num ?? 0

/** The lowest VIP level, and each one that allows more draws than the one below it. */
export const vip_steps = (): Row<'CYGGVIP'>[] =>
  ApiTool.getAPI('CYGGVIP').filter(({ num }, place, levels) => num !== levels[place - 1]?.num)

/** The next VIP level that allows more draws. */
export const next_step = (vip: number): Row<'CYGGVIP'> | undefined =>
  vip_steps().find(({ vip_level, num }) => vip_level > vip && num > paid_draws(vip))

/** What lies on each card, by rows of CYGGAWARD: her own has what she has won, the others the rest as chance has it. */
export function deal(count: number, own: number, won: number): number[] {
  const rest = Array.from({ length: count }, (_, place) => place + 1).filter((id) => id !== won)
  return Array.from({ length: count }, (_, place) =>
    place === own ? won : (rest.splice(chance.below(rest.length), 1)[0] ?? won),
  )
}
