import content from '../../content/constants.json'

/**
 * What no table tells, as `prices` of content/constants.json has it; the server may take something else. They are gold, but for
 * - silver: `spirit_study`, `seal_point`, and `skill_level`, for each level that a skill has;
 * - zijin: `pass_level`, `horse_race`, `gem_rebirth`, for each quality, and `energy_refill`, for the first of a day;
 * - an arena's coins: `night_opponents`, and `arena_rest`, unless she pays it in gold;
 * - summon items: `growth_item`, which buys uses of racial skills;
 * - star herbs: so many are what a `portrait_card` brings.
 */
export const prices = content.prices

/** Zijin for a full gauge of an event's energy: each is dearer than the one before. */
export const refill_price = (nth: number): number => prices.energy_refill * nth
