import { advance, numberAt } from '#core/chance'

/**
 * The battle's own chance. Every read moves the generator on, so a rule draws exactly where it needs a number:
 * never in a log, a show or a test of what might happen.
 */
interface Seeded {
  rng: number
}

export function seed(b: Seeded, value: number): void {
  b.rng = Math.floor(value) >>> 0
}

/** The next number, 0 ≤ r < 1. */
export function draw(b: Seeded): number {
  b.rng = advance(b.rng)
  return numberAt(b.rng)
}

/** One element; draws once for any list that is not empty. With `remove` the element leaves the list. */
export function random_arr<T>(b: Seeded, list: T[], remove = false): T | undefined {
  if (!list.length) return undefined
  const place = Math.floor(draw(b) * list.length)
  return remove ? list.splice(place, 1)[0] : list[place]
}

/** True with a chance in percent; always draws once. */
export function check_galiv(b: Seeded, percent: number): boolean {
  return draw(b) * 100 < percent
}
