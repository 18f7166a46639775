import { item } from '#core/growth/cost'
import type { Feed, Portion } from '#core/growth/curve'
import { json_entries } from './json_entries'

/** How many of each feed a request brings, as a list of {item_id, num}. Nothing where it names another thing, or no amount. */
export function meal_in(text: string, feeds: readonly Feed[]): Portion[] {
  const chosen = json_entries(text).map(([, entry]) => ({ id: Number(entry?.item_id), num: Number(entry?.num) }))
  const meal = chosen.flatMap(({ id, num }) => {
    const feed = feeds.find((each) => each.id === id)
    return feed && Number.isSafeInteger(num) && num > 0 ? { ...feed, num } : []
  })
  return meal.length === chosen.length ? meal : []
}

/** The same of any items. */
export const items_in = (text: string) =>
  json_entries(text).map(([, entry]) => item(Number(entry?.item_id), Math.trunc(Number(entry?.num)) || 0))
