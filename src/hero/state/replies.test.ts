/*
 * Feeds server replies to the facade and checks what becomes of heroes, consorts, items and
 * messages. Before each test a fresh page is played and items, heroes and palace data are
 * requested, so the proxies are filled when a test begins. A test then sets a few fields directly
 * on the live records, sends a reply together with the request it answers, and reads the proxies
 * or what the page was told. Several replies do not name their hero, so the request or an id in
 * the body has to lead to the right one.
 */
import { beforeEach, expect, test } from 'vitest'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { xl_type } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { awards } from '#core/tools/awards'
import { get_item_num } from '#core/tools/owned'
import { type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { address_of } from '#palace/state/address'
import { entry_of, link_of } from './attending'

let page: Playing
/**
 * The name goes out twice, as notification and as field t of the body. The request travels beside
 * the body, for replies whose hero is known only from what was asked.
 */
const reply = (t: `${string}_1`, fields: object, request = {}) => notice(t, { t, ...fields }, { request, scene: '' })
const consorts = () => Object.values(retrv('PalaceProxy').mn_d)

function owned(mid: number) {
  const hero = retrv('HeroProxy').get_hero_by_mid(mid)
  if (!hero) throw new Error(`She lacks hero ${mid}`)
  return hero
}

beforeEach(() => {
  page = play()
  cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  cs_data({ t: OZ_NETS.CS_HERO_INFO })
  cs_data({ t: OZ_NETS.CS_YXD_DATA, palace_id: 0 })
  // The clock moves on after the three requests, so that their answers are in before a test reads
  // a proxy.
  clock.step(1000)
})

test('a breakthrough of the nine words begins them anew, and from stage 1 pays row 3', () => {
  const hero = Object.assign(owned(128), { jiuzi_advance: 1, nine_word: Array(9).fill(6) })
  const row = (advance_type: number, equip_cost_num: string) => ({
    talent: 4,
    type: 0,
    equip_cost: '901|902',
    advance_type,
    equip_cost_num,
  })
  // Row 3 leaves 10 - 4 = 6 and 10 - 7 = 3; had row 2 been charged, 9 and 9 would be left.
  set_table('JIUZICOST', [row(2, '1|1'), row(3, '4|7')])
  for (const id of [901, 902]) awards.set_item_num(id, 10)
  reply(OZ_NETS.SC_JIUZI_TP, { state: 1, mid: 128 })
  expect([hero.jiuzi_advance, hero.nine_word, get_item_num(901), get_item_num(902)]).toEqual([
    2,
    Array(9).fill(0),
    6,
    3,
  ])
})

test.each([
  ['star', (id: number, _quality: number) => reply(OZ_NETS.SC_HERO_UPXX, { state: 4, id }), 'sj_info'],
  [
    'quality',
    (id: number, quality: number) =>
      reply(
        OZ_NETS.SC_HERO_UPPZ,
        { state: 3, hero_info: { quality: quality + 1, level: 36 }, equip: [], need: {} },
        { id },
      ),
    'param',
  ],
])('what a %s brings is told of the hero who was asked for, whomever she looks at', (_, raise, told_as) => {
  const hero = owned(120)
  // Another hero is the one looked at, so a handler that took the current hero would leave 120 as
  // she was.
  retrv('HeroProxy').set_chid(owned(128).id)
  const oldzl = cal_fight_power(hero)
  raise(hero.id, hero.quality)
  const info = { oldzl, newzl: cal_fight_power(hero) }
  // Without this check a reply that changed nothing would pass too, as both figures would be
  // equal.
  expect(info.newzl).not.toBe(oldzl)
  expect(page.bodies('FRESH_CHERO')).toMatchObject([{ [told_as]: info }])
})

test('a form loses its holiness, whomever she looks at by then', () => {
  const form = { id: 1284, form: 4, status: 1, star: 1, shengM: 3 }
  // The reply carries only the form's id, 1284, so the form has to be found among the heroes and
  // changed in place.
  owned(128).csjx = { 4: form }
  retrv('HeroProxy').set_chid(owned(120).id)
  reply(OZ_NETS.SC_CSJX_SMCZ, { state: 1, id: 1284, shengM: 0 })
  expect(form.shengM).toBe(0)
})

test("a skin's reply without a hero changes the skin's own, and its counts are totals", () => {
  // The count must end at 7, the number sent, and not at 7 more than she had.
  const equip = [{ item_id: 8501, has_num: 7 }]
  reply(OZ_NETS.SC_HERO_SKIN_ADVANCE, { state: 0, upgrade_info: { skin_id: 128001, skin_advance: 2, equip } })
  reply(OZ_NETS.SC_HERO_SKIN_ADVANCE, { state: 4 })
  expect([owned(128).skin_advance[128001], get_item_num(8501), page.floats().at(-1)]).toEqual([2, 7, Lang.xinzh01])
})

test.each([
  [xl_type.mengjing, xl_type.leiming],
  [xl_type.shengjie, xl_type.shengjie],
])('after the highest refining, a result of kind %i leaves her with kind %i', (succinct_type, kept) => {
  const [who] = consorts()
  if (!who) throw new Error('She has no consort')
  const { type, id: zinv_id } = address_of(who, 'shine')
  reply(OZ_NETS.SC_XM_XILIAN, { state: 1, succinct_type, old_succinct_type: xl_type.leiming, type, zinv_id })
  reply(OZ_NETS.SC_XM_XILIAN_XUANZE, { state: 1, succinct_type, child_type: type, zinv_id, mainAttribute: 1 })
  expect(who.succinct_type).toBe(kept)
})

// The link of slot 0 goes and the two of slot 1 stay; the first of them now has skill_relation 1,
// the other 0.
test('when the relation of the lender is recalled, the first who remains lends her skills; a dispatch of nobody frees all', () => {
  const hero = owned(139)
  const [first = '', second = '', third = ''] = consorts().map((who) => entry_of(link_of(who)))
  hero.hz_equip = { 0: [first], 1: [second, third] }
  reply(OZ_NETS.SC_SHICONG_QXYJPQ, { state: 1, flag: 0 }, { hero_id: hero.mid })
  const links = () => retrv('HeroProxy').get_hero_xmgl_by_id(hero.id)
  expect(links()?.map(({ skill_relation }) => skill_relation)).toEqual([1, 0])
  reply(OZ_NETS.SC_SHICONG_YJPQ, { state: 2, flag: 0, relationsData: [] }, { hero_id: hero.mid })
  expect(links()).toEqual([])
})
