/** Wings that are made of others cost about the same, whether a recipe or a jade makes them. */
import { silver } from '#core/growth/cost'
import { feeds_of } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { gem_type } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { type AwardEntry, awards } from '#core/tools/awards'
import { LEVELS_A_STAR } from '#core/tools/gems'
import { WILD_QUALITY } from '#hero/state/gems/recipes'
import type { Book, Cell, Row } from './Book'
import { coins, in_gold, LEEWAY, worth } from './worth'

/** Kind of a gem > the least that it costs as new, in gold. */
type Prices = ReadonlyMap<number, number>

const sum = (values: readonly number[]): number => values.reduce((total, each) => total + each, 0)

/** The least that such a gem costs as new; Infinity where nobody sells one. */
const cheapest = (book: Book, prices: Prices, fits: (gem: Row) => boolean): number =>
  Math.min(
    ...book
      .rows('EQUIPGEM')
      .filter(fits)
      .map(({ id }) => prices.get(Number(id)) ?? Infinity),
  )

/** What the stars and the levels of a gem take. */
function raising(book: Book, quality: Cell | undefined, star: number, level: number): number {
  const { basis_star, star_expend, star_item } = book.find('EQUIPGEMSTAR', quality) ?? {}
  const steps = String(star_expend)
    .split('|')
    .slice(0, star - Number(basis_star))
  const feeds = feeds_of(OZ_COMMON.GEM_EXP_ITEM, OZ_COMMON.GEM_EXP_NUM)
  const point = Math.min(...feeds.map(({ id, exp }) => worth(book, id) / exp))
  return sum(steps.map(Number)) * worth(book, star_item) + Number(book.find('EQUIPGEMLEVEL', level)?.exp) * point
}

/** A gem without a kind stands for any wings. */
function material_price(book: Book, prices: Prices, material: AwardEntry): number {
  const { type, id, star = 1, level = 1 } = material
  if (type !== itemtype.GEM) return in_gold(book, material)
  const fits = (gem: Row): boolean =>
    id ? gem.id === id : gem.quality === WILD_QUALITY && gem.type_place === gem_type.wing
  const quality = id ? book.find('EQUIPGEM', id)?.quality : WILD_QUALITY
  return cheapest(book, prices, fits) + raising(book, quality, star, level)
}

/** A jade takes gems at the top of their stars and levels. */
function jade_price(book: Book, prices: Prices, jade: Row): number {
  const places = String(jade.type_place).split('|').map(Number)
  const fits = ({ type, quality, type_place }: Row): boolean =>
    type === jade.gem_type && quality === jade.gem_quality && places.includes(Number(type_place))
  const star = Number(book.find('EQUIPGEMSTAR', jade.gem_quality)?.max_star)
  const gem = cheapest(book, prices, fits) + raising(book, jade.gem_quality, star, star * LEVELS_A_STAR)
  return (
    in_gold(book, { ...coins(jade.sublime_equip), num: 1 }) +
    in_gold(book, silver(Number(jade.coin))) +
    Number(jade.gem_num) * gem
  )
}

/** The first recipe that she can follow takes as much as the jade that leads to gems of the same quality and slot. */
export function check_mixing(book: Book, prices: Prices): void {
  const rank_of = (id: Cell | undefined): string => {
    const { quality, type_place } = book.find('EQUIPGEM', id) ?? {}
    return `${quality}/${type_place}`
  }
  const [first] = book
    .rows('GEM_MIX_CONFIG')
    .filter(({ type }) => type === itemtype.GEM)
    .map((row) => ({ row, price: sum(awards.get_award(row.craft).map((each) => material_price(book, prices, each))) }))
    .toSorted((one, other) => one.price - other.price)
  for (const jade of book.rows('GEMSUBLIME')) {
    const made = Number.parseInt(String(jade.gem_zu), 10)
    if (!first || rank_of(made) !== rank_of(first.row.equip_gem_inlay_id)) continue
    const price = jade_price(book, prices, jade)
    if (Math.max(price, first.price) > LEEWAY * Math.min(price, first.price))
      book.fault(
        'GEM_MIX_CONFIG',
        first.row,
        `takes ${first.price.toFixed(0)} gold's worth, and a jade ${price.toFixed(0)} for such a gem`,
      )
  }
}
