/*
 * Plays a member against the server and checks how the clothes state follows: trying on and
 * undoing, saving, outfits, gained pieces, stars and sums. A case usually begins with `open`,
 * which signs the member in and then calls `load`; that asks for what is worn and what is owned,
 * and hands back the proxy on which the expectations are made. A second `load` inside a case shows
 * that the server kept the change too, not just the client. The last two tables need no member:
 * they check the price ladders and `spent` with made-up rows.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { forget_all } from '#core/net/throttle'
import { ApiTool } from '#core/tables/ApiTool'
import { ask, play } from '#dev/server/playing'
import { slot_sum, space_sum } from './cloth_sums'
import { beast_stars, by_current_row, by_next_row, suit_levels, suit_refinement } from './ladders'
import { spent } from './spent'

/** Asks the server, however short ago she did. */
function load() {
  forget_all()
  ask({ t: OZ_NETS.CS_CLOTH_DRESSED })
  ask({ t: OZ_NETS.CS_CLOTH_GET_BY_TYPE })
  return retrv('ClothesProxy')
}

function open(member = 'm1') {
  play(member)
  return load()
}

/**
 * Turns kinds of cloth into the ids of her own records, as a save request wants them. A kind that
 * she lacks becomes 999, so the request still names a piece and the server has something to
 * refuse.
 */
const records = (...ids: number[]) => ids.map((id) => retrv('ClothesProxy').get_cloth_detail(id)?.id ?? 999).join('|')

// The thousands of an id tell the slot here: 4005 pushes out 4002 and goes to the end of the list.
// Slot 1 is the hair, which stays when it is taken off and when an outfit brings none.
test.each([
  ['a piece replaces the one of its slot', { cid: 4005 }, [1002, 2002, 3002, 5002, 4005]],
  ['a worn piece stays where it is', { cid: 2002 }, [1002, 2002, 3002, 4002, 5002]],
  ['a piece is taken off', { cid: 2002, take_off: true }, [1002, 3002, 4002, 5002]],
  ['the hair is not', { cid: 1002, take_off: true }, [1002, 2002, 3002, 4002, 5002]],
  ['an outfit replaces all but the hair that it lacks', { cloth_id: [4001, 5001] }, [1002, 4001, 5001]],
])('%s, and all of it can be undone', (_, change, worn) => {
  const clothes = open()
  clothes.take_clothes_change(change)
  expect(clothes.dressed).toEqual(worn)
  // Clearing leaves just the hair, and the recovery then has to bring back the five pieces of the
  // start, whatever was tried on in between.
  clothes.clear_cloth()
  expect(clothes.dressed).toEqual([1002])
  clothes.recover_base_dress()
  expect(clothes.dressed).toEqual([1002, 2002, 3002, 4002, 5002])
})

test('an undo keeps a dye that was bought during the try-on', () => {
  const clothes = open('old1')
  clothes.take_clothes_change({ cid: 141002, is_space: true })
  // The dye is written into the record after the try-on has begun. The undo must therefore take
  // colours from the records as they are now; a copy made before the try-on would lose the 2.
  Object.assign(clothes.get_cloth_detail(141001) ?? {}, { colorid: 2 })
  clothes.recover_base_dress_space()
  expect(clothes.dressed_data_space[141001]?.colorid).toBe(2)
})

// The last column says whether the server accepts the save.
test.each([
  ['her own clothes', [1001, 4005], true],
  ['a piece that she lacks', [1001, 4012], false],
  ['two of a slot', [4001, 4005], false],
  ['a piece of the other tier', [1001, 141001], false],
])('saving %s', (_, ids, taken) => {
  const clothes = open('old1')
  const base = clothes.dressed
  const space = clothes.dressed_space
  // Starts from false, so that the flag tells the outcome: a refusal has to turn it to true, an
  // accepted save has to leave it false.
  OZ_MARK.SAVE_ZB = false
  ask({ t: OZ_NETS.CS_CLOTH_REPLACE_DRESSED, dressed: records(...ids), isSk: 0 })
  expect(OZ_MARK.SAVE_ZB).toBe(!taken)
  expect(clothes.dressed).toEqual(taken ? ids : base)
  // Asks again, so the first value is what the server holds after the save. The clothes of space
  // must not move when her ordinary ones are saved.
  expect([load().dressed, clothes.dressed_space]).toEqual([taken ? ids : base, space])
})

test('an outfit of space joins the list of its own tier, once under a name, until it is deleted', () => {
  const clothes = open('old1')
  // Both pieces are of space although the request says type 1; the outfit is still expected under
  // 19. Saving twice under one name must leave one entry.
  const save = () => ask({ t: OZ_NETS.CS_CLOTH_SAVE_TZHUANG, dressed: '111001|141001', suit_name: '云', type: 1 })
  save()
  save()
  expect([clothes.cur_clothe_type, clothes.cur_space_clothe_type]).toEqual([1, 19])
  expect(load().get_outfits(19)).toMatchObject([{ cloth_id: 141001, suit: '111001|141001' }])
  ask({ t: OZ_NETS.CS_CLOTH_DELETE_TZHUANG, type: 1, suit_id: 1 })
  expect([clothes.get_outfits(19), load().get_outfits(19)]).toEqual([[], []])
})

test('a gained cloth stands first until it is worn, completes its suit and adds to her power', () => {
  const clothes = open()
  const before = clothes.get_allcloth_sxadd().HP ?? 0
  // With `true` the answer is a count, four of the five pieces; without it, whether the suit is
  // whole. Piece 3003 is the fifth.
  expect(clothes.check_suit_collect_byid(3, true)).toEqual([4, 5])
  clothes.add_cloth({ id: 3003, auto_id: 500 })
  expect(clothes.cur_type_clothes[0]).toMatchObject({ cloth_id: 3003, id: 500, new: true })
  expect([clothes.check_suit_collect_byid(3), clothes.get_allcloth_sxadd().HP]).toEqual([true, before + 240])
  clothes.take_clothes_change({ cid: 3003 })
  expect([clothes.new_cloth, clothes.get_cloth_detail(3003)?.new]).toEqual([[], false])
})

test('the stars of all that a draw has brought are told together, once', () => {
  const page = play('m1')
  const clothes = load()
  // Takes two kinds that she does not own yet, so that both are new to her when they are added
  // below.
  const drawn = ApiTool.getAPI('CLOTH')
    .filter(({ id }) => !clothes.get_cloth_detail(id))
    .slice(0, 2)
  clothes.cloth_msg = { cjg: [], star_change: 0 }
  for (const { id } of drawn) clothes.add_cloth({ id, auto_id: 500 + id })
  page.hush()
  // The second call must find nothing left to tell: the expected list holds one notice, with the
  // levels of both pieces added up.
  clothes.cal_cloth_msg()
  clothes.cal_cloth_msg()
  const stars = drawn.reduce((sum, { level }) => sum + level, 0)
  expect(page.bodies(OZ_NOTICE.POP_VIEW)).toEqual([{ name: 'ClothStarAddTiShiAlert', param: stars }])
})

test('masks grow with their level, clothes of space with skills and the wing', () => {
  open()
  const table = (name: string, ...data: unknown[][]) => ApiTool.add_json(JSON.stringify({ name, data }), name)
  // The first array names the columns and the rest are rows. One row for each table keeps the
  // expected sums free of the game's own numbers.
  table('MASKLV', ['level', 'add', 'add_sum'], [1, '1#5', '1#10'])
  table('CLOTHSPACELEVEL', ['cloth_id', 'cloth_type', 'level', 'add', 'add_sum'], [141001, 14, 1, '1#100', '1#100'])
  expect([0, 3].map((level) => slot_sum([7001, 4001], 7, level).HP)).toEqual([80, 96])
  const sums = space_sum({
    space_cloth_arr: [{ cloth_id: 141001, qianghua: 10, color_level: '0|0|0' }],
    space_skill_cd: { 1001: { '1001_1': 11 }, 1002: { '1002_1': 61 } },
    space_skilljj: {},
    space_wing: { qianghua: 11 },
    team_wing: { qianghua: 0 },
  })
  // Compared with a tolerance, because floating-point steps need not land on exactly 1035.
  expect(sums.HP).toBeCloseTo(1035)
})

/**
 * Three steps at 10, 30 and 60. The text "4#9#30" reads as type 4, item 9, count 30.
 */
const STEPS = [10, 30, 60].map((n, place) => ({ level: place + 1, cost: n, text: `4#9#${n}` }))
const priced = ({ level, text }: (typeof STEPS)[number]) => [level, text] as const

// The same numbers cost differently by ladder. From step 2 to 3, `by_next_row` takes the row of
// step 3, 60, and `by_current_row` that of step 2, 30; refinement gives 20, the difference between
// 30 and 10.
test.each([
  ['suit levels', suit_levels(STEPS.map((row) => ({ ...row, att: '' }))), 30],
  ['refinement', suit_refinement(STEPS.map(({ level, text }) => ({ type: level, cost: text, att: '', name: '' }))), 20],
  ['rows of the next step', by_next_row(STEPS, priced), 60],
  ['rows of the current step', by_current_row(STEPS, priced), 30],
  ['stars', beast_stars({ star_cost: '4#9#10@4#9#30@4#9#60' }), 60],
])('the last step of %s', (_, ladder, price) => {
  expect([ladder.top, ladder.cost(2, 3)[0]?.num]).toEqual([3, price])
})

test.each([
  { need: 3 },
  { cost_item_id: 9, cost_item_num: '3' },
  { cost: [{ type: 4, id: 9, shuliang: 3 }] },
  { cost: '4#9#3' },
  { use_item: { 9: 3 } },
] as const)('a reply that says %j has spent three', (paid) => {
  // The 9 is the item that the request is known to take, which the first reply needs as it gives
  // just a count. In the others `counted` makes an entry of item 9 with count 0 from it, and `sum`
  // must still come out with a single entry of three.
  expect(spent(paid, 9)).toMatchObject([{ type: 4, id: 9, num: 3 }])
})
