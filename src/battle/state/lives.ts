import type { Battle } from '../sim/state'

const SLOTS = [1, 2, 3, 4, 5, 6]

/** What each monster has left after a battle, in the measure of its record. */
export const lives_left = (b: Battle): number[] =>
  SLOTS.map((slot) => {
    const role = b.roles[-slot]
    return role ? Math.ceil((Math.max(0, role.hp) / role.maxHp) * (role.hero_info.HP ?? 0)) : 0
  })

/** What each fighter of a side has left, in percent; 0 where nobody stands. The player's side is 1, the other one -1. */
export const shares_left = (b: Battle, side: 1 | -1): number[] =>
  SLOTS.map((slot) => {
    const role = b.roles[side * slot]
    return role ? Math.ceil((100 * Math.max(0, role.hp)) / role.maxHp) : 0
  })

/** The energy of each fighter of a side. */
export const energy_left = (b: Battle, side: 1 | -1): number[] =>
  SLOTS.map((slot) => Math.round(b.roles[side * slot]?.mp ?? 0))
