/** What the server may say to who climbs the tower. */

/** To who chooses the heroes of the day. */
export const squad_choice = { too_few: 0, done: 1, bad: 2, twice: 3 } as const

/** To who changes which of them fight. */
export const squad_lineup = { no_squad: 0, done: 1, not_chosen: 2, too_many: 3, closed: 4 } as const

/** To who gives one of them supplies. */
export const supply_use = { bad: 0, done: 1, full: 2, short: 3 } as const

/** To who reports a battle. `stays`: she is on the same floor as before. */
export const floor_fight = {
  void: -1,
  bad: 0,
  done: 1,
  passed: 2,
  no_squad: 3,
  stays: 4,
  short: 5,
} as const

export const floor_sweep = { bad: 0, uncleared: 1, short: 2, done: 3 } as const

/** To who passes all floors at once that her trial has opened. */
export const sweep_of_floors = { bad: 0, done: 1, short: 2, uncleared: 3, nothing: 4 } as const

export const record_claim = { bad: 0, done: 1, twice: 2, early: 3 } as const

/** To who raises the star map, or one of its talents. */
export const star_map_growth = { bad: 0, done: 1, top: 2, short: 3 } as const

export const star_practice = { bad: 0, short: 1, locked: 2, top: 3, closed: 4, done: 5 } as const

/** To who looks at the season. */
export const season_look = { bad: 0, closed: 1, unbegun: 2, unbegun_3: 3, told: 5 } as const

export const season_rival_look = { over: 0, closed: 1, over_2: 2, settling: 3, told: 4 } as const

/** To who reports a battle of the season. */
export const season_fight = { over: 0, closed: 1, over_2: 2, beaten: 3, no_hero: 4, used_up: 5, done: 6 } as const

/** To who asks for other rivals. */
export const season_renewal = { over: 0, closed: 1, over_2: 2, used_up: 3, too_soon: 5, too_poor: 6, done: 8 } as const

export const season_like = { bad: 0, done: 1, used_up: 2 } as const
