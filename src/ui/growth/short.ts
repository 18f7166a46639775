import { type Cost, known_lack } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { Tools } from '#core/tools/Tools'

/** What a line says when its cost is not covered. */
export interface ShortTexts {
  /** The toast for an item, which is named behind it; without one the toast is only that this is short. */
  short?: string
  /** Short of silver she is offered more, unless the line has only a toast for it, or leaves the answer to the server. */
  silver?: { toast: string; offer?: boolean } | 'server'
  /** The cost is only shown: a tap asks, and the server says what is short. */
  judge?: 'server'
}

function named({ type, id }: Cost[number], short?: string): string {
  const thing = Tools.get_item_name(type, id)
  if (!short) return Tools.format(Lang.growth_short, thing)
  return short.includes(thing) ? short : `${short}：${thing}`
}

/** Tells the player which thing is short. True when the request is not to be sent. */
export function tell_short(cost: Cost, { short, silver, judge }: ShortTexts = {}): boolean {
  const lack = known_lack(cost)
  if (!lack || judge) return false
  if (lack.type !== itemtype.YINBI) {
    fronts.float(named(lack, short))
    return true
  }
  if (silver === 'server') return false
  fronts.float(silver?.toast)
  if (!silver || silver.offer) Tools.offer_silver()
  return true
}
