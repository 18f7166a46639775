import { type Cost, sum } from '#core/growth/cost'
import { is_reset, type ResetWith } from '#core/growth/rebirth'

/**
 * What a rebirth gives back: of each thing that begins anew with one of these groups, what was paid for it. A name in place
 * of that says whose cost has it in it.
 */
export const refund = <T>(
  reborn: T,
  paid: Readonly<Record<string, ((reborn: T) => Cost) | string>>,
  reset_with: ResetWith,
  groups: readonly number[],
): Cost =>
  sum(
    ...Object.entries(paid).map(([field, cost]) =>
      typeof cost === 'function' && is_reset(field, reset_with, groups) ? cost(reborn) : [],
    ),
  )
