/*
 * Walks one piece of each gear line through its whole course on the real screens: crafting,
 * wearing, raising, opening and filling a slot, and taking off. The steps depend on each other,
 * and the stock is measured so that the counts left prove the costs. It ends by checking that a
 * reload brings the same state.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'
import { JQ_FRONT, ZF_FRONT } from '#hero/common/gear_fronts'
import { slotted_in, user_of } from '#hero/state/gear/wearing'

const heroes = () => retrv('HeroProxy')
/**
 * Copies the records, stock and power, so the state before the reload can't change along with the
 * live one.
 */
const kept = () =>
  structuredClone({
    lines: [heroes().jq_gear, heroes().zf_gear].map(({ infos, relation }) => ({ infos, relation })),
    things: [7721, 7722, 45005, 45205, 49701, 49704, 9917, 10806].map((id) => get_item_num(id)),
    power: heroes().teamzl,
  })

test.each([
  {
    line: JQ_FRONT,
    name: '连珠弓',
    lesser: '旋木鸟',
    spare: '报晓铃',
    oil: 7721,
    key: 9917,
    left: { 7721: 3, 45005: 148, 49701: 28, 9917: 0 },
  },
  {
    line: ZF_FRONT,
    name: '八门阵谱',
    lesser: '回马枪谱',
    spare: '草船箭谱',
    oil: 7722,
    key: 10806,
    left: { 7722: 3, 45205: 55, 49704: 29, 10806: 0 },
  },
])('$name is crafted, worn, raised, filled and taken off', async ({ line, name, lesser, spare, oil, key, left }) => {
  // The oil of 49 pays for levels 1 to 22: 19 × 2 + 2 × 4 = 46, which leaves the 3 expected in
  // `left`. The single key pays for one slot.
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(bag(player), { [oil]: 49, [key]: 1 }),
  })
  const before = heroes().teamzl
  await game.open('HeroTrainScreen', 1)
  await game.tap(`${line.key}_b`, '未拥有', `${name} > 合成`)
  // Crafting may show several rewards in a row; any left open would stand before the next tap.
  while (game.shown.includes('PRewardAlert')) await game.tap('PRewardAlert.ok_b')
  await game.tap('已拥有', name, `${line.key}_b`)
  // 19 levels at 2 and two at 4
  await game.tap('一键升级', 'XYSJAlert.ok_b', 'tab_ui > 升星', 'type_list > 天赋', '天赋升星')
  // Only the contraption screen opens a result view for a talent star, so only that line has one
  // to close.
  if (line === JQ_FRONT) await game.tap('JQSXAlert.ok_b')
  // The second talent step must be refused with the cap's message, as the star hasn't been raised
  // yet.
  await game.tap('天赋升星')
  expect(game.page.floats()).toContain(line.texts().talent_capped)
  await game.tap('type_list > 星级', 'step > 升星')
  await game.settle(3000)
  // The key opens the first slot and the plus leads to the chooser. The lesser piece is in use by
  // another hero, hence the question to confirm.
  await game.tap('钥匙×1', 'side_list > +', lesser, 'AlertView.ok_b')
  expect(line.own().infos[5]).toMatchObject({ mid: 128, level: 22, star: 2, talent_star: 1, hole_num: 1 })
  // Once in a slot, the piece is no longer worn itself: its `mid` is 0, and its tie to the main
  // piece is kept in the relation.
  expect(slotted_in(line.own(), 5)).toMatchObject([{ id: 1, mid: 0 }])
  // Choosing again for the filled slot replaces piece 1 with piece 4, so the slot still holds
  // exactly one.
  await game.tap('side_list.0', spare)
  expect(slotted_in(line.own(), 5)).toMatchObject([{ id: 4, mid: 0 }])
  for (const [thing, count] of Object.entries(left)) expect(get_item_num(Number(thing)), thing).toBe(count)
  expect(heroes().teamzl).toBeGreaterThan(before)
  // The client works out its power on its own, so it must agree with the server's figure, not
  // merely have risen.
  expect(heroes().teamzl).toBe(power(game.visit.player))

  await game.tap('卸下', 'AlertView.ok_b')
  expect(game.shown).toEqual(['HeroTrainScreen'])
  // Taking off the main piece frees the slotted one as well: none of the three pieces has a user
  // any more.
  expect(Object.values(line.own().infos).map((piece) => user_of(line.own(), piece))).toEqual([0, 0, 0])
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})
