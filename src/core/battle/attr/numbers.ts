import { Lang } from '#core/tables/Lang'
import type { AttrObject } from './keys'

/** The nearest number with so many decimals, halves away from zero. */
export function round(value: number, decimals = 0): number {
  return Number(value.toFixed(decimals)) + 0
}

/** Cut off after so many decimals. 16.4 stays 16.4, though 16.4 × 100 is a little less than 1640 here. */
export function cut(value: number, decimals: number): number {
  const factor = 10 ** decimals
  return Math.trunc(Number((value * factor).toPrecision(15))) / factor
}

/** For display: the larger, the fewer decimals. */
export function get_attr_num(value: number): number {
  if (value < 1) return value
  if (value < 100) return round(value, 2)
  return round(value, value < 1000 ? 1 : 0)
}

/** Changes every value in place. */
function each(sums: AttrObject, change: (value: number) => number): AttrObject {
  for (const [key, value] of Object.entries(sums)) sums[key] = change(value)
  return sums
}

export const mulProp = (sums: AttrObject, factor: number): AttrObject =>
  each(sums, (value) => get_attr_num(value * factor))
export const cutProp = (sums: AttrObject): AttrObject => each(sums, get_attr_num)
export const fixed_prop = (sums: AttrObject, decimals = 0): AttrObject =>
  each(sums, (value) => (value > 0.01 ? round(value, decimals) : value))

/** The full digits of a number that would print with an exponent. */
export function kxnum2str(value: number): number | string {
  return Math.abs(value) >= 1e20 && String(value).includes('e') ? BigInt(Math.trunc(value)).toString() : value
}

/** A number as players read it: whole digits in threes, and a minus as wide as a plus. */
export const readable = (number: string): string =>
  number.replace('-', '−').replace(/\d+/, (whole) => whole.replace(/\B(?=(?:\d{3})+$)/g, ','))

interface NumberStyle {
  /** Decimals; by size without it. */
  yue?: number
  /** From this number on word units are used. */
  len?: number
  /** 1 rounds, 2 cuts. */
  yt?: 1 | 2
}

/** A number with word units: 123456789 is 1.235 and the word for eight digits. */
export function num2str(value: number, { yue = -1, len = 1e6, yt = 1 }: NumberStyle = {}): string {
  const whole = Math.trunc(Math.abs(value))
  if (whole === 0 || whole < len || !Number.isFinite(value)) return String(value)
  const digits = String(kxnum2str(whole)).length
  let power = 0
  let unit = ''
  for (const [place, size] of [16, 8, 4].entries()) {
    while (digits > power + size) {
      power += size
      unit = `${Lang.attr06?.[2 - place] ?? ''}${unit}`
    }
  }
  const decimals = yue >= 0 ? yue : power < 16 ? 3 : 2
  const scaled = whole / 10 ** power
  const shown = yt === 2 ? cut(scaled, decimals) : round(scaled, decimals)
  return `${value < 0 ? '-' : ''}${shown}${unit}`
}
