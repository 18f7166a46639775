import type { CityUnit } from '../state/cities/units'

/** What is built, by its type. */
const KINDS: Readonly<Record<number, string>> = { 1: 'road', 2: 'house', 3: 'building', 5: 'path', 6: 'bed', 7: 'tree' }
const SIZES = 5

/** A building has five looks, which are spread over all its levels. */
export const size_of = (level: number, top: number): number =>
  level && Math.min(SIZES, 1 + Math.floor(((level - 1) * SIZES) / Math.max(SIZES, top)))

/** It asks for a new picture only when its size changes, not with each level. */
export function house_picture({ type, lv, max_level, map_id, id, flower }: Omit<CityUnit, 'x' | 'y' | 'area'>): string {
  const bloom = flower ? `|bloom:${flower % 10}` : ''
  return `city-${KINDS[type] ?? 'house'}_png?size:${size_of(lv, max_level)}|map:${map_id}|id:${id}${bloom}`
}
