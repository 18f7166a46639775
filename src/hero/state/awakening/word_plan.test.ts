/*
 * Checks how far a hero's nine words rise with a given stock, and what opens a word, against small
 * tables that are set anew before each test. `plan` runs `check_can_qh` for hero 1 and cuts its
 * answer down to the stage, the level of the first word and what was spent. The later tests also
 * ask the opening rule itself, and the last one loads HERO and JIUZIADD through `read_table`
 * instead.
 */
import { beforeEach, expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { read_table } from '#dev/content/source'
import { check_can_qh } from './word_plan'
import { can_open_later, STAGES, WORDS, word_row } from './word_rules'

const SOUL = 41001
const PIECE = 200601
const PART = 300601
const PAPER = 81411
const cost = (type: number, level: number, more: object = {}) => ({
  talent: 3,
  advance_type: 1,
  type,
  level,
  yinbi_cost: 100,
  soul_cost: 0,
  equip_cost: '',
  equip_cost_num: '',
  ...more,
})

beforeEach(() => {
  ApiTool.clear()
  // Talents 3 and 2 count as the same rank, 4 as a higher one.
  set_table('HERO', [
    { id: 1, Talent: 3, equip_id: SOUL },
    { id: 2, Talent: 2, equip_id: 0 },
    { id: 4, Talent: 4, equip_id: 0 },
  ])
  set_table('EQUIPCRAFT', [{ id: PIECE, Component1: PART, Component1Count: 20, Expense: 50 }])
  set_table('EQUIPEXCHANGE', [{ equip_id: PIECE, exchange: 30 }])
  set_table(
    'JIUZIKAIQI2',
    [1, 2].map((jiuzi) => ({ advance_type: 2, jiuzi, open_hero_num: 1 })),
  )
  set_table('JIUZIKAIQI', [{ hero_id: 1, jiuzi: 1 }])
  // The plan walks the rows in this order. A word's row for level n takes it to n + 1; the row of
  // type 0 leads into the next stage, where the words start from 0.
  set_table('JIUZICOST', [
    cost(1, 1, { equip_cost: PAPER, equip_cost_num: 2 }),
    cost(1, 2, { soul_cost: 5 }),
    cost(1, 3, { equip_cost: PIECE, equip_cost_num: 2 }),
    { ...cost(0, 0), advance_type: 2 },
    { ...cost(1, 1), advance_type: 2 },
  ])
})

const hero = (mid: number, first: number, jiuzi_advance: number | string = 0) => ({
  mid,
  jiuzi_advance,
  nine_word: [first, 0, 0, 0, 0, 0, 0, 0, 0],
})

const known = (mid: number) => ({ ...hero(mid, 0), jiuzi_advance: 0, star: 1, quality: 1 })

/** How far she comes with these things and the silver, and what of them is spent. */
function plan(things: Record<number, number>, silver: number, others = [hero(2, 6, 1)]) {
  const owned = ({ type, id }: { type: number; id: number }) => (type === itemtype.YINBI ? silver : (things[id] ?? 0))
  const { advance_type, nine_word, need } = check_can_qh(hero(1, 0, '0'), others, owned, known)
  const spent = need.flatMap(({ id, num }) => (num ? [[id, num]] : []))
  return [advance_type, nine_word[0], Object.fromEntries(spent)]
}

const { smhpo, wnsp } = OZ_ITEM

test.each<[string, Record<number, number>, number, unknown]>([
  ['with nothing', {}, 999, [1, 0, {}]],
  [
    'its own souls, helped out',
    { [PAPER]: 2, [SOUL]: 3, [smhpo]: 3 },
    999,
    [1, 3, { 0: 200, [PAPER]: 2, [SOUL]: 3, [smhpo]: 2 }],
  ],
  [
    'no more than is missing of what helps out',
    { [PAPER]: 2, [SOUL]: 3, [smhpo]: 2 },
    999,
    [1, 2, { 0: 100, [PAPER]: 2 }],
  ],
  [
    'one piece made, one replaced, then the next stage',
    { [PAPER]: 2, [SOUL]: 5, [PART]: 39, [wnsp]: 31 },
    999,
    [2, 2, { 0: 550, [PAPER]: 2, [SOUL]: 5, [PART]: 20, [wnsp]: 30 }],
  ],
  [
    'silver for the row, but not for making its piece',
    { [PAPER]: 2, [SOUL]: 5, [PART]: 40 },
    399,
    [1, 3, { 0: 200, [PAPER]: 2, [SOUL]: 5 }],
  ],
])('words rise as far as things go: %s', (_, things, silver, reached) => {
  expect(plan(things, silver)).toEqual(reached)
})

test('words rise only as far as they can be opened, by what the words before them reach at once', () => {
  const free = [1, 2, 3].flatMap((type) => [1, 2].map((level) => cost(type, level, { yinbi_cost: 0 })))
  set_table('JIUZICOST', free)
  const gate = { hero_id: 1, open_hero: '0' }
  set_table('JIUZIKAIQI', [
    { hero_id: 1, jiuzi: 1 },
    { ...gate, jiuzi: 2, open_jiuzi_type: '1', jiuzi_level: '2' },
    { ...gate, jiuzi: 3, open_star: '2' },
  ])
  // `known` gives the first word level 0, so the second opens only through the level 3 that the
  // plan itself has reached. The third asks for 2 stars and finds 1.
  expect(check_can_qh(hero(1, 0), [], () => 0, known).nine_word).toEqual([3, 3, 0, 0, 0, 0, 0, 0, 0])
})

test('a later word needs another hero of the same rank who has come as far', () => {
  const main = hero(1, 0, 1)
  expect(can_open_later(main, 1, 2, [main])).toBe(false)
  expect(can_open_later(main, 1, 2, [main, hero(4, 0, 9)])).toBe(false)
  expect(can_open_later(main, 1, 2, [main, hero(2, 0, 1)])).toBe(true)
  // The other hero has completed the first word, but the hero's own is still at 0, and without
  // `quick` that counts too.
  expect(can_open_later(main, 2, 2, [main, hero(2, 6, 1)])).toBe(false)
  expect(can_open_later(hero(1, 6, 1), 2, 2, [hero(2, 6, 1)])).toBe(true)
})

test("each of the game's heroes has a row for every word of every stage", () => {
  for (const name of ['HERO', 'JIUZIADD']) ApiTool.add_json(JSON.stringify(read_table(name)), name)
  const stages = Array.from({ length: STAGES }, (_, past) => past + 1)
  const wordless = ApiTool.getAPI('HERO').filter(
    ({ id }) => !WORDS.every((word) => stages.every((stage) => word_row(id, word, stage))),
  )
  expect(wordless).toEqual([])
})
