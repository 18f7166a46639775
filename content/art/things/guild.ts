// What a guild wears: each badge and frame shows what its name says. 128 x 128.
import { EMBLEMS, type Emblem, entry } from '../paper'
import { FORMS, PAIRS } from './item'
import { badge, ring } from './marks'

/** Something that can be owned, in two colours. */
const thing =
  (form: string): Emblem =>
  (a, b) =>
    entry(FORMS, form)(a, b, EMBLEMS.plum)

/** By the badge's number. */
const SIGNS: Record<string, Emblem> = {
  1: thing('branch'),
  2: EMBLEMS.lotus,
  3: EMBLEMS.bamboo,
  4: thing('foldingfan'),
  5: thing('bell'),
  6: thing('bird'),
  7: thing('lantern'),
  8: EMBLEMS.moon,
  9: EMBLEMS.peony,
  10: thing('boat'),
  11: thing('kite'),
  12: thing('coin'),
  13: thing('peach'),
  14: EMBLEMS.plum,
  15: EMBLEMS.cloud,
  16: thing('fish'),
  17: EMBLEMS.butterfly,
  18: EMBLEMS.crane,
  19: EMBLEMS.wave,
  20: EMBLEMS.sun,
  21: thing('medal'),
  22: thing('banner'),
  2001: thing('candle'),
  2002: thing('oar'),
}

/** By the frame's number, in the order of the dyes. */
const FRAMES: Record<string, Emblem | undefined> = {
  3001: undefined,
  3002: EMBLEMS.bamboo,
  3003: EMBLEMS.peony,
  3004: EMBLEMS.diamond,
  3005: EMBLEMS.cloud,
  3006: EMBLEMS.plum,
  3007: EMBLEMS.sun,
  3008: EMBLEMS.flame,
}

export const guildBadge = (id: string): string => badge(id, SIGNS[id])

export function guildFrame(id: string): string {
  const place = Object.keys(FRAMES).indexOf(id)
  return ring(id, PAIRS[place], FRAMES[id])
}
