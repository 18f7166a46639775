/*
 * Checks by repeated battles that the game's difficulty suits two members, one at level 36 and one
 * at level 60. Each group awaits a challenger once and shares the begin function it yields; fought
 * turns a mode into average odds, which the tests hold against wide bounds. The bounds are shares
 * of battles, so the number of battles decides how finely they can be met.
 */
import { beforeAll, describe, expect, test } from 'vitest'
import type { StartRequest } from '#stage/state/battle_setup/waves'
import { type Begin, challenger, is_duel, MODES, type Mode, type Odds, odds } from './modes'

function fought(begin: Begin, mode: Mode, battles: number, stage?: StartRequest): Odds {
  // A mode that yields no record fails its test here by name, instead of breaking later inside
  // odds.
  const record = begin(mode, stage)
  if (!record) throw new Error(`${mode} does not begin`)
  return odds(record, battles)
}

/** By member: a ladder, a stage that she wins, and one that she has yet to grow for. */
const LADDERS: Record<'m1' | 'old1', [mode: Mode, won: StartRequest, lost: StartRequest][]> = {
  m1: [
    ['temple_test', { stage_id: 102 }, { stage_id: 105 }],
    ['tower', { stage_id: 40 }, { stage_id: 70 }],
    ['fwp', { stage_id: 1, battle_id: 2 }, { stage_id: 1, battle_id: 9 }],
    ['xbs', { stage_id: 1, battle_id: 15 }, { stage_id: 1, battle_id: 35 }],
    ['wsf', { stage_id: 3 }, { stage_id: 7 }],
  ],
  old1: [
    ['temple_test', { stage_id: 105 }, { stage_id: 108 }],
    ['tower', { stage_id: 110 }, { stage_id: 200 }],
    ['fwp', { stage_id: 1, battle_id: 15 }, { stage_id: 1, battle_id: 35 }],
    ['xbs', { stage_id: 1, battle_id: 50 }, { stage_id: 1, battle_id: 90 }],
    ['wsf', { stage_id: 7 }, { stage_id: 10 }],
    ['rebellious_raid', { stage_id: 5 }, { stage_id: 8 }],
    ['dnpve', { stage_id: 1, battle_id: 15 }, { stage_id: 1, battle_id: 40 }],
  ],
}

function stands(begin: Begin, mode: Mode, easy: StartRequest, hard: StartRequest): void {
  // Both bounds are strict: of ten battles she must win at least eight on the easy stage and at
  // most two on the hard one.
  expect(fought(begin, mode, 10, easy).won).toBeGreaterThan(0.7)
  expect(fought(begin, mode, 10, hard).won).toBeLessThan(0.3)
}

/** Those who wait where a map of the best grade leads. */
const BEST_GUARDS = 562

function guards_may_win(begin: Begin): void {
  const { won } = fought(begin, 'cbt', 40, { stage_id: BEST_GUARDS })
  // Of 40 battles she must win at least 13, since 12 give exactly 0.3, and must fail to win at
  // least one.
  expect(won).toBeGreaterThan(0.3)
  expect(won).toBeLessThan(1)
}

describe('at level 36', () => {
  // Assigned only in beforeAll, while the lists for test.each are read earlier, when the tests are
  // collected. So begin may be used inside the test callbacks but not in those lists.
  let begin: Begin
  beforeAll(async () => {
    begin = await challenger('m1')
  })

  test.each(MODES.filter((mode) => !is_duel(mode)))('monsters strike back in %s', (mode) => {
    const { strikes, struck } = fought(begin, mode, 10)
    // The smaller of the two averages is above zero only if both sides struck at least once in the
    // ten battles.
    expect(Math.min(strikes, struck)).toBeGreaterThan(0)
  })

  // A rung is spread into mode, easy stage and hard stage, in the order that the title's
  // placeholders expect.
  test.each(LADDERS.m1)('she has come as far in %s as %o, and not to %o', (...rung) => stands(begin, ...rung))

  test('the guards of the best treasures sometimes drive her off', () => guards_may_win(begin))

  test('in the arena of three teams, where an undecided fight is lost, she has time to beat her equal', () => {
    expect(fought(begin, 'nhjjc', 100).won).toBeGreaterThan(0.3)
  })
})

describe('at level 60', () => {
  let begin: Begin
  beforeAll(async () => {
    begin = await challenger('old1')
  })

  test.each(MODES.filter(is_duel))(
    'against herself both sides strike in %s, and she wins about half of what is decided',
    (mode) => {
      const { strikes, struck, won, undecided } = fought(begin, mode, 120)
      expect(Math.min(strikes, struck)).toBeGreaterThan(0)
      // Comes before the divisions below: with fewer than half undecided, the divisor stays above
      // 0.5.
      expect(undecided).toBeLessThan(0.5)
      // Undecided battles are taken out of the whole. With 48 won and 24 undecided of 120, that is
      // 0.4 / 0.8 = 0.5.
      expect(won / (1 - undecided)).toBeGreaterThan(0.3)
      expect(won / (1 - undecided)).toBeLessThan(0.7)
    },
  )

  test.each(LADDERS.old1)('she has come as far in %s as %o, and not to %o', (...rung) => stands(begin, ...rung))

  test('the guards of the best treasures still drive her off at times', () => guards_may_win(begin))
})
