/*
 * Turns a prize pool into the text of its odds. Prizes are grouped by the name they are shown
 * under, and the finished text goes to a popup.
 */
import { Lang } from '#core/tables/Lang'
import { odds_text } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import { consort_of, type Prize } from '../state/draws'

function name_of(prize: Prize): string {
  const { type, id, num, talent } = prize
  if (talent) return Tools.format(Lang.xx_heroes, talent)
  return consort_of(prize)
    ? `${Lang.hszd005}${Tools.get_item_name(type, id)}`
    : `${Tools.get_item_name(type, id)}×${num}`
}

/** A line for each thing that a pool holds; the heroes of one talent share theirs. */
export function odds_lines(pool: readonly Prize[], featured?: number): string {
  const line = (name: string): string => {
    const some = pool.filter((prize) => name_of(prize) === name)
    return `${name}　${odds_text(some, pool)}${some.some((prize) => consort_of(prize) === featured) ? Lang.xx034 : ''}`
  }
  // The Set keeps the order in which names first appear, so the lines follow the pool. Prizes with
  // equal names are weighed together.
  return [...new Set(pool.map(name_of))].map(line).join('\n')
}

export const tell_odds = (textFlow: string): void =>
  Tools.pop_view('GeneralExplainAlert', { title: Lang.xx_odds, textFlow })
