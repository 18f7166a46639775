/*
 * Runs tables made with answer() on a played page and compares the texts that float. The first two
 * tests call a handler directly with a made-up reply; the last one sends notices to the listeners
 * that the game itself has registered, and walks through the states from 0 up to a given number.
 */
import { expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { play } from '#dev/server/playing'
import { answer, entry_by_state, error_with_state } from './answer'

// The expected texts are functions, so that Lang is read when a case runs and not when this table
// is built.
test.for([
  ['an entry of a list', entry_by_state('lyao_zz06'), 2, () => [Lang.lyao_zz06[2]]],
  ['its first', entry_by_state('lyao_zz06'), 0, () => [Lang.lyao_zz06[0]]],
  ['nothing beyond the list', entry_by_state('lyao_zz06'), 77, () => []],
  ['an error with its number', error_with_state, 0, () => [`${Lang.err01}0`]],
  ["nothing for the throttle's answer", error_with_state, OZ_COMMON.NET_DEALT, () => []],
] as const)('a state without a line of its own floats %s', ([, other, state, floats]) => {
  const page = play()
  answer<'SC_JQ_CJLQ'>({ other })({ state, newSeries: 1, inc_id: [] } as unknown as Replies['SC_JQ_CJLQ'])
  expect(page.floats()).toEqual(floats())
})

test('a named state may mean nothing, but none may be forgotten', () => {
  const page = play()
  // A null line differs from a missing one: lines[2] is null, not undefined, so `other` is not
  // taken and p0013 stays unsaid.
  answer<'SC_ACT_CYGG_CHOU'>({ 2: null, other: 'p0013' })({ state: 2, id: 1, awards: [] })
  expect(page.floats()).toEqual([])
  // @ts-expect-error: it doesn't say what happens when she has bought no card.
  answer<'SC_ACT_CYGG_CHOU'>({ 0: 'p0013', 2: null })
})

/** Each: an answer, the highest number by which it refuses her, and those up to it that do something else. */
test.each([
  ['SC_ANDROID_ORDER', 6, [1]],
  ['SC_COLOR_JH', 3, []],
  ['SC_EXCHANGE_JQFZ', 3, []],
  ['SC_GEM_TITLE_SJ', 8, []],
  ['SC_HY_ASSIGN', 5, [1]],
  ['SC_HY_FIGHT', 5, []],
  ['SC_JG_RECOVER', 6, []],
  ['SC_JNXX_LVUP', 6, []],
  ['SC_KFLD_BJI', 5, []],
  ['SC_SHTY_JFLQ', 6, []],
  ['SC_SHZL_LQ', 3, []],
  ['SC_WX_BUY_YBAO', 3, [1, 2]],
  ['SC_ZDTZ_INVITE', 9, []],
] as const)('%s tells of each refusal, and never that it has worked', (name, last, others) => {
  const page = play()
  const silent: number[] = []
  for (let state = 0; state <= last; state++) {
    page.hush()
    facade.sendNotification(OZ_NETS[name], { state })
    const says = page.floats()
    // Silent states are gathered in ascending order: SC_WX_BUY_YBAO speaks at 0 and 3 but not at 1
    // and 2, so it has to end with [1, 2].
    if (!says.length) silent.push(state)
    expect(says.join()).not.toContain('成功')
  }
  expect(silent).toEqual(others)
})
