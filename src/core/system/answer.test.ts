/*
 * Checks which texts float up on the page for the state in a server's answer, both for states with
 * a line of their own and for the rest, which go to `other`.
 */
import { expect, test } from 'vitest'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { play } from '../../../dev/server/playing'
import { answer, entry_by_state, error_with_state } from './answer'

// The expected texts are functions, so `Lang` is read only after `play()` has run.
test.for([
  ['an entry of a list', entry_by_state('lyao_zz06'), 2, () => [Lang.lyao_zz06[2]]],
  ['its first', entry_by_state('lyao_zz06'), 0, () => [Lang.lyao_zz06[0]]],
  ['nothing beyond the list', entry_by_state('lyao_zz06'), 77, () => []],
  ['an error with its number', error_with_state, 0, () => [`${Lang.err01}0`]],
  ["nothing for the throttle's answer", error_with_state, OZ_COMMON.NET_DEALT, () => []],
] as const)('a state without a line of its own floats %s', ([, other, state, floats]) => {
  const page = play()
  answer<'SC_JQ_CJLQ'>({ other })({ state, newSeries: 1, inc_id: [] })
  expect(page.floats()).toEqual(floats())
})

// The second half is a matter for the type checker: that handler is built but never given an
// answer.
test('a named state may mean nothing, but none may be forgotten', () => {
  const page = play()
  answer<'SC_ACT_CYGG_CHOU'>({ 2: null, other: 'p0013' })({ state: 2, id: 1, awards: [] })
  expect(page.floats()).toEqual([])
  // @ts-expect-error: it doesn't say what happens when she has bought no card.
  answer<'SC_ACT_CYGG_CHOU'>({ 0: 'p0013', 2: null })
})
