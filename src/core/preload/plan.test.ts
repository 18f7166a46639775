/*
 * Checks how plan turns a view's declared entries and the requests in its parameter into what is
 * sent together. Each case goes through sent, which runs plan in a calm situation with single
 * answers replaced. It writes the result as short texts, so that packs and their order can be
 * compared at a glance.
 */
import { expect, test } from 'vitest'
import { plan, type Situation } from './plan'
import type { ScenePreloadParam } from './view_order'

const calm: Situation = {
  has_group: () => true,
  file_of: () => undefined,
  may_send: () => true,
  in_guide: false,
  power: [],
}
const range = (from: number, count: number): number[] => Array.from({ length: count }, (_, index) => from + index)

/** What is sent together, each message as its id and the fields after it. */
function sent(entries: string[], param: ScenePreloadParam = {}, situation: Partial<Situation> = {}) {
  const order = { type: 'screen', name: 'AScreen', param } as const
  // Message 7 has a declared field in every run, which shows whether the class or the parameter
  // supplied the request.
  const params = { 7: { kind: 'declared' } }
  // difinfo is kept out of the text, while skip stays in it: { t: 6, skip: true } reads '6 true'.
  return plan(order, { entries, params, comes_first: true }, { ...calm, ...situation }).map((entry) =>
    entry.kind === 'data'
      ? entry.requests.map(({ t, difinfo, ...fields }) => [t, ...Object.values(fields)].join(' '))
      : `${entry.kind}.${entry.name}`,
  )
}

// The calls of sent run while this table is built, so an error thrown by plan keeps all these
// cases from running.
test.each<[string, unknown[], unknown[]]>([
  ['one request goes by itself', sent(['data.7']), [['7 declared']]],
  ['requests of the parameter go in front, the last one first', sent([], { net: [{ t: 1 }, { t: 2 }] }), [['2', '1']]],
  [
    'they win over what the class declares',
    sent(['data.7'], { net: { only: { t: 7, kind: 'asked' } } }),
    [['7 asked']],
  ],
  [
    'packs hold ten',
    sent(range(10, 23).map((id) => `data.${id}`)),
    [range(10, 10), range(20, 10), range(30, 3)].map((ids) => ids.map(String)),
  ],
  ['palaces one by one', sent(['data.1701', 'data.5']), [['1701'], ['1701 1', '1701 2', '1701 3', '1701 4', '5']]],
  [
    'equal ids with fields of their own all go',
    sent([], {
      net: [
        { t: 1, id: 'a', difinfo: true },
        { t: 1, id: 'b', difinfo: true },
      ],
    }),
    [['1 a', '1 b']],
  ],
  [
    'else the last one of an id',
    sent([], {
      net: [
        { t: 1, id: 'a' },
        { t: 1, id: 'b' },
      ],
    }),
    [['1 b']],
  ],
  [
    'what the throttle holds back is left out, unless it says otherwise',
    sent(['data.5'], { net: [{ t: 6, skip: true }] }, { may_send: () => false }),
    [['6 true']],
  ],
])('%s', (_, actual, expected) => {
  expect(actual).toEqual(expected)
})

test('files that are there are not fetched again, and a bundle comes once for all its tables', () => {
  // file_of cuts off a last digit, so HERO1 and HERO2 both lead to HERO.
  const missing = { has_group: (name: string) => name === 'old', file_of: (table: string) => table.replace(/\d$/, '') }
  expect(sent(['res.new', 'res.old', 'api.HERO1', 'api.HERO2'], {}, missing)).toEqual(['res.new', 'api.HERO'])
})

test('neither the parameter nor its requests are changed', () => {
  // Modules run in strict mode, where writing to a frozen object throws: a change at any of the
  // three levels fails the test.
  const param = Object.freeze({ net: Object.freeze([Object.freeze({ t: 1 })]) })
  expect(() => sent(['data.7'], param)).not.toThrow()
})
