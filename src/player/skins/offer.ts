import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ids_in } from '#hero/state/record'
import { is_reduced, type SkinSale, skin_in } from '../state/skin_sales'

/** Why she cannot have the skin herself; nothing when she can. */
export function obstacle(sale: SkinSale): 'no_hero' | 'owned' | undefined {
  const hero = retrv('HeroProxy').get_hero_by_mid(sale.hero_id)
  if (!hero) return 'no_hero'
  return ids_in(hero.skin).includes(skin_in(sale)) ? 'owned' : undefined
}

/** "8折", while the discount lasts; never "0折", which would mean a gift. */
export const discount_of = (sale: SkinSale): string => {
  const tenths = Math.max(1, Math.round((10 * sale.discount_price) / sale.price))
  return is_reduced(sale, Tools.s_time) ? Tools.format(Lang.hd104, tenths) : ''
}

/** The line under a skin's name: what keeps her from it, or the price before the discount. */
export function note_of(sale: SkinSale): string {
  const why = obstacle(sale)
  return why ? Lang.skin_obstacles[why] : discount_of(sale) && Tools.format(Lang.skin_was, sale.price)
}
