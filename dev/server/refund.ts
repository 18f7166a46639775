import { type Cost, sum } from '#core/growth/cost'

/**
 * What a rebirth gives back: of each thing that begins anew with one of these groups, what was paid for it. A name in place
 * of that says whose cost has it in it.
 */
export const refund = <T>(
  reborn: T,
  paid: Readonly<Record<string, ((reborn: T) => Cost) | string>>,
  reset_with: Readonly<Record<string, number | string>>,
  groups: readonly number[],
): Cost =>
  sum(
    ...Object.entries(paid).map(([field, cost]) =>
      typeof cost === 'function' && groups.some((group) => group === reset_with[field]) ? cost(reborn) : [],
    ),
  )
