import { beforeAll, describe, expect, test } from 'vitest'
import type { LaunchRecord } from '#core/battle/record'
import { challenger, is_duel, MODES, type Mode, type Odds, odds } from './modes'

type Begin = (mode: Mode) => LaunchRecord | undefined

function fought(begin: Begin, mode: Mode, battles: number): Odds {
  const record = begin(mode)
  if (!record) throw new Error(`${mode} does not begin`)
  return odds(record, battles)
}

describe('against monsters', () => {
  let begin: Begin
  beforeAll(async () => {
    begin = await challenger('m1')
  })

  test.each(MODES.filter((mode) => !is_duel(mode)))('both sides strike in %s', (mode) => {
    const { strikes, struck } = fought(begin, mode, 10)
    expect(Math.min(strikes, struck)).toBeGreaterThan(0)
  })
})

describe('against herself', () => {
  let begin: Begin
  beforeAll(async () => {
    begin = await challenger('old1')
  })

  test.each(MODES.filter(is_duel))('both sides strike in %s, and she wins about half of what is decided', (mode) => {
    const { strikes, struck, won, undecided } = fought(begin, mode, 120)
    expect(Math.min(strikes, struck)).toBeGreaterThan(0)
    expect(undecided).toBeLessThan(0.5)
    expect(won / (1 - undecided)).toBeGreaterThan(0.3)
    expect(won / (1 - undecided)).toBeLessThan(0.7)
  })
})
