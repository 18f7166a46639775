import content from '../../content/constants.json'

/**
 * What no table tells, as `prices` of content/constants.json has it: in gold, but for `arena_rest`, which may be paid in the
 * arena's coins, and for the silver of `spirit_study` and `seal_point`. The server may take something else.
 */
export const prices = content.prices
