import { ApiTool } from '#core/tables/ApiTool'

/** For turning the pages of her year to the end. */
export const REVIEW_AWARD = '24#3192#1|4#9001#5|4#2000#30|2#0#520'

/** The pack with the furniture of the anniversary. */
export const THEME_PACK = 180_283
const USUAL_PRICE = 328

/** In real money: as the gift list of the shop has it, if it is there. */
export const theme_price = (): number =>
  Number(String(ApiTool.getAPINode('LIBAO', { type: 21, id: 18_758 })?.price ?? USUAL_PRICE).split('|')[0])
