/** One line of the table. */
export interface Figure {
  what: string
  value: number
  unit: 'ms' | 'kB' | 'MB' | 'draw calls' | 'textures'
  /** What the value is held against, and its name. */
  beside?: number
  name?: string
  /** The target: the largest value, or how many times what it is held against. */
  most: number
}

export const median = (values: readonly number[]): number =>
  [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)] ?? 0

type Measure = () => Promise<number>

/** The medians of both, measured in turn, after one round to get warm. */
export async function in_turn(rounds: number, one: Measure, other: Measure): Promise<[number, number]> {
  const pairs: [number, number][] = []
  for (let round = 0; round <= rounds; round++) pairs.push([await one(), await other()])
  return [median(pairs.slice(1).map(([time]) => time)), median(pairs.slice(1).map(([, time]) => time))]
}

const short = (value: number): string => (value >= 100 ? value.toFixed(0) : value.toPrecision(2))

export function line({ what, value, unit, beside, name = 'bare', most }: Figure): string {
  const ratio = beside === undefined ? value : value / beside
  const against = beside === undefined ? '' : `, ${name} ${short(beside)}: ${ratio.toFixed(2)} times`
  const target = beside === undefined ? `${most} ${unit}` : `${most} times`
  return `${ratio <= most ? 'met   ' : 'MISSED'} ${what}: ${short(value)} ${unit}${against} (at most ${target})`
}
