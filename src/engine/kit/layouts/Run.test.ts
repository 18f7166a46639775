/*
 * Drives a `Run` through 300 random rounds beside a plain list of the same lengths, whose sums are
 * taken afresh each time. The seed is fixed, so a failing round comes back on the next run.
 */
import { expect, test } from 'vitest'
import { Run } from './Run'

test('starts and length stay right whatever is measured, changed or cut off', () => {
  const run = new Run()
  const lengths: number[] = []
  let seed = 7
  const chance = (below: number) => {
    seed = (seed * 48271) % 2147483647
    return seed % below
  }
  for (let round = 0; round < 300; round++) {
    if (!chance(10)) {
      lengths.length = Math.min(lengths.length, chance(40))
      run.resize(lengths.length, 5)
      run.resize(30, 5)
      while (lengths.length < 30) lengths.push(chance(80))
      lengths.forEach((length, i) => {
        run.set(i, length)
      })
    }
    if (!lengths.length) continue
    const index = chance(lengths.length)
    lengths[index] = chance(80)
    run.set(index, lengths[index] ?? 0)
    const probe = chance(lengths.length)
    const start = lengths.slice(0, probe).reduce((sum, length) => sum + length + 5, 0)
    expect(run.start(probe)).toBe(start)
    // The gap of 5 keeps all starts apart, even after a length of 0, so one index fits.
    expect(run.at(start)).toBe(probe)
    // Starting at -5 takes off the gap after the last one.
    expect(run.length).toBe(lengths.reduce((sum, length) => sum + length + 5, -5))
  }
})

test('what was never measured counts as the first that was', () => {
  const run = new Run()
  run.resize(5000, 10)
  expect(run.at(400)).toBe(0)
  run.set(0, 90)
  // All 5000 count as 90: 5000 × 90 + 4999 × 10 = 499,990.
  expect([run.length, run.start(300), run.at(30_050)]).toEqual([499_990, 30_000, 300])
})
