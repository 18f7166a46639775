/** How the hero page lists the heroes, and the training screen steps through them. */
export const BY_RANK_AND_POWER = 3
