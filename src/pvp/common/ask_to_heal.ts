import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Fighter, heal_cost } from '#pvp/state/wounded'

/** Asks her whether healing somebody is worth its price. What it is paid with is the server's to say, and whether she can. */
export function ask_to_heal(fighter: Fighter, act_id: number, remedy: Request): void {
  const [price] = heal_cost(fighter, act_id)
  Tools.ask_first(Tools.format(Lang.nwsjjc26, price?.num), remedy)
}
