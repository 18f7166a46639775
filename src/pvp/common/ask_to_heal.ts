import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Fighter, heal_cost } from '#pvp/state/wounded'

/** Asks her whether healing somebody is worth its silver. */
export function ask_to_heal(fighter: Fighter, act_id: number, remedy: Request): void {
  const price = heal_cost(fighter, act_id)
  Tools.ask_to_pay(price, Tools.format(Lang.nwsjjc26, price[0]?.num), remedy)
}
