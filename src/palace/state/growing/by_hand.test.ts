/** What she pays for in the palace, against answers that were written by hand, as the game’s own server gives them. */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { jiban_type, scdj, xuanxiu_type } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import type { ByHand } from '#dev/server/by_hand'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/**
 * A function, so that the proxy is fetched only when a test runs; the table below is built before
 * `at_home` has started the game.
 */
const palace = () => retrv('PalaceProxy')
/** A consort who has skills, and the first of the grown-up children. */
const consort = () => {
  // Throws if nobody fits, so that a change in the starting data shows up here and not as a
  // puzzling failure further down.
  const found = Object.values(palace().mn_d).find(({ skill }) => skill.length)
  if (!found) throw new Error('no consort has a skill')
  return found
}
const KITE = 7101
const CARD = 1171
/**
 * One prize as the server writes it, used in each of the shapes that the test of racial skills
 * sends.
 */
const WON = { type: 4, id: 617, shuliang: 2 }
/** A gift that any consort can have. */
const BOND = 1011
/** The bond that brings the highest rank. */
const TO_THE_TOP = 1120

/**
 * Starts the game and asks for the bag, the hero, the palace and the rest first, because the tests
 * read and change records that these answers fill.
 */
function at_home(): Playing {
  const page = play('top1')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_HERO_INFO }, { t: OZ_NETS.CS_HOUGONG_INFO })
  ask({ t: OZ_NETS.CS_YXD_DATA }, { t: OZ_NETS.CS_HZS_DATA }, { t: OZ_NETS.CS_XXIU_INFO })
  page.hush()
  return page
}

/** Each: what she asks, the answer, and what she has then. */
test.each<[string, () => [Request, ByHand], () => unknown, unknown]>([
  [
    'a special portrait that she has paid is hers',
    () => [
      { t: OZ_NETS.CS_SPECIALTJ_JF, id: 201 },
      { CS_SPECIALTJ_JF: { state: 1, data: [{ avatar: 90_201 }], unlock_cost: [4, OZ_ITEM.ltp, 2] } },
    ],
    () => palace().specialtj_info,
    [{ avatar: 90_201 }],
  ],
  [
    'a consort’s skill rises',
    () => {
      // The request names her by `mid` with type 2, while the answer uses her record's id with
      // type 1001. The level must still land on the right consort, in the slot of her first skill.
      const { id: fzid, mid: id, skill } = consort()
      const about = { skill_id: skill[0] ?? 0 }
      return [
        { t: OZ_NETS.CS_JNXX_LVUP, type: 2, id, ...about },
        { CS_JNXX_LVUP: { state: 7, type: 1001, fzid, ...about, new_level: 9 } },
      ]
    },
    () => consort().skill_level[0],
    9,
  ],
  [
    'a consort’s charm grows, whichever of her numbers names her',
    () => [
      { t: OZ_NETS.CS_MEILI_MIBAO, type: 2, id: consort().mid },
      { CS_MEILI_MIBAO: { state: 4, type: 3, id: consort().id, itemId: 0, itemNum: 0, addNum: 4, total: 321 } },
    ],
    () => [consort().meili, consort().mb_inc_charm],
    [321, 4],
  ],
  [
    'a consort’s portrait shines',
    () => [
      { t: OZ_NETS.CS_ZNSY_STAR, type: 2, id: consort().mid - 1000, avatar: 1 },
      { CS_ZNSY_STAR: { state: 1, type: 2, inc_id: consort().id, up_star: 3, use_item_arr: [] } },
    ],
    () => consort().shine_star,
    3,
  ],
  [
    'a name is granted to whom it was chosen for',
    () => [
      { t: OZ_NETS.CS_YXD_PF_CIZI, id: consort().id, content: '清' },
      { CS_YXD_PF_CIZI: { state: 2, content: '清', num: 3 } },
    ],
    () => [consort().cizi, get_item_num(OZ_ITEM.czbd)],
    ['清', 3],
  ],
  [
    'a child is asked back once',
    () => [{ t: OZ_NETS.CS_SHUHUI_ZINV, id: 77 }, { CS_SHUHUI_ZINV: { state: 4, redeemTime: 1234 } }],
    () => palace().shuhui_res[77],
    1234,
  ],
  [
    'a treasure’s stars are given back',
    () => {
      // The treasure is put there with 2 stars, so that the 0 expected afterwards can come only
      // from the answer.
      palace().bj_info[KITE] = { noble: KITE, level: 1, star: 2, type: 0, zinv_id: 0 }
      return [{ t: OZ_NETS.CS_BAOJU_CZ, noble: KITE }, { CS_BAOJU_CZ: { state: 3 } }]
    },
    () => palace().bj_info[KITE]?.star,
    0,
  ],
  [
    'what was made for a journey has used up what its cost names before the silver',
    () => {
      // Of 9 cards the 2 before the silver are used, which leaves 7. The 3 after it must not
      // count, or 4 would be left.
      retrv('PackProxy').set_item_num(CARD, 9)
      const costData = [
        { type: 4, id: CARD, shuliang: 2 },
        { type: 1, id: 0, shuliang: 500 },
        { type: 4, id: CARD, shuliang: 3 },
      ]
      return [
        { t: OZ_NETS.CS_YOUXUE_HC, id: 1, num: 1 },
        { CS_YOUXUE_HC: { state: 3, costData, awards: [{ id: 5, shuliang: 1 }] } },
      ]
    },
    () => get_item_num(CARD),
    7,
  ],
  [
    'a journey that has failed uses up all luggage but the goods, and names no nation',
    () => {
      retrv('PackProxy').set_item_num(CARD, 9)
      // Of 9 cards `soulCost` uses 2 and 1, which leaves 6. The 4 in `travelCost` are the goods,
      // which a failed journey keeps. One field can hold several costs, parted by a bar.
      const journey = { type: 2, id: consort().mid, soulCost: `4_${CARD}_2|4_${CARD}_1`, travelCost: `4_${CARD}_4` }
      const unused = { keepsakeCost: '', shineCardCost: '', travelBookCost: '' }
      return [{ t: OZ_NETS.CS_YOUXUE, ...journey, ...unused, nation: '1' }, { CS_YOUXUE: { state: 15, ...journey } }]
    },
    () => get_item_num(CARD),
    6,
  ],
  [
    'a gift is given, and does what it does, although the answer says only that she has it',
    () => {
      // She starts with 5 in the bag and 0 in the field. The answer holds only a state, so the 2
      // and the 3 expected must be worked out from the request.
      retrv('PackProxy').set_item_num(scdj.jxyu, 5)
      consort().daoju2 = 0
      return [
        { t: OZ_NETS.CS_FZ_SCDJ, id: consort().id, zinv_id: 0, item_id: scdj.jxyu, num: 2 },
        { CS_FZ_SCDJ: { state: 1 } },
      ]
    },
    () => [consort().daoju2, get_item_num(scdj.jxyu)],
    [2, 3],
  ],
  [
    'a paid draw leaves the wait for the free one as it was',
    () => {
      // The answer says 0 for `week_cold`, and the record must keep its 5555 all the same, while
      // the number of draws goes from 0 to 1.
      Object.assign(retrv('XXiuProxy').xxiu_info[xuanxiu_type.guoshi] ?? {}, { week_cold: 5555, num: 0 })
      return [
        { t: OZ_NETS.CS_XXIU_TYPE, type: xuanxiu_type.guoshi, num: 1 },
        { CS_XXIU_TYPE: { state: 2, type: 2, num: 1, awards: [], price: 1, week_cold: 0 } },
      ]
    },
    () => retrv('XXiuProxy').xxiu_info[xuanxiu_type.guoshi],
    expect.objectContaining({ week_cold: 5555, num: 1 }),
  ],
])('%s', (_, road, known, then) => {
  const page = at_home()
  // The row is worked out only after the start, since it reads her ids and sets up the bag from
  // the running game.
  const [request, answers] = road()
  page.server.by_hand(answers)
  // The expected value must not hold beforehand, otherwise a row would pass even if the answer did
  // nothing.
  expect(known()).not.toEqual(then)
  ask(request)
  expect(known()).toEqual(then)
})

test('a bond, and the window of a charm, go on with whom she asked for, though she looks at another by now', () => {
  const page = at_home()
  const { id, mid } = consort()
  const other = Object.values(palace().mn_d).find((each) => each.id !== id)
  // Another consort becomes the current one before the answers arrive, so code that falls back on
  // whoever is shown would write to the wrong record.
  palace().set_curr_mn(other?.id ?? 0)
  page.server.by_hand({
    CS_JIBAN_JIESUO: { state: 6, jinfeng_id: BOND, up: { cefeng: String(BOND) }, item_change: [] },
    CS_MEILI_MIBAO: { state: 4, type: 2, id, itemId: 0, itemNum: 0, addNum: 4, total: 321 },
  })
  ask({ t: OZ_NETS.CS_JIBAN_JIESUO, mid, jinfeng_id: BOND }, { t: OZ_NETS.CS_MEILI_MIBAO, type: 2, id: mid })
  expect(consort().jinfeng).toBe(String(BOND))
  // The answer names her by her record's id, but the window must be told the `mid` that was in the
  // request, along with the 4 points added.
  expect(page.bodies('FRESH_VIEW')).toContainEqual({ type: 2, id: mid, reached: 4 })
})

test('a promotion by itself counts as one for the tasks, however many ranks it skips', () => {
  const page = at_home()
  const { mid, weifen } = consort()
  // With a rank above 2 at the start, reaching rank 1 passes over at least one rank, and only then
  // does the count of 1 below prove anything.
  expect(weifen).toBeGreaterThan(2)
  page.server.by_hand({ CS_JIBAN_JIESUO: { state: 6, jinfeng_id: TO_THE_TOP, item_change: [] } })
  ask({ t: OZ_NETS.CS_JIBAN_JIESUO, mid, jinfeng_id: TO_THE_TOP })
  // Exactly one notice with `num` 1 is expected, not one for each rank and not the difference
  // between ranks.
  expect([consort().weifen, page.bodies('DAYTASK_FINISH')]).toEqual([1, [{ id: 33, num: 1 }]])
})

test('the codex tells all bonds that one round of summons has unlocked, one after the other', () => {
  const page = at_home()
  // Two voice bonds are enough to show the order: each comes in its own entry of the same answer.
  const voices = (ApiTool.getAPINodes('JFENGAWARD', { type_one: jiban_type.YUYIN }) ?? []).slice(0, 2)
  const unlocked = ({ id }: { id: number }) => ({ state: 6, jinfeng_id: id, item_change: [] })
  page.server.by_hand({
    CS_YXD_SHIQIN: ({ id }) => {
      const data = voices.map((bond) => ({ up: { f_add: 0, pet: 900, status: '', jinfeng: [unlocked(bond)] } }))
      return { state: 3, id, type: 1, ltp: 5, data }
    },
  })
  const { id, mid } = consort()
  ask({ t: OZ_NETS.CS_YXD_SHIQIN, id, type: 1 })
  const told = () => page.bodies('SHOW_TOP_UI').filter(({ type }) => type === 'tujian')
  // After a second only the first bond has been told, under her `mid`, though both were unlocked
  // by one answer.
  clock.step(1000)
  expect(told()).toMatchObject([{ id: mid, now: { id: voices[0]?.id } }])
  // The second waits in line until this call brings it up; the filter leaves out top windows of
  // other types.
  retrv('CangJingGeProxy').open_tujian_jindu()
  expect(told()).toHaveLength(2)
})

test('a racial skill may tell only what it has given', () => {
  const page = at_home()
  page.server.by_hand({
    CS_YXD_SHIQIN: ({ id }) => ({
      state: 3,
      id,
      type: 1,
      ltp: 5,
      data: [
        {
          up: { f_add: 0, pet: 900, status: '' },
          racial_skill: { 1202: [WON], 1203: { alreadyDrop: '1|0', awards: { 1: WON } }, 1204: { 1: WON } },
        },
      ],
    }),
  })
  ask({ t: OZ_NETS.CS_YXD_SHIQIN, id: consort().id, type: 1 })
  // Looks at the last time this alert was opened, since other windows may have been opened by the
  // same answer.
  expect(page.bodies('POP_VIEW').findLast(({ name }) => name === 'YXDYjzjAlert')?.param).toMatchObject({
    petInfo: [
      {
        racial_skill: {
          1202: { awards: [WON] },
          1203: { alreadyDrop: '1|0', awards: [WON] },
          1204: { awards: [WON] },
        },
      },
    ],
  })
})

test('who comes back from the garden is no new favourite', () => {
  at_home()
  // With true as the second argument she is added to the palace and can be found by her id, but
  // her count as a new favourite stays 0 although she comes with a `pet` of 40.
  palace().add_new_fz({ id: 9009, mid: 5001, name: '归来', pet: 40 }, true)
  expect(palace().get_curr_mn(9009)?.new_favorite).toEqual({ count: 0, hy_num: 3 })
})
