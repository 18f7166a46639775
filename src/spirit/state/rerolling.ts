/** Rolling a spirit's growth anew. */
import { get_elf } from '#core/battle/lookup'
import { type Cost, item } from '#core/growth/cost'
import { ApiTool } from '#core/tables/ApiTool'
import { get_ly_attr_desc } from './describe'
import { type ElfRecord, growth_ranges } from './record'

type Described = ReturnType<typeof get_ly_attr_desc>[number]

export interface GrowthEntry extends Described {
  lock: boolean
  /** Where it lies in its range, in hundredths; the top is 100. */
  per: number
}

/** They are rolled each time. */
const RESTLESS = ['Accuracy', 'Dodge']
const TOP = 100
/** The items that it takes. */
const DEW = 3223
const SHINING_DEW = 3224

export const can_lock = (key: string): boolean => !RESTLESS.includes(key)

/** The attributes of that kind which she may lock, but never all at once. */
export const lockable = (mid: number): string[] =>
  growth_ranges(get_elf(mid)).flatMap(([key]) => (can_lock(key) ? key : []))

function place_in([least, most]: readonly [number, number], value: number): number {
  // Growth has two decimals: whole hundredths compare exactly.
  const [from, to, at] = [least, most, value].map((amount) => Math.round(100 * amount)) as [number, number, number]
  return at >= to ? TOP : Math.max(0, Math.trunc((TOP * (at - from)) / (to - from)))
}

/** What may still become better comes first, and last what cannot be locked. */
export function growth_entries(spirit: ElfRecord, locked: readonly string[] = []): GrowthEntry[] {
  const ranges = new Map(growth_ranges(get_elf(spirit.mid)).map(([key, ...range]) => [key, range]))
  const weight = ({ key, per }: GrowthEntry): number => (per < TOP ? 1 : can_lock(key) ? 2 : 3)
  return get_ly_attr_desc(spirit)
    .map((entry) => ({
      ...entry,
      lock: locked.includes(entry.key),
      per: place_in(ranges.get(entry.key) ?? [0, 0], entry.value),
    }))
    .sort((one, other) => weight(one) - weight(other))
}

export const rolling_price = (mid: number, locks: number): Cost => [
  item(
    get_elf(mid)?.shine ? SHINING_DEW : DEW,
    ApiTool.getAPINode('ELFREFINELOCK', { refinement_lock: locks })?.cost ?? 0,
  ),
]
