import { type Cost, in_stock, item, silver, sum } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'

/** What making some things takes, with all that has to be made on the way. */
interface CraftingNeed {
  /** Everything is there, the silver too. */
  can: boolean
  /** Things that nobody can make > how many are missing. */
  need: Record<string, number>
  /** Things that are a part of another. */
  node: Record<string, 1>
  /** Owned things that would be used > how many. */
  use: Record<string, number>
  /** Silver for all steps. */
  ybi: number
}

interface Amount {
  item_id: Id
  num: number
}

/** A recipe that contains itself never ends. */
const LONGEST = 1000

/** The parts of one thing, and what it costs to make it. */
export function recipe_of(item_id: Id): { parts: Amount[]; cost: number } | undefined {
  const recipe = ApiTool.getAPINode('EQUIPCRAFT', { id: item_id }) as Record<string, number> | undefined
  if (!recipe) return undefined
  const parts = [1, 2, 3, 4].map((place) => ({
    item_id: recipe[`Component${place}`] ?? 0,
    num: Number(recipe[`Component${place}Count`]) || 1,
  }))
  return { parts: parts.filter(({ item_id: part }) => Number(part)), cost: Number(recipe.Expense) || 0 }
}

export function cal_need_item(list: readonly Amount[], stock = in_stock): CraftingNeed {
  const result: CraftingNeed = { can: true, need: {}, node: {}, use: {}, ybi: 0 }
  const { need, node, use } = result
  const work = [...list]
  for (let step = 0; work.length; step++) {
    const { item_id, num } = work.pop() as Amount
    const owned = stock(item(item_id, 0))
    const short = num + (use[item_id] ?? 0) - owned
    if (short <= 0) {
      use[item_id] = (use[item_id] ?? 0) + num
      continue
    }
    if (owned) use[item_id] = owned
    const recipe = step < LONGEST ? recipe_of(item_id) : undefined
    if (!recipe) need[item_id] = (need[item_id] ?? 0) + short
    result.ybi += short * (recipe?.cost ?? 0)
    for (const part of recipe?.parts ?? []) {
      node[part.item_id] = 1
      work.unshift({ ...part, num: part.num * short })
    }
    if (step >= LONGEST) break
  }
  result.can = !Object.keys(need).length && stock(silver(0)) >= result.ybi
  return result
}

/** All that leaves the stock for these things, owned or made on the way. Nothing when it falls short. */
export function price_of(things: readonly Id[], stock = in_stock): Cost | undefined {
  const { can, use, ybi } = cal_need_item(
    things.map((item_id) => ({ item_id, num: 1 })),
    stock,
  )
  return can ? sum([...Object.entries(use).map(([id, num]) => item(id, num)), silver(ybi)]) : undefined
}
