import { type Cost, is_told } from '#core/growth/cost'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'

/** Does what she has tapped for; where nobody knows its price, only once she has said yes. */
export function when_agreed(cost: Cost, act: () => void): void {
  if (cost.every(is_told)) act()
  else fronts.ask_first(Lang.price_untold, act)
}
