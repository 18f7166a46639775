/** The gems and treasures that a player owns. */
import { generator } from '#core/chance'
import type { Num } from '#core/names/messages/fields'
import { GemTools } from '#hero/state/gems/gem_tools'
import { type GemRecord, gem_record, type SentGem } from '#hero/state/gems/record'
import type { SentTreasure } from '#hero/state/gems/treasure'
import { starting } from './accounts'
import type { Visit } from './define'
import { heroes } from './handlers/heroes'
import { is_resident } from './others'
import { rows } from './rows'
import { corner, type Player } from './World'

interface Casket {
  last_id: number
  gems: GemRecord[]
  treasures: SentTreasure[]
  /** The best quality of treasure that she has ever had. */
  best?: number
}

const SLOTS = [1, 2, 3, 4, 5]
/** Random attributes, and the most that each has for a quality. */
const RANDOM = [
  [1, 60],
  [2, 6],
  [3, 4],
] as const

/** For a recipe of a bangle and one of wings. */
const MATERIALS = [40_105, 40_105, 40_115, 40_505, 40_505, 40_515]
/** As grown as recipes ask. */
export const MIXABLE = { star: 4, level: 40 } as const
/** A bangle to copy. */
const MODEL = 40_106

const kind_of = (slot: number, quality: number): number => 40_000 + 100 * slot + quality

/** Those of a gem of the first level. */
export const random_attributes = ({ quality }: GemRecord, next: () => number): string =>
  JSON.stringify(
    RANDOM.slice(0, Math.max(0, quality - 2)).map(([attr, most]) => [
      attr,
      Math.ceil(((1 + next()) / 2) * most * quality),
    ]),
  )

function add_gem(own: Casket, equip_gem: number, fields: Partial<GemRecord> = {}): GemRecord {
  const id = ++own.last_id
  const plain = gem_record({ equip_gem })
  if (!plain) throw new Error(`There is no gem ${equip_gem}`)
  const suiji = random_attributes(plain, generator(equip_gem * 1000 + id))
  const gem = gem_record({ ...plain, id, ...GemTools.grown({ ...plain, suiji }, fields) }) ?? plain
  own.gems.push(gem)
  return gem
}

/** What she is told of them, by id. The rest follows from their kind. */
export const told_gems = (gems: readonly GemRecord[]): Record<string, SentGem> =>
  Object.fromEntries(gems.map(({ attr, gem_type, quality, ...gem }) => [gem.id, gem]))

export const treasure_quality = (j_id: number): number => rows('EQUIPINLAY').find(({ id }) => id === j_id)?.quality ?? 0

function add_stack(own: Casket, j_id: number, num: number): SentTreasure {
  own.best = Math.max(own.best ?? 0, treasure_quality(j_id))
  let stack = own.treasures.find((each) => each.j_id === j_id && !each.gem_id && !each.refine_exp)
  if (!stack) {
    stack = { id: ++own.last_id, j_id, gem_id: 0, num: 0, refine_exp: 0, refine_level: 0 }
    own.treasures.push(stack)
  }
  stack.num += num
  return stack
}

const grow_fully = (gem: GemRecord): GemRecord => Object.assign(gem, GemTools.full_grown(gem))

/** Every slot and quality, copies for fodder, two at their top, and a full set on the hero who leads. */
function furnish(own: Casket, player: Player, best: number): void {
  const [first, second] = heroes(player)
  for (const slot of SLOTS) {
    for (let quality = 1; quality <= best; quality++) add_gem(own, kind_of(slot, quality))
    for (const quality of best < 5 ? [] : [4, 5]) add_gem(own, kind_of(slot, quality))
  }
  for (const type of [1, 2, 3, 4])
    for (const grade of [1, 2, 5]) add_stack(own, 50_000 + 100 * type + grade, 12 - grade)
  if (best < 5) return
  for (const j_id of [50_501, 50_601]) add_stack(own, j_id, 4)
  for (const slot of [1, 1]) add_gem(own, kind_of(slot, 5), { star: 7, level: 70 })
  add_gem(own, kind_of(2, 4), { mid: second?.mid, star: 2, level: 12 })
  for (const slot of SLOTS) {
    const grown = { mid: first?.mid, star: 3, level: 25, talent_star: 1, refine_level: 8 }
    const gem = add_gem(own, kind_of(slot, Math.max(5, best - 2)), grown)
    const inlaid = { id: ++own.last_id, j_id: 50_103, gem_id: gem.id, num: 1, refine_exp: 0, refine_level: 0 }
    own.treasures.push(inlaid)
    gem.j_inlay[0] = `${inlaid.id}_${inlaid.j_id}`
  }
  if (best < 8) return
  const [worn] = MATERIALS.map((kind) => add_gem(own, kind, MIXABLE))
  Object.assign(worn ?? {}, { mid: second?.mid })
  grow_fully(add_gem(own, MODEL))
}

/** Change its records in place. */
export const casket = corner('gems', (player): Casket => {
  const own: Casket = { last_id: 0, gems: [], treasures: [] }
  const best = is_resident(player) ? 0 : starting(player, { fresh: 0, played: 3, veteran: 5, top: 8 })
  if (best) furnish(own, player, best)
  return own
})

export const gem_of = ({ player }: Visit, id: Num): GemRecord | undefined =>
  casket(player).gems.find((gem) => gem.id === Number(id))

/** Of a list that a request joins by "|". */
export const ids_of = (joined: string): number[] => [...new Set(joined.split('|').filter(Boolean).map(Number))]

export const new_gem = (player: Player, kind: number, fields?: Partial<GemRecord>): GemRecord =>
  add_gem(casket(player), kind, fields)

/** Answers the stack with its new total. */
export const new_treasures = (player: Player, kind: number, num: number): SentTreasure =>
  add_stack(casket(player), kind, num)

/** Takes so many from a stack. */
export function remove({ player }: Visit, stack: SentTreasure, num: number): void {
  const own = casket(player)
  stack.num -= num
  if (stack.num <= 0) own.treasures = own.treasures.filter((each) => each !== stack)
}

/** One of a stack, as a treasure of its own. */
export function single(player: Player, stack: SentTreasure): SentTreasure {
  const own = casket(player)
  if (stack.num === 1) return stack
  stack.num--
  const one = { ...stack, id: ++own.last_id, num: 1 }
  own.treasures.push(one)
  return one
}

/** Inlaid treasures become free again. Answers the stacks that have changed. */
export function free_inlaid(player: Player, inlaid: readonly SentTreasure[]): SentTreasure[] {
  const own = casket(player)
  const plain = inlaid.filter(({ refine_exp }) => !refine_exp)
  own.treasures = own.treasures.filter((each) => !plain.includes(each))
  return inlaid.map((each) =>
    plain.includes(each) ? add_stack(own, each.j_id, 1) : Object.assign(each, { gem_id: 0 }),
  )
}

/** The same for all treasures of a gem. */
export function free_treasures(player: Player, gem: GemRecord): SentTreasure[] {
  gem.j_inlay = [0, 0, 0, 0]
  return free_inlaid(
    player,
    casket(player).treasures.filter(({ gem_id }) => gem_id === gem.id),
  )
}

/** These are gone. Their treasures become free again. */
export function drop(visit: Visit, gone: readonly GemRecord[]): void {
  const own = casket(visit.player)
  const freed = gone.flatMap((gem) => free_treasures(visit.player, gem))
  own.gems = own.gems.filter((gem) => !gone.includes(gem))
  if (freed.length) visit.add('SC_ZHENBAO_ADD', { data: freed })
}

/** What a hero wears, as an opponent's client reads it: treasures by kind, with their refine levels. */
export function worn_gems(player: Player, mid: number) {
  const { gems, treasures } = casket(player)
  const inlaid = (id: number) => treasures.filter(({ gem_id }) => gem_id === id)
  return gems
    .filter((gem) => gem.mid === mid)
    .map((gem) => ({
      ...gem,
      j_inlay: Object.fromEntries(inlaid(gem.id).map((each) => [each.j_id, each.refine_level])),
    }))
}
