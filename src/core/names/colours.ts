/**
 * What rules write words in that stand out: bad news and keywords, good news, titles. On any ground each is drawn in the ink of
 * its hue that can be read there (`ui/theme/inks.ts`).
 */
export const RED = 0xa32416
export const GREEN = 0x1c6256
export const GOLD = 0xe3b45c
