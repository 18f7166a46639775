import { chance, generator } from '#core/chance'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'

let seed = 0
let seeded = generator(seed)

/** A name made of a family's and a given one. */
function name(pick: (list: readonly string[]) => string | undefined): string {
  const [families, given]: readonly (readonly string[])[] = Lang.random_name
  return `${pick(families ?? [])}${pick(given ?? [])}`
}

/** What is drawn by lot: names, and picks that are the same for every player. */
export const random = {
  /** Seed of `rnd_arr` and `random_name2`. */
  get rnd(): number {
    return seed
  },
  set rnd(value: number) {
    seed = value
    seeded = generator(value)
  },
  rnd_arr: <T>(list: readonly T[]): T | undefined => list[Math.floor(seeded() * list.length)],

  /** A name for a new role. */
  random_name: (): string => name(chance.pick),
  /** Some other player's name. */
  random_name2: (): string => name(random.rnd_arr),
  /** The name of a random row. */
  random_api: (table: keyof Rows): string =>
    String((chance.pick(ApiTool.getAPI(table)) as { name?: string })?.name ?? ''),

  /** One of the keys: a key of twice the weight comes twice as often. */
  weight_probability(weights: Readonly<Record<string, number>>): string | undefined {
    const entries = Object.entries(weights).filter(([, weight]) => weight > 0)
    let drawn = chance.next() * entries.reduce((sum, [, weight]) => sum + weight, 0)
    for (const [key, weight] of entries) {
      if (drawn < weight) return key
      drawn -= weight
    }
    return entries.at(-1)?.[0]
  },
}
