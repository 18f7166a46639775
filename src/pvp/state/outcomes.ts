/** What the server may say to requests of the arenas. */

export const season_entry = { closed: 0, locked: 1, settling: 3, open: 4, over: 5 } as const

/**
 * The number 2 is not used, here or in `season_entry`, and 1 differs: there the season is locked,
 * here it is early.
 */
export const raid_entry = { closed: 0, early: 1, settling: 3, open: 4, over: 5 } as const

/**
 * The numbers are what arrives from the server, so a name may change freely but a number may not,
 * even to close a gap.
 */
export const raid_visit = { closed: 0, over: 1, done: 2 } as const

/**
 * The same word has another number from one object to the next: `closed` is 1 here and 0 in
 * `raid_visit`. Compare a reply only with the object of its own request.
 */
export const god_entry = { faulty: 0, closed: 1, over: 2, asleep: 3, open: 4 } as const

export const duel_entry = { closed: 0, over: 1, unknown: 2, open: 3 } as const

/**
 * Success is 0 here, so a plain test for truth would take an open palace for a refusal. Compare
 * with the name.
 */
export const palace_entry = { open: 0, closed: 1 } as const

export const challenge_entry = { faulty: 0, closed: 1, open: 2 } as const

export const trial_entry = { faulty: 0, closed: 1, over: 2, open: 3 } as const

export const letters_claim = { closed: 0, nothing: 1, done: 2 } as const

export const asura_trial = { faulty: 0, closed: 1, spent: 2, begun: 3, no_letter: 4 } as const

export const asura_sweep = {
  faulty: 0,
  closed: 1,
  failed: 2,
  settling: 3,
  spent: 4,
  done: 5,
  unfought: 6,
  no_letter: 7,
} as const

/**
 * Not the numbers of `asura_trial`, which begins the same trial: there 0 is `faulty` and 3 is
 * `begun`, here 0 is `bad` and 3 is `faulty`.
 */
export const asura_trial_end = { bad: 0, closed: 1, spent: 2, faulty: 3, done: 4 } as const

export const asura_duel = { closed: 0, begun: 1, too_few: 2, nobody: 3 } as const

export const boon_choice = { faulty: 0, closed: 1, over: 2, not_due: 3, chosen_before: 4, done: 5 } as const

export const duel_ranking = { faulty: 0, nobody: 1, closed: 2, told: 3 } as const

export const duel_revival = { faulty: 0, closed: 1, over: 2, alive: 3, too_poor: 4, too_often: 5, done: 6 } as const

export const trial_duel = { faulty: 0, closed: 1, over: 2, beaten: 3, fallen: 4, boon_first: 5, done: 6 } as const

/**
 * Up to 2 the same as `trial_duel`, then different: `boon_first` is 5 there and 4 here. Only
 * `done` meets again, at 6.
 */
export const trial_boss = { faulty: 0, closed: 1, over: 2, spent: 3, boon_first: 4, unfought: 5, done: 6 } as const

export const raid_rivals = {
  closed: 0,
  early: 1,
  faulty: 2,
  asleep: 3,
  unfought: 4,
  used_up: 5,
  not_yet: 6,
  too_poor: 7,
  done: 8,
} as const

export const raid_task_claim = { bad: 0, closed: 1, done: 2, unknown: 3, twice: 4, early: 5, not_reached: 6 } as const

export const contest_fight = { faulty: 0, closed: 1, spent: 2, beaten: 3, changed: 4, void: 5, done: 6 } as const

/** What the server says of the battles for points beside the patrol's ladder. */
export const patrol_rivals = { told: 4 } as const
export const patrol_duel = { closed: 0, over: 1, faulty: 2, spent: 3, begun: 4 } as const
export const patrol_duel_end = { faulty: 0, over: 1, nobody: 2, spent: 3, done: 4 } as const

export const patrol_fame = { over: 1, none: 2, told: 3 } as const

export const hall_like = { faulty: 0, nobody: 1, closed: 2, used_up: 3, herself: 4, done: 5 } as const

/**
 * Used as keys of the table that answers SC_JJC_CLEAR_CD, where each number picks a text, a
 * handler or both.
 */
export const rest_end = { needless: 0, too_poor: 1, done: 2 } as const

export const arena_fight = { spent: 0, resting: 1, busy: 2, rival_busy: 3, begun: 4, moved: 5, regrouped: 6 } as const

/**
 * The only outcome below zero in these objects is `faulty` here; `lost` is 0, so a lost battle is
 * still a proper result.
 */
export const arena_result = { faulty: -1, lost: 0, too_late: 1, moved: 2, won: 3, climbed: 4, void: 5 } as const

/**
 * Like `arena_fight` up to 3, then in another order: 4 means `begun` there but `moved` here, and a
 * battle of the empress's ladder begins with 6.
 */
export const empress_fight = { spent: 0, resting: 1, busy: 2, rival_busy: 3, moved: 4, regrouped: 5, begun: 6 } as const

/**
 * Shared by three requests: both claims of achievements and the claim of prizes for her best
 * place.
 */
export const place_prize = { failed: 0, done: 1, early: 2 } as const

export const chances_use = { faulty: 0, done: 1, short: 2 } as const

export const arena_sweep = { faulty: 0, done: 1, spent: 2, no_place: 3 } as const

export const leader_like = { faulty: 0, nobody: 1, no_leader: 2, used_up: 3, twice: 4, done: 5 } as const

export const day_sweep = {
  faulty: 0,
  bad: 1,
  closed: 2,
  spent: 3,
  none_left: 4,
  used_up: 5,
  no_tickets: 6,
  unfought: 7,
  done: 8,
} as const

/**
 * 1 and 2 are not used.
 */
export const day_result = { closed: 0, faulty: 3, void: 4, done: 5 } as const

export const night_duel = { closed: 0, begun: 1, spent: 3, changed: 4 } as const

export const god_trial = { faulty: 0, done: 1, no_fighter: 2, locked: 3, short: 4, cleared: 5, recovering: 6 } as const

export const night_result = { faulty: 0, done: 1, spent: 3 } as const

export const night_rivals = {
  closed: 0,
  done: 1,
  faulty: 2,
  failed: 3,
  used_up: 4,
  begun: 5,
  too_poor: 6,
  refused: 7,
} as const

export const god_energy = { faulty: 0, done: 1, early: 2, twice: 3 } as const

export const duel_sweep = { faulty: 0, closed: 1, nobody: 2, short: 3, failed: 4, done: 5 } as const

/**
 * Success comes first here, while in `duel_sweep` just above 0 is `faulty` and `done` is 5.
 */
export const duel_claim = { done: 0, bad: 1, twice: 2, early: 3, failed: 4 } as const

export const duel_rest_end = { faulty: 0, closed: 2, needless: 3, done: 4, too_poor: 5 } as const

/**
 * Two outcomes speak of a beginning, 4 and 8, so who asks whether a duel has begun must think of
 * both. 2 is not used.
 */
export const duel_fight = {
  over: 0,
  faulty: 1,
  resting: 3,
  begun: 4,
  rival_busy: 5,
  moved: 6,
  short: 7,
  begun_anew: 8,
  busy: 9,
  regrouped: 10,
} as const

export const palace_rest_end = { done: 0, needless: 1, too_poor: 3, short: 4 } as const

/** What defends a seat: she may look at it, or not now. */
export const seat_view = { told: 0, refused: 1 } as const

/**
 * A victory is 0 and thus falsy, unlike in `arena_result`, where 0 is a defeat.
 */
export const palace_result = { won: 0, void: 1, lost: 2, over: 3 } as const

export const palace_sweep = { done: 0, refused: 1, spent: 2, truce: 3 } as const

/**
 * Begins at 1, so no outcome here is falsy.
 */
export const login_prize = { done: 1, bad: 2, over: 3 } as const

export const challenge_rivals = {
  closed: 0,
  no_seat: 1,
  used_up: 2,
  failed: 3,
  too_poor: 4,
  done: 5,
  unfought: 6,
} as const

export const challenge_result = { over: 0, no_seat: 1, faulty: 2, spent: 3, beaten: 4, done: 5 } as const

export const challenge_start = { closed: 0, no_seat: 1, beaten: 2, faulty: 3, spent: 4, begun: 5 } as const

export const trial_tries = { done: 0, closed: 1, nothing: 2 } as const

export const trial_battle = { done: 0, over: 1, closed: 2, faulty: 3, void: 4 } as const

export const brawl_claim = { bad: 0, closed: 1, over: 2, early: 3, twice: 4, failed: 5, done: 6 } as const

/** To who looks at a battle that was kept. */
export const kept_fight = { bad: 0, told: 1, gone: 2 } as const
