import { beforeAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { itemtype } from '#core/names/items'
import { stand_in } from '#core/testing'
import { hourly_yield } from '#pvp/state/palace_rules'
import { loadContent, table } from '../testing/content'
import { type BattleResult, won } from './battle_result'
import { hid_by_min_zl } from './result_rows'
import { filling, listed_awards, player_filling } from './settlement'

beforeAll(() => loadContent(['LEVEL', 'EQUIP']))

test.each<[BattleResult, boolean]>([
  [{ sl: 'succ' }, true],
  [{ sl: '1' }, true],
  [{ sl: 'fail', res: 2 }, false],
  [{ sl: 0 }, false],
  [{ res: 4 }, false],
  [{ is_jqing: true }, true],
])('%o is a win: %s', (result, expected) => {
  expect(won(result)).toBe(expected)
})

// Level 2 of a hero reaches from 48 to 133.
test.each([
  [
    { add: 17, exp: 82, level: 2 },
    { before: 20, now: 40, missing: 51, levelled: false },
  ],
  [
    { add: 17, exp: 65, level: 2 },
    { before: 0, now: 20, levelled: false },
  ],
  [
    { add: 18, exp: 65, level: 2 },
    { before: 0, now: 20, levelled: true },
  ],
  [
    { add: 24, exp: 24, level: 1 },
    { before: 0, now: 50, levelled: false },
  ],
])('the bar of %o', (gain, bar) => {
  // The level is 85 wide: in the first row 82 - 17 - 48 = 17 gives 20 percent before, and 34 gives
  // 40 now. A gain of 18 up to 65 begins at 47, still in level 1, so its bar starts from 0 and has
  // levelled.
  expect(filling(gain, 'hero_exp')).toMatchObject(bar)
})

test('the player’s own experience is counted within her level', () => {
  stand_in('GameProxy', { user_lv: 2 })
  stand_in('DataProxy', { get_currency: () => 21 })
  // Level 2 takes 63.
  const bar = player_filling({ awards: [{ type: itemtype.NWJY, id: 0, shuliang: 69 }] })
  expect(bar).toMatchObject({ now: 33, missing: 42, levelled: true })
})

test.each([
  [battle_mode.fuben, [2, 1, 901, 902]],
  [battle_mode.temple_test, [2, 901, 1, 902]],
])('mode %i lists its awards in the order %o', (mode, order) => {
  const things = [
    [4, 901],
    [5, 0],
    [1, 0],
    [4, 987_654],
    [2, 0],
    [4, 902],
  ]
  const awards = things.map(([type = 0, id = 0]) => ({ type, id, shuliang: 1 }))
  // Type 5 and id 987654 must be left out in both modes.
  expect(listed_awards({ mode, awards }).map(({ type, id }) => id || type)).toEqual(order)
})

test('a seat yields by its building; without one she has what the last building yields', () => {
  table('KFJJCBUILD', ['id', 'award', 'exclusive_ratio'], [1, '9|7', 1.5], [10, '2', 1])
  // Seat 2 takes the 7 of '9|7': times 60 that is 420, and with the ratio of 1.5 it is 630.
  expect([hourly_yield([1, 2, 0]), hourly_yield([1, 2, 1]), hourly_yield([0, 0, 0])]).toEqual([420, 630, 120])
})

test('after a defeat her weakest hero is found, however strong all are', () => {
  const heroes = { 1: { id: 1, HP: 3e12 }, 2: { id: 2, HP: 1e12 }, 3: { id: 3, HP: 1e3 } }
  stand_in('HeroProxy', { heroes, get_cqu_data: () => [1, 2] } as object)
  // Hero 3 is weaker still, but not in the lineup. If both huge powers were cut to one value, the
  // sort would leave hero 1 in front.
  expect(hid_by_min_zl()).toBe(2)
})
