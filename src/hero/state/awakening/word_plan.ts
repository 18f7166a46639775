import { get_hero, get_talent } from '#core/battle/lookup'
import { type Cost, in_stock, type Owned } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { recipe_of } from '#core/system/recipes'
import { ApiTool } from '#core/tables/ApiTool'
import { can_open_first, can_open_later, cost_of, level_of, stage_of, WORDS, type WordedHero } from './word_rules'

/** One thing of a plan: how many it spends, of how many. */
interface Spending {
  id: number
  type: itemtype
  num: number
  has: number
}

/** How far the nine words come with what she has. */
export interface NineWordPlan {
  /** The stage that it reaches, from 1. */
  advance_type: number
  nine_word: number[]
  need: Spending[]
}

const SILVER = 0

/** What a plan has spent so far. A row that cannot be paid leaves it half changed: plans keep copies. */
class Ledger {
  readonly #entries = new Map<number, Spending>()

  constructor(
    private readonly soul: number,
    private readonly owned: Owned,
  ) {
    this.of(SILVER, itemtype.YINBI)
    this.of(OZ_ITEM.smhpo)
    this.of(OZ_ITEM.wnsp)
  }

  of(id: number, type = itemtype.ITEM): Spending {
    const entry = this.#entries.get(id) ?? { id, type, num: 0, has: this.owned({ type, id }) }
    this.#entries.set(id, entry)
    return entry
  }

  copy(): Spending[] {
    return [...this.#entries.values()].map((entry) => ({ ...entry }))
  }

  pay(cost: Cost): boolean {
    return cost.every(({ id, type, num }) => this.#take(type === itemtype.YINBI ? SILVER : id, type, num))
  }

  #take(id: number, type: itemtype, count: number): boolean {
    const entry = this.of(id, type)
    const short = entry.num + count - entry.has
    entry.num = Math.min(entry.num + count, entry.has)
    if (short <= 0) return true
    if (id === SILVER) return false
    if (id === this.soul) return this.#replace(OZ_ITEM.smhpo, short)
    const left = this.#craft(id, short)
    if (left === undefined) return false
    if (!left) return true
    const { exchange } = ApiTool.getAPINode('EQUIPEXCHANGE', { equip_id: id }) ?? {}
    return exchange !== undefined && this.#replace(OZ_ITEM.wnsp, left * exchange)
  }

  /** Something to spare must be left of what stands in for another. */
  #replace(id: number, num: number): boolean {
    const spare = this.of(id)
    if (spare.has - spare.num <= num) return false
    spare.num += num
    return true
  }

  /** Makes as many as its parts allow. Answers how many are still missing; nothing when the silver does not suffice. */
  #craft(id: number, short: number): number | undefined {
    const recipe = recipe_of(id)
    if (!recipe) return short
    const parts = recipe.parts.map(({ item_id, num }) => ({ part: this.of(Number(item_id)), num }))
    const made = Math.min(short, ...parts.map(({ part, num }) => Math.floor((part.has - part.num) / num)))
    if (made <= 0) return short
    for (const { part, num } of parts) part.num += made * num
    const silver = this.of(SILVER)
    silver.num += made * recipe.cost
    return silver.has < silver.num ? undefined : short - made
  }
}

/** Walks the words in their order for as long as everything can be paid. */
export function check_can_qh(
  hero: WordedHero,
  heroes: readonly WordedHero[],
  owned = in_stock,
  known?: Parameters<typeof can_open_first>[2],
): NineWordPlan {
  const stage = stage_of(hero)
  const talent = get_talent(hero.mid)
  const ledger = new Ledger(get_hero(hero.mid)?.equip_id ?? 0, owned)
  let plan: NineWordPlan = {
    advance_type: stage,
    need: ledger.copy(),
    nine_word: WORDS.map((word) => level_of(hero, word)),
  }
  for (const row of ApiTool.getAPINodes('JIUZICOST', { talent }) ?? []) {
    const { type, level, advance_type } = row
    if (advance_type < stage) continue
    if (advance_type === stage && (!type || level < level_of(hero, type))) continue
    const can_open = () =>
      advance_type > 1
        ? can_open_later(hero, type, advance_type, heroes, { quick: true })
        : level_of(hero, type) > 0 || can_open_first({ ...hero, nine_word: plan.nine_word }, type, known)
    if (type > 0 && level === 1 && !can_open()) return plan
    if (!ledger.pay(cost_of(row, hero.mid))) return plan
    plan = {
      advance_type,
      need: ledger.copy(),
      nine_word: type ? plan.nine_word.with(type - 1, level + 1) : WORDS.map(() => 0),
    }
  }
  return plan
}

/** Does a plan leave everything as it is? */
export const is_idle = (plan: NineWordPlan, hero: WordedHero): boolean =>
  plan.advance_type === stage_of(hero) && WORDS.every((word) => plan.nine_word[word - 1] === level_of(hero, word))
