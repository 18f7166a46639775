import { retrv } from '#core/facade/proxies'
import { type Cost, in_stock, item, type Owned, shortage, silver, sum } from '#core/growth/cost'
import { type Curve, cost_of, gain, is_known, pick } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { AwardEntry } from '#core/tools/awards'
import { gems } from '#core/tools/gems'
import {
  fodder_between,
  level_cap,
  level_curve,
  level_feeds,
  mark_field,
  mark_ladder,
  refine_curve,
  refine_feeds,
  star_items,
  talent_ladder,
} from './gem_lines'
import { at_level } from './random_values'
import type { GemRecord } from './record'

export type GemField = 'star' | 'level' | 'talent_star' | 'refine_level' | 'wings_level' | 'stamp_level'

/** Under which the answer to the one key tells a field's new value. */
export const reply_field = (key: GemField): `to_${string}` => `to_${key === 'refine_level' ? 'refining_level' : key}`

/** What a payer has: the player at this device, unless the server asks. */
interface GemStock {
  owned: Owned
  gems: readonly GemRecord[]
}

/** A field in the one-key plan: at its target already, or whether it can be paid up to there. */
export interface Raise {
  key: GemField
  next: number
  max?: true
  can?: boolean
}

const FIRST_MARKED = 4
const FIRST_REFINED = 5

const own_stock = (): GemStock => ({ owned: in_stock, gems: Object.values(retrv('HeroProxy').gem_info) })

/** Free gems of the same kind that were never raised, by rising id. */
const get_gem_starxh2 = (gem: GemRecord, stock = own_stock()): GemRecord[] =>
  stock.gems
    .filter((each) => each.equip_gem === gem.equip_gem && each.id !== gem.id && !each.mid && gems.check_basic_gem(each))
    .sort((a, b) => a.id - b.id)

/** The items of her stock for so much experience. The last may give more; what the stock lacks stays uncovered. */
function exp2item2(exp: number, { all = false } = {}, owned = in_stock): AwardEntry[] {
  let left = exp
  const taken = level_feeds().map((feed) => {
    const num = Math.min(owned(item(feed.id, 0)), Math.max(0, Math.ceil(left / feed.exp)))
    left -= num * feed.exp
    return item(feed.id, num)
  })
  return taken.filter(({ num }) => all || num > 0)
}

/** The items that stand for so much experience, as few as may be. Less than the smallest is lost. */
function exp2item(exp: number, { all = false } = {}): AwardEntry[] {
  let left = exp
  const returned = level_feeds()
    .reverse()
    .map((feed) => {
      const num = Math.floor(left / feed.exp)
      left -= num * feed.exp
      return item(feed.id, num)
    })
  return returned.reverse().filter(({ num }) => all || num > 0)
}

const exp_in = (cost: Cost): number =>
  gain(level_feeds().map((feed) => ({ ...feed, num: cost.find(({ id }) => id === feed.id)?.num ?? 0 })))

interface Line {
  top(gem: GemRecord): number
  /** Nothing where the stock holds too little to make up a price. */
  price(gem: GemRecord, target: number, stock: GemStock): Cost | undefined
}

const MARK: Line = {
  top: (gem) => mark_ladder(gem).top,
  price: (gem, target) => mark_ladder(gem).cost(gem[mark_field(gem)], target),
}

const LINES: Readonly<Record<GemField, Line>> = {
  star: {
    top: ({ quality }) => gems.gem_basic_info(quality, 'max_star'),
    price(gem, target, stock) {
      const need = fodder_between(gem, gem.star, target)
      const num = Math.min(need, get_gem_starxh2(gem, stock).length)
      const rest = star_items(gem, need - num)
      return num < need && !rest.length ? undefined : [{ type: itemtype.GEM, id: gem.equip_gem, num }, ...rest]
    },
  },
  level: {
    top: level_cap,
    price(gem, target, { owned }) {
      const need = level_curve(gem).total(target) - gem.exp
      const cost = exp2item2(need, {}, owned)
      return exp_in(cost) < need ? undefined : cost
    },
  },
  talent_star: {
    top: (gem) => Math.min(gem.star, talent_ladder(gem).top),
    price: (gem, target) => talent_ladder(gem).cost(gem.talent_star, target),
  },
  refine_level: {
    top: (gem) => refine_curve(gem).top,
    price(gem, target, { owned }) {
      const need = refine_curve(gem).total(target) - gem.refine_exp
      const picked = pick(need, refine_feeds(), true, owned)
      return gain(picked) < need ? undefined : [...cost_of(picked), silver(need * OZ_COMMON.GEM_JL_YB)]
    },
  },
  wings_level: MARK,
  stamp_level: MARK,
}

/** The fields that the one key raises, in its order. */
const get_gem_tarr = (gem: GemRecord): GemField[] => [
  ...(['star', 'level', 'talent_star'] as const),
  ...(gem.quality >= FIRST_REFINED ? (['refine_level'] as const) : []),
  ...(gem.quality >= FIRST_MARKED ? ([mark_field(gem)] as const) : []),
]

/** Can the field go all the way, beside the costs that are gathered? If so, its cost joins them. */
function check_gem_max2(gem: GemRecord, key: GemField, costs: AwardEntry[], stock = own_stock()): Raise {
  const next = LINES[key].top(gem)
  if (gem[key] >= next) return { key, next, max: true }
  const price = LINES[key].price(gem, next, stock)
  const bought = [...costs, ...(price ?? [])].filter(({ type }) => type !== itemtype.GEM)
  const can = !!price && !shortage(bought, stock.owned)
  if (can) costs.push(...price)
  return { key, next, can }
}

/** The one-key plan, and all that it costs. The caps of level and talent star follow the star that it reaches. */
function check_gem_yjqh(gem: GemRecord, stock = own_stock()): { arr: Raise[]; xharr: AwardEntry[] } {
  const planned = { ...gem }
  const costs: AwardEntry[] = []
  const arr = get_gem_tarr(gem).map((key) => {
    const raise = check_gem_max2(planned, key, costs, stock)
    if (raise.can) planned[key] = raise.next
    return raise
  })
  return { arr, xharr: sum(costs) }
}

/** The gems that such a plan spends. */
const spent_gems = (gem: GemRecord, xharr: Cost, stock = own_stock()): GemRecord[] =>
  get_gem_starxh2(gem, stock).slice(0, xharr.find(({ type }) => type === itemtype.GEM)?.num ?? 0)

/** The experience of who has reached that level, as far as a table tells. */
const exp_at = (line: Curve, level: number, exp: number): number =>
  is_known(line) ? Math.max(exp, line.total(level)) : exp

/** Its fields once these are reached: experience and random attributes follow its levels. */
function grown(gem: GemRecord, reached: Partial<Pick<GemRecord, GemField>>): Partial<GemRecord> {
  const { level = gem.level, refine_level = gem.refine_level } = reached
  return {
    suiji: at_level(gem, level),
    exp: exp_at(level_curve(gem), level, gem.exp),
    refine_exp: exp_at(refine_curve(gem), refine_level, gem.refine_exp),
    ...reached,
  }
}

/** A gem of which every line is at its top. */
function full_grown(gem: GemRecord): GemRecord {
  const full = { ...gem }
  for (const key of get_gem_tarr(gem)) Object.assign(full, grown(full, { [key]: LINES[key].top(full) }))
  return full
}

/** What raising a gem costs. */
export const GemTools = {
  check_gem_max: (gem: GemRecord, key: GemField): number => LINES[key].top(gem),
  check_gem_max2,
  check_gem_yjqh,
  spent_gems,
  grown,
  full_grown,
  get_gem_tarr,
  get_gem_starxh: (gem: GemRecord): number | undefined => star_items(gem, 1)[0]?.id,
  get_gem_starxh2,
  exp2item,
  exp2item2,
  gemjl2exp: (gem: GemRecord, level: number): number => refine_curve(gem).total(level),
}
