import { type FlType, WATCH } from '#hero/state/gear/fed_lines'
import type { HeroRecord } from '#hero/state/record'

/** Where a hero stands on one of the two lines. */
export interface FlLine {
  type: FlType
  level: number
  exp: number
  mid: number
  hero: HeroRecord
}

export const fl_picture = (type: FlType): string =>
  type === WATCH ? 'thing-shield_png?dye:gold' : 'thing-mask_png?dye:purple'

/** A value of the tables, in ten-thousandths. */
export const percent = (value: number): string => `${value / 100}%`
