/*
 * Plays the treasure screens as a member would, against a development server whose bag or casket
 * is prepared before entry. Each test taps its way through and then compares records and item
 * counts in HeroProxy, or the messages that floated up. Later steps build on the numbers left by
 * earlier ones, so the order of taps within a test matters.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { gem_type } from '#core/names/gear'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { casket, new_treasures } from '#dev/server/gems'
import { bag } from '#dev/server/handlers/bag'

const DUST = 1035
const DRILL = 1032
const BOOK = 9069
const heroes = () => retrv('HeroProxy')
/**
 * Cloned, because the live records would otherwise change under the snapshot and make the
 * comparison after the reload worthless.
 */
const kept = () =>
  structuredClone({
    seats: Object.values(heroes().gem_info).map(({ id, j_inlay, kong_num }) => ({ id, j_inlay, kong_num })),
    treasures: [heroes().zhenbao_info, heroes().inlay_zhenbao_info],
    things: [DUST, DRILL, BOOK].map((id) => get_item_num(id)),
    power: heroes().teamzl,
  })

test('treasures are merged, refined and dissolved, and stay so', async () => {
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(bag(player), { [DUST]: 40 }) })
  const count = (j_id: number) => heroes().count_zhenbao(j_id)
  await game.open('HeroGemScreen')
  await game.tap('珍宝', '攻击')

  await game.tap('paged > 2级赤焰石', 'merge_b', 'ZhenBaoHeChengAlert.more_b', 'ZhenBaoHeChengAlert.ok_b')
  expect([count(50102), count(50103)]).toEqual([6, 2])

  // One of the stack takes 30 dust for its second level, and is then on its own.
  await game.tap('paged > 2级赤焰石', 'refine_b', '一键精炼', 'AlertView.ok_b')
  const refined = Object.values(heroes().zhenbao_info).find(({ refine_exp }) => refine_exp)
  // All 40 dust goes in: 30 reach level 2, and the 10 beyond that stay as experience, which is why
  // refine_exp is 40 and no dust is left.
  expect(refined).toMatchObject({ j_id: 50102, num: 1, refine_exp: 40, refine_level: 2 })
  expect(get_item_num(DUST)).toBe(0)

  // Only the refined one is at the front of the list to dissolve, after those of higher quality.
  await game.tap('熔解', 'paged > 0 / 2', 'slider.plus', 'qrrj_b', 'TextScroAlert.ok_b', '确定')
  // One 50103 went, from 2 to 1, and the dust rose from 0 to 80.
  expect([count(50103), get_item_num(DUST)]).toEqual([1, 80])
  await game.tap('ZhenBaoJLALert.close_b')
  // It stays chosen, so that she does not begin with another one of the stack.
  await game.tap('refine_b')
  expect(game.text('ZhenBaoJLALert')).toContain('+2')
  await game.tap('ZhenBaoJLALert.close_b')

  await game.tap('一键合成', 'ZhenBaoHCAlert.ok_b')
  // Merging everything leaves no stack of two or more below quality 10.
  expect(Object.values(heroes().zhenbao_info).filter(({ num, quality }) => num > 1 && quality < 10)).toEqual([])
  // The same id still has its level, so the merge passed over the refined treasure.
  expect(heroes().zhenbao_info[`${refined?.id}_50102`]?.refine_level).toBe(2)
  const seen = kept()
  // After a reload the state comes from the server again, so equality shows that it was kept there
  // too.
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('a seat is opened and filled; the treasure in it is refined and taken out', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(bag(player), { [DUST]: 30, [DRILL]: 2 }),
  })
  // This reference is held through the whole test, which works only because the record is updated
  // in place.
  const gem = Object.values(heroes().gem_info).find(({ equip_gem, mid }) => equip_gem === 40_104 && !mid)
  // Key 12_50101 gives 50101; an empty seat has no second part and gives 0.
  const seats = () => gem?.j_inlay.map((held) => Number(String(held).split('_')[1] ?? 0))
  await game.open('ZhenBaoXQianScreen', { gemid: gem?.id ?? 0 })
  // The first treasure takes place 0. Place 1 must then be opened, which uses both drills, before
  // the second treasure has anywhere to go.
  await game.tap('paged > 1级赤焰石', 'xqian_b', 'seat_list.1.zb_g', 'AlertView.ok_b', 'paged > 1级碧水石', 'xqian_b')
  expect([seats(), get_item_num(DRILL)]).toEqual([[50_101, 50_201, 0, 0], 0])
  // The 30 dust is spent on the treasure while it sits in the gem, and only then is it taken out.
  await game.tap('seat_list.0.zb_g', '一键精炼', 'AlertView.ok_b', 'ZhenBaoJLALert.close_b', 'seat_list.0.out_b')
  expect([seats(), get_item_num(DUST)]).toEqual([[0, 50_201, 0, 0], 0])
  expect(game.page.floats().at(-1)).toBe('已从凝霞镯卸下1级赤焰石')
})

test('a skill treasure can be taken out of other wings while those before her hold one', async () => {
  const KINDS = [50_501, 50_502]
  const game = await enter('old1', { prepare: ({ player }) => new_treasures(player, KINDS[1] ?? 0, 1) })
  const wings = Object.values(heroes().gem_info).filter(({ type, quality }) => type === gem_type.wing && quality > 3)
  // Gives each of the first two wings a skill treasure by sending the request directly. Seat 5 is
  // index 4 in j_inlay, and settle lets one request finish before the next is made.
  for (const [place, j_id] of KINDS.entries()) {
    const { id: j_inc_id = 0 } = Object.values(heroes().zhenbao_info).find((each) => each.j_id === j_id) ?? {}
    Tools.cs_data({ t: OZ_NETS.CS_ZHBAO_XQIAN, gem_id: wings[place]?.id ?? 0, j_id, j_inc_id, seat: 5 })
    await game.settle()
  }
  const held = () => wings.slice(0, 2).map(({ j_inlay }) => !!j_inlay[4])
  expect(held()).toEqual([true, true])
  // The gem on screen has its skill seat filled, so place_for finds nothing; the question must
  // appear all the same.
  await game.open('ZhenBaoXQianScreen', { gemid: wings[0]?.id ?? 0 })
  const other = Object.values(heroes().inlay_zhenbao_info).find(({ j_id }) => j_id === KINDS[1])
  await game.tap('特殊', `paged > ${other?.name}`, 'AlertView.ok_b')
  expect(held()).toEqual([true, false])
})

test('who has no treasure is told so when she wants to refine or merge one', async () => {
  // splice(0) empties the array in place, so that the server's own list is the one that becomes
  // empty.
  const game = await enter('m1', { prepare: ({ player }) => void casket(player).treasures.splice(0) })
  await game.open('ZhenBaoScreen')
  await game.tap('refine_b', 'merge_b')
  expect(game.page.floats()).toEqual([Lang.treasures_none, Lang.treasures_none])
})
