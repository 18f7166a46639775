/** Two treasures of a kind make one of the next quality. */
import { silver } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import type { AwardEntry } from '#core/tools/awards'
import { top_quality } from './treasure'

type Counts = Record<number, number>

/** Merging all of a type with one key, counted by quality. */
export interface MergePlan {
  made: Counts
  /** The made ones that stay, of a quality that she had none of. */
  gained: Counts
  /** All that she has of the type afterwards. */
  left: Counts
  price: AwardEntry
}

export function merge_plan(type: number, owned: (quality: number) => number): MergePlan {
  const made: Counts = {}
  const gained: Counts = {}
  const left: Counts = {}
  const top = top_quality(type)
  let num = 0
  for (let quality = 1; quality <= top; quality++) {
    const had = owned(quality)
    const all = had + (made[quality] ?? 0)
    const merges = quality < top ? Math.floor(all / 2) : 0
    if (merges) made[quality + 1] = merges
    num += merges * 2 ** quality * OZ_COMMON.zbao_hc_ybi
    const stays = all - 2 * merges
    if (stays) left[quality] = stays
    if (stays && !had) gained[quality] = stays
  }
  return { made, gained, left, price: silver(num) }
}

export const qualities_in = (counts: Counts): number[] => Object.keys(counts).map(Number)
