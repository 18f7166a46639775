import { OZ_COMMON } from '#core/names/common'

/** What the server says to who exchanges: places in `Lang.mhl_dh_cb_tips`. */
export enum coin_exchange {
  bad = 0,
  over = 1,
  short = 2,
  sold_out = 3,
  locked = 4,
  done = 5,
}

/** Coins that she has spent. */
export interface CoinRecord {
  time: number
  num: number
}

/** Records on a page. */
export const RECORDS = 8

/** The packs that bring coins. */
export const FIRST_PACK = 17_001
export const LAST_PACK = 17_008

/** Of its ranking, in s. */
export const PERIOD = 3 * OZ_COMMON.TIMESTAMP_DAY
/** So long after its end a period is still counted. */
export const LATE = 5 * 3600

/** The period of the ranking so many seconds after the start, from 1, and when it ends after the start. */
export function period_of(elapsed: number): { number: number; end: number } {
  const begun = Math.floor(elapsed / PERIOD)
  const settled = elapsed >= begun * PERIOD + LATE ? begun : begun - 1
  const number = Math.max(0, settled) + 1
  return { number, end: number * PERIOD }
}
