import content from '../../content/constants.json'

/**
 * What no table tells, as `prices` of content/constants.json has it: in gold, but for `arena_rest`, which may be paid in the
 * arena's coins, for the silver of `spirit_study`, `seal_point` and, for each level that a skill has, `skill_level`, for the
 * zijin of a `pass_level` and of `gem_rebirth`, for each quality, and for the star herbs that a `portrait_card` brings. The
 * server may take something else.
 */
export const prices = content.prices
