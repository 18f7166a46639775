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

/** The medians of both, after one round to get warm. */
async function medians(rounds: number, measure: () => Promise<[number, number]>): Promise<[number, number]> {
  const pairs: [number, number][] = []
  for (let round = 0; round <= rounds; round++) pairs.push(await measure())
  return [median(pairs.slice(1).map(([time]) => time)), median(pairs.slice(1).map(([, time]) => time))]
}

export const in_turn = (rounds: number, one: Measure, other: Measure): Promise<[number, number]> =>
  medians(rounds, async () => [await one(), await other()])

/** For the processor's time in two pages, which mostly wait for the next frame. */
export const at_once = (rounds: number, one: Measure, other: Measure): Promise<[number, number]> =>
  medians(rounds, () => Promise.all([one(), other()]))

const short = (value: number): string => (value >= 100 ? value.toFixed(0) : value.toPrecision(2))

export function line({ what, value, unit, beside, name = 'bare', most }: Figure): string {
  const ratio = beside === undefined ? value : value / beside
  const against = beside === undefined ? '' : `, ${name} ${short(beside)}: ${ratio.toFixed(2)} times`
  const target = beside === undefined ? `${most} ${unit}` : `${most} times`
  return `${ratio <= most ? 'met   ' : 'MISSED'} ${what}: ${short(value)} ${unit}${against} (at most ${target})`
}
