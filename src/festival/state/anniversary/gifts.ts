/** For turning the pages of her year to the end. */
export const REVIEW_AWARD = '24#3192#1|4#9001#5|4#2000#30|2#0#520'

/** The pack with the furniture of the anniversary. */
export const THEME_PACK = 180_283
