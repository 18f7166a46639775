import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { CURRENCIES } from '../server/handlers/purse'

/** Amounts by kind and name; nothing for a kind of which the page has not been told. */
type Wealth = Record<string, Record<string, number | undefined> | undefined>

/** What the page takes the player to have. */
export function wealth(): Wealth {
  const { p_items } = retrv('PackProxy')
  const items = Object.values(p_items ?? {}).flatMap((category) => Object.values(category))
  const heroes = retrv('HeroProxy')
  const currencies = [...CURRENCIES, itemtype.NWJY]
  return {
    currency: Object.fromEntries(currencies.map((kind) => [itemtype[kind], retrv('DataProxy').get_currency(kind)])),
    item: p_items && Object.fromEntries(items.map(({ item_id, num }) => [item_id, Number(num)])),
    power: heroes.zl_load ? { 'of the lineup': heroes.teamzl } : undefined,
  }
}

export const differences = (before: Wealth, after: Wealth): string[] =>
  Object.entries(before).flatMap(([kind, shown]) => {
    const kept = after[kind]
    if (!shown || !kept) return []
    return Object.keys({ ...shown, ...kept }).flatMap((name) => {
      const was = shown[name] ?? 0
      const is = kept[name] ?? 0
      return was === is ? [] : `${kind} ${name} was ${was} on the page, and is ${is} after a new login`
    })
  })
