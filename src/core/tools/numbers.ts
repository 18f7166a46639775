import { cut, round, num2str as shorten } from '#core/battle/attr/numbers'

interface ShortStyle {
  /** Decimals of a shortened number. */
  yue?: number
  /** From this number on it is shortened. */
  len?: number
  /** 1 rounds, 2 cuts. */
  yt?: 1 | 2
}

/** Numbers as players read them. */
export const numbers = {
  /** In full below the threshold, else with word units for ten thousand, a hundred million ... */
  num2str(value: number, style: number | ShortStyle = {}): string {
    const { yue = 2, len = 1e6, yt = 2 } = typeof style === 'number' ? { len: style } : style
    return shorten(Number(value) || 0, { yue, len, yt })
  },
  /** Prices and large counts. */
  num2str_2nd: (value: number): string => numbers.num2str(value, 1e5),

  fixnum: (value: number, decimals = 0): number => round(Number(value) || 0, decimals),
  /** Cut down, never up: what is lost is not shown as whole. */
  floor_num: (value: number, decimals = 2): number => cut(Number(value) || 0, decimals),
  /** Three significant digits, for percentages. */
  get_scientific_num2: (value: number): number => Number((Number(value) || 0).toPrecision(3)),

  /** Where the second point lies from the first: 0 below, 90 right, 180 above, -90 left. */
  calculateAngleWithYAxis: (x1: number, y1: number, x2: number, y2: number): number =>
    (Math.atan2(x2 - x1, y2 - y1) * 180) / Math.PI,
}
