import content from '../../content/constants.json'

/**
 * What no table tells, as `prices` of content/constants.json has it: in gold, but for `arena_rest`, which may be paid in the
 * arena's coins, as are `night_opponents`; for the silver of `spirit_study`, `seal_point` and, for each level that a skill has,
 * `skill_level`; for the zijin of a `pass_level`, of a `horse_race`, of `gem_rebirth`, for each quality, and of the first
 * `energy_refill`; and for the star herbs that a `portrait_card` brings. The server may take something else.
 */
export const prices = content.prices

/** Zijin for a full gauge of an event's energy: each is dearer than the one before. */
export const refill_price = (nth: number): number => prices.energy_refill * nth
