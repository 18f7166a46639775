/** What the server may say to who plays stages and trials. */

/** To who is about to play a stage. `told`: it is a story without a battle. */
export const stage_start = {
  bad: 0,
  locked: 1,
  nothing: 2,
  no_stamina: 3,
  done: 4,
  cleared: 5,
  told: 6,
  bad_7: 7,
} as const

/** To who reports how it has ended. */
export const stage_end = { refused: 0, done: 1, uncleared: 2, full: 3, used_up: 4 } as const

export const stage_sweep = { no_stamina: 1, low_vip: 2, done: 3, used_up: 4, bad: 5, low_level: 6, full: 7 } as const

/** To who buys more sweeps. */
export const sweep_purchase = { too_poor: 1, used_up: 2, done: 3 } as const

/** To who has stages swept for what a hero still has to wear. */
export const gear_sweep = {
  no_hero: 0,
  no_stamina: 1,
  no_stage: 2,
  no_stamina_3: 3,
  bad: 4,
  no_stamina_5: 5,
  complete: 6,
  no_stamina_7: 7,
  done: 8,
} as const

export const stage_achievement_claim = { bad: 0, twice: 1, unknown: 2, early: 3, earlier_first: 4, done: 5 } as const

/** To who looks for somebody who fights with her. */
export const supporters_look = { nobody: 0, nobody_1: 1, told: 2 } as const

/** To who reports a trial of the temple. */
export const trial_fight = { bad: 0, won: 1, locked: 2, used_up: 3, resting: 4, lost: 5 } as const

export const trial_sweep = { bad: 0, done: 1, used_up: 2, uncleared: 3 } as const
