import { expect, test } from 'vitest'
import { generator } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { casket } from '#dev/server/gems'
import { bag } from '#dev/server/handlers/bag'

const [DUST, DRILL, BOOK] = [1035, 1032, 9069]
const heroes = () => retrv('HeroProxy')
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
  expect(refined).toMatchObject({ j_id: 50102, num: 1, refine_exp: 40, refine_level: 2 })
  expect(get_item_num(DUST)).toBe(0)

  // Only the refined one is at the front of the list to dissolve, after those of higher quality.
  await game.tap('熔解', 'paged > 0 / 2', 'slider.plus', 'qrrj_b', 'TextScroAlert.ok_b', '确定')
  expect([count(50103), get_item_num(DUST)]).toEqual([1, 90])
  await game.tap('ZhenBaoJLALert.close_b')

  await game.tap('一键合成', 'ZhenBaoHCAlert.ok_b')
  expect(Object.values(heroes().zhenbao_info).filter(({ num, quality }) => num > 1 && quality < 10)).toEqual([])
  expect(heroes().zhenbao_info[`${refined?.id}_50102`]?.refine_level).toBe(2)
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('a seat is opened and filled; the treasure in it is refined and taken out', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(bag(player), { [DUST]: 30, [DRILL]: 2 }),
  })
  const gem = Object.values(heroes().gem_info).find(({ equip_gem, mid }) => equip_gem === 40_104 && !mid)
  const seats = () => gem?.j_inlay.map((held) => Number(String(held).split('_')[1] ?? 0))
  await game.open('ZhenBaoXQianScreen', { gemid: gem?.id ?? 0 })
  await game.tap('paged > 1级赤焰石', 'xqian_b', 'seat_list.1.zb_g', 'AlertView.ok_b', 'paged > 1级碧水石', 'xqian_b')
  expect([seats(), get_item_num(DRILL)]).toEqual([[50_101, 50_201, 0, 0], 0])
  await game.tap('seat_list.0.zb_g', '一键精炼', 'AlertView.ok_b', 'ZhenBaoJLALert.close_b', 'seat_list.0.out_b')
  expect([seats(), get_item_num(DUST)]).toEqual([[0, 50_201, 0, 0], 0])
  expect(game.page.floats().at(-1)).toBe('已从凝霞镯卸下1级赤焰石')
})

test('after any requests about seats and treasures she has what a new login brings', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(bag(player), { [DUST]: 900, [DRILL]: 30 }),
  })
  const next = generator(5)
  const any = <T>(list: readonly T[]): T | undefined => list[Math.floor(next() * list.length)]
  for (let turn = 0; turn < 150; turn++) {
    const { gem_info, zhenbao_info, inlay_zhenbao_info } = heroes()
    const gem_id = any(Object.values(gem_info))?.id ?? 0
    const { id = 0, j_id = 0, num = 0 } = any(Object.values(zhenbao_info)) ?? {}
    const inlaid = any(Object.values(inlay_zhenbao_info))
    const seat = 1 + Math.floor(next() * 5)
    const ask = any<Request>([
      { t: OZ_NETS.CS_ZHBAO_XQIAN, gem_id, j_id, j_inc_id: id, seat },
      { t: OZ_NETS.CS_ZHBAO_XQIAN, gem_id, j_id, j_inc_id: id, seat: 1 },
      { t: OZ_NETS.CS_ZHBAO_DOWN, gem_id: inlaid?.gem_id ?? 0, j_id, j_inc_id: id, seat: 1, other: ['', ''] },
      { t: OZ_NETS.CS_GEM_KONG, gem_id },
      { t: OZ_NETS.CS_ZHENBAO_SJIE, j_id, j_inc_id: id, num: Math.floor(next() * num) },
      { t: OZ_NETS.CS_ZHENBAO_HC, type: next() < 0.1 ? '1|5' : '7' },
      { t: OZ_NETS.CS_ZHENBAO_JL, j_id, j_inc_id: id, bc_num: Math.floor(next() * 20) },
      { t: OZ_NETS.CS_ZHENBAO_JL, j_id: inlaid?.j_id ?? 0, j_inc_id: inlaid?.id ?? 0, bc_num: 3 },
      { t: OZ_NETS.CS_BAOCHEN_FJ, equip_data: JSON.stringify({ [id]: 1 }) },
      { t: OZ_NETS.CS_ZHENBAO_MIX, j_id: any([50501, 50503, 50601]) ?? 0, num: 1, type: Math.floor(next() * 2) },
      { t: OZ_NETS.CS_ZHENBAO_FS, j_inc_id: id, j_id },
      { t: OZ_NETS.CS_GEM_FJ, id: String(gem_id) },
      { t: OZ_NETS.CS_GEM_BORN, gem_id },
    ])
    if (ask) Tools.cs_data(ask)
    await game.settle()
  }
  expect(casket(game.visit.player).treasures.some(({ refine_exp, gem_id }) => refine_exp && gem_id)).toBe(true)
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
}, 120_000)
