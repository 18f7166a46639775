/** What the ponds give only once. */
import { FISH_DROP } from '#team/state/fishing/rules'
import { type Held, per_run } from './calendar'
import { rows } from './rows'

const kept = per_run('fish_drops', () => ({ had: [] as number[] }))

/** Drops that she has had, and that do not come again. */
export const had_once = (run: Held): readonly number[] => kept(run).had

export function note_once(run: Held, drop: number): void {
  kept(run).had.push(drop)
}

const of_items = (items: readonly number[]): number[] =>
  rows('FISHDROP').flatMap(({ id, award_type, repeat_award, award }) =>
    award_type !== FISH_DROP && repeat_award && items.some((each) => award === `4#${each}#1`) ? id : [],
  )

/** These things have come to her by another way. */
export function found_elsewhere(run: Held, items: readonly number[]): void {
  kept(run).had.push(...of_items(items))
}

/** They lie in the water again. */
export function back_in_the_water(run: Held, items: readonly number[]): void {
  const again = of_items(items)
  kept(run).had = kept(run).had.filter((id) => !again.includes(id))
}
