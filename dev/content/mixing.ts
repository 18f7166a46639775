/** Gems from the sixth quality on are made of others: each way to one costs about the same, and a better one costs more. */
import { type Cost, silver, sum } from '#core/growth/cost'
import type { Feed } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { FIRST_CS_QUALITY, gems } from '#core/tools/gems'
import { by_rules } from '#dev/server/rows'
import {
  fodder_between,
  level_curve,
  level_feeds,
  mark_field,
  mark_ladder,
  refine_curve,
  refine_feeds,
  star_items,
  talent_ladder,
} from '#hero/state/gems/gem_lines'
import { copied, copy_price, gem_slots, type Recipe, type Shape } from '#hero/state/gems/recipes'
import { gem_record } from '#hero/state/gems/record'
import type { Book } from './Book'
import { in_gold, LEEWAY, worth } from './worth'

type Kind = Row<'EQUIPGEM'>
type Jade = Row<'GEMSUBLIME'>

/** Kind of a gem > the least that it costs as it comes, in gold. */
type Prices = Map<number, number>

/** A row by which gems become a better one. */
interface Way {
  /**
   * With the id it leads back to the row, so that a fault can be told of the recipe or jade
   * itself.
   */
  table: 'GEM_MIX_CONFIG' | 'GEMSUBLIME'
  id: number
  /**
   * The quality of a way is read from the first of these alone, yet its price goes to all of them.
   */
  made: number[]
  price: number
}

const total = (values: readonly number[]): number => values.reduce((all, each) => all + each, 0)
const cost_in_gold = (book: Book, cost: Cost): number => total(cost.map((each) => in_gold(book, each)))

/** What it takes until a new gem has grown so far. */
function growing(book: Book, equip_gem: number, grown: Shape): number {
  // A kind without a record costs Infinity, so the Math.min in material passes it over while
  // another gem fits.
  const gem = gem_record({ equip_gem })
  if (!gem) return Infinity
  // A shape names only what it asks for. Whatever it leaves out stays as a new gem has it, and
  // costs nothing more.
  const { star = gem.star, level = 1, talent_star = 0, refine_level = 0, [mark_field(gem)]: mark = 0 } = grown
  // All experience comes from the feed with the least gold for each point: of one worth 10 that
  // gives 100 and one worth 15 that gives 300, the second counts, and 1000 points cost 50.
  const meal = (exp: number, feeds: readonly Feed[]): number =>
    exp * Math.min(...feeds.map((feed) => worth(book, feed.id) / feed.exp))
  // Refining is paid twice: this experience is bought with feeds, and each point of it takes
  // silver as well.
  const refining = refine_curve(gem).total(refine_level)
  const things = sum(
    star_items(gem, fodder_between(gem, gem.star, star)),
    talent_ladder(gem).cost(0, talent_star),
    mark_ladder(gem).cost(0, mark),
    [silver(refining * OZ_COMMON.GEM_JL_YB)],
  )
  return (
    cost_in_gold(book, things) + meal(level_curve(gem).total(level), level_feeds()) + meal(refining, refine_feeds())
  )
}

/** The cheapest gem that fits, grown so far. A mixed one comes as grown as recipes ask. */
const material = (book: Book, prices: Prices, grown: Shape, fits: (kind: Kind) => boolean): number =>
  Math.min(
    ...ApiTool.getAPI('EQUIPGEM')
      .filter((kind) => prices.has(kind.id) && fits(kind))
      .map((kind) => {
        // A kind without a price yet is filtered out above, and if none is left the minimum of
        // nothing is Infinity. So a way whose gems cannot be had yet costs Infinity, too.
        const mixed = kind.quality >= FIRST_CS_QUALITY
        return (prices.get(kind.id) ?? Infinity) + (mixed ? 0 : growing(book, kind.id, grown))
      }),
  )

function by_recipe(book: Book, prices: Prices, row: Recipe): Way {
  // Gems are left out of the craft here, because the slots below price them together with their
  // growth.
  const things = awards.get_award(row.craft).filter(({ type }) => type !== itemtype.GEM)
  const slots = gem_slots(row).map((slot) =>
    material(book, prices, slot, ({ id, quality, type_place }) =>
      slot.equip_gem ? id === slot.equip_gem : quality === slot.quality && type_place === slot.type,
    ),
  )
  // One slot that nothing fills makes the whole way cost Infinity.
  const price = cost_in_gold(book, things) + total(slots)
  return { table: 'GEM_MIX_CONFIG', id: row.id, made: [row.equip_gem_inlay_id], price }
}

/** A jade takes gems at the top of their stars and levels. */
function by_jade(book: Book, prices: Prices, jade: Jade): Way {
  const places = String(jade.type_place).split('|').map(Number)
  const top = {
    star: gems.gem_basic_info(jade.gem_quality, 'max_star'),
    level: gems.gem_basic_info(jade.gem_quality, 'max_level'),
  }
  const gem = material(
    book,
    prices,
    top,
    ({ type, quality, type_place }) =>
      type === jade.gem_type && quality === jade.gem_quality && places.includes(type_place),
  )
  const things = [{ type: itemtype.ITEM, id: jade.sublime_equip, num: 1 }, silver(jade.coin)]
  // Number.parseFloat can stand in map as it is, since it ignores the index that map hands over;
  // parseInt would take that for a radix.
  const made = String(jade.gem_zu).split('|').map(Number.parseFloat)
  // With gem_num 3 and a grown gem at 500, the gems add 1500 to the item and the silver.
  return { table: 'GEMSUBLIME', id: jade.sublime_equip, made, price: cost_in_gold(book, things) + jade.gem_num * gem }
}

/**
 * An unknown id has quality 0, which matches no round of the loop in check_mixing.
 */
const quality_of = (id: number | undefined): number => ApiTool.getAPINode('EQUIPGEM', { id: id ?? 0 })?.quality ?? 0

/** With what shops ask for the first gems. */
export function check_mixing(book: Book, sold: ReadonlyMap<number, number>): void {
  by_rules(() => {
    // A copy, since the rounds below add the gems that are made, and the caller's map must stay as
    // it was.
    const prices: Prices = new Map(sold)
    const recipes = ApiTool.getAPI('GEM_MIX_CONFIG').filter(({ type }) => type === itemtype.GEM)
    const best = Math.max(...recipes.map((row) => quality_of(row.equip_gem_inlay_id)))
    let below = 0
    // Qualities must rise: a round prices its ways with what the rounds before it have set, so all
    // ways are reckoned anew each time and only those of this quality kept.
    for (let quality = FIRST_CS_QUALITY; quality <= best; quality++) {
      const ways = [
        ...recipes.map((row) => by_recipe(book, prices, row)),
        ...ApiTool.getAPI('GEMSUBLIME').map((jade) => by_jade(book, prices, jade)),
      ].filter(({ made }) => quality_of(made[0]) === quality)
      const least = Math.min(...ways.map(({ price }) => price))
      for (const { table, id, made, price } of ways) {
        const told = `takes ${price.toFixed(0)} gold's worth for a gem of quality ${quality}`
        // Written as a negation so that a price of NaN is a fault, too: no comparison with NaN
        // holds.
        if (!(price <= LEEWAY * least))
          book.fault(table, book.find(table, id), `${told}, and another way ${least.toFixed(0)}`)
        // Equal is already too cheap: if the dearest way to the quality before took 1000, one for
        // 1000 is told and one for 1001 passes.
        if (price <= below) book.fault(table, book.find(table, id), `${told}, and one below it ${below.toFixed(0)}`)
        for (const kind of made) prices.set(kind, Math.min(price, prices.get(kind) ?? Infinity))
      }
      below = Math.max(...ways.map(({ price }) => price))
    }
    check_copies(book, prices)
  })
}

/** A copy costs what another such gem would. */
function check_copies(book: Book, prices: Prices): void {
  for (const { equip_gem_id } of ApiTool.getAPI('GEMCSCOPY')) {
    const model = gem_record({ equip_gem: equip_gem_id })
    const price = cost_in_gold(book, copy_price(equip_gem_id))
    // Growth is added here whatever the quality, unlike in material, because a copy comes with the
    // growth that copied tells. A kind without a price counts as 0.
    const value = (prices.get(equip_gem_id) ?? 0) + (model ? growing(book, equip_gem_id, copied(model)) : 0)
    if (price > LEEWAY * value || value > LEEWAY * price)
      book.fault(
        'GEMCSCOPY',
        book.find('GEMCSCOPY', equip_gem_id),
        `costs ${price}, and such a gem ${value.toFixed(0)}`,
      )
  }
}
