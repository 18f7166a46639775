import { type Energy, MOST_ENERGY, regained } from '#core/tools/energy'
import type { Moment } from './daily'
import { bag } from './handlers/bag'
import { corner } from './World'

/** By item: when its last point came back. */
const times = corner('energies', (): Record<number, number> => ({}))

/**
 * What she has of an energy by now. It lies in the bag under its item, so that `give`, `take` and `owned` know it: ask here
 * first, for what has come back since.
 */
export function energy_of({ player, now }: Moment, item: number): Energy {
  const own = bag(player)
  const num = own[item] ?? 0
  const time = times(player)[item]
  const energy = time === undefined ? { num: Math.max(num, MOST_ENERGY), time: now } : regained({ num, time }, now)
  own[item] = energy.num
  times(player)[item] = energy.time
  return energy
}
