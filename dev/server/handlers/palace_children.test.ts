/*
 * Checks the rules for children by calling the handlers directly on a newcomer's visit: proposals,
 * shortening a childhood, charm items, titles and lessons. The tables pair a change to a standard
 * child with the state number expected. Time is moved by passing a visit with another now, and
 * stock is set by writing to the bag.
 */
import { expect, test } from 'vitest'
import { OZ_ITEM } from '#core/names/named-items'
import { hz_zt } from '#core/names/palace'
import type { ChildRecord } from '#palace/state/records'
import type { Visit } from '../define'
import { add_child, household } from '../household'
import { newcomer } from '../newcomer'
import { by_rules } from '../rows'
import { bag } from './bag'
import { handlers as children } from './palace_children'
import { handlers as gifts } from './palace_gifts'
import { handlers as marriage } from './palace_marriage'
import '../handler_files'

const HOUR = 3600
/**
 * The end of childhood is a moment in seconds, here 5400. At one hour (3600) she is still a child,
 * and at two hours (7200) she has come of age.
 */
const GROWING = { zhuangtai: hz_zt.child, fenghao: '', res_time: 1.5 * HOUR }

/** Without fields she is free to marry, for a gift of the third level or more. */
function with_child(fields: Partial<ChildRecord>): { visit: Visit; id: string } {
  const visit = newcomer()
  const grown = { zhuangtai: hz_zt.adult, name: '无忧', fenghao: '安乐', daishu: '_4', meili: 90 }
  // The fields are spread last, so a row overrides just what it names and keeps the rest of the
  // grown-up.
  return { visit, id: add_child(household(visit.player), { ...grown, ...fields }).id }
}

// Each row holds the changes to the child, the changes to the request and the expected state. A
// row should break one condition alone, or another refusal could answer first.
test.each<[string, Partial<ChildRecord>, object, number]>([
  ['a titled grown-up', {}, {}, 2],
  ['a baby', { zhuangtai: hz_zt.baby }, {}, 0],
  ['a child, even with a title', { zhuangtai: hz_zt.child }, {}, 0],
  ['one without a title', { fenghao: '' }, {}, 0],
  ['one who is ill', { zhuangtai: hz_zt.schun }, {}, 9],
  ['one who is proposed already', { res: 100 }, {}, 3],
  ['one who attends a hero', { is_associated: [128, 1] }, {}, 10],
  ['one who serves in a district', { hy_state: 1 }, {}, 16],
  ['the third generation', { daishu: '_3' }, {}, 12],
  ['too small a gift', {}, { pinli: 2 }, 4],
  ['a stranger as the addressee', {}, { to_id: 77 }, 5],
])('a proposal: %s', (_, fields, terms, state) => {
  const { visit, id } = with_child(fields)
  expect(marriage.CS_HZ_LIANYIN?.({ id, pinli: 3, to_id: -1, choose: 0, ...terms }, visit)).toMatchObject({ state })
})

// Ninety minutes need two items. Asking for 5 of 9 therefore spends 2 and leaves 7, while 1 of 9
// leaves her still growing. Asking for 2 with 1 in the bag fails without spending, and -3 is
// refused as a number.
test.each([
  [1, 9, 2, 8],
  [5, 9, 3, 7],
  [2, 1, 4, 1],
  [-3, 9, 0, 9],
])('%i of %i items on a childhood of ninety minutes answer %i and leave %i', (num, held, state, left) => {
  const { visit, id } = with_child(GROWING)
  bag(visit.player)[OZ_ITEM.smgl] = held
  expect(children.CS_HZS_SPEED?.({ id, num }, visit)).toMatchObject({ state })
  expect(bag(visit.player)[OZ_ITEM.smgl]).toBe(left)
})

test.each<[string, Partial<ChildRecord>, number]>([
  ['a titled grown-up', {}, 1],
  ['a child', GROWING, 4],
  ['one without a title', { fenghao: '' }, 4],
  ['one who is ill', { zhuangtai: hz_zt.schun }, 4],
])('a charm item for %s', (_, fields, state) => {
  const { visit, id } = with_child(fields)
  bag(visit.player)[OZ_ITEM.blhz] = 5
  expect(gifts.CS_FZ_SCDJ?.({ id: 0, zinv_id: id, item_id: OZ_ITEM.blhz, num: 5 }, visit)).toMatchObject({ state })
  // Five items raise her charm from 90 to 95. A refusal must leave it at 90, which shows that the
  // check comes before the change.
  expect(household(visit.player).children[0]?.meili).toBe(state === 1 ? 95 : 90)
})

test('a title waits for the coming of age, which needs nobody to be there', () => {
  const { visit, id } = with_child(GROWING)
  const title = (now: number) => children.CS_HZ_CEFENG?.({ id, fenghao: '长乐' }, { ...visit, now })
  // The three calls share one player, so their order counts: too early at one hour, granted at
  // two, and refused at three because the title is there already.
  expect([HOUR, 2 * HOUR, 3 * HOUR].map(title)).toMatchObject([{ state: 3 }, { state: 1 }, { state: 4 }])
})

test('a lesson whose question she never answers has formed the child all the same', () => {
  const { visit, id } = with_child(GROWING)
  // Books are needed, since a lesson is paid before anything else happens.
  bag(visit.player)[OZ_ITEM.sswj] = 9
  const opinion = () => household(visit.player).children[0]?.pingjia
  expect(opinion()).toBe(0)
  // Both calls take place at one hour, while she is still a child and may be taught.
  const { xuanze = 0 } = by_rules(() => children.CS_HZS_JIAOYANG?.({ zinv_id: id }, { ...visit, now: HOUR })) ?? {}
  expect(opinion()).toBeGreaterThan(0)
  // The provisional answer has not closed the question, so her own answer, 2, is still accepted.
  expect(children.CS_HZS_XINGGE_SELECT?.({ zinv_id: id, id: xuanze, ans: 2 }, { ...visit, now: HOUR }).state).toBe(3)
})
