import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { resting } from '#dev/palace/gardens'

test('two move in, and one goes home', async () => {
  const game = await enter('m1')
  const names = () => retrv('GYuanProxy').role_arr.map(({ name }) => name)
  const at_home = (name = '') => retrv('PalaceProxy').hzs_list1.some((child) => child.name === name)
  await game.tap('后宫', '宫苑', 'move_b', 'cards.paged.list.0')
  // another tab drops what was picked
  await game.tap('子女', 'cards.paged.list.0', 'cards.paged.list.1')
  expect(game.sees('已选：2/5')).toBe(true)
  await game.tap('queding_b', 'AlertView.ok_b', 'ShengZhiAlert.ok_b')
  const [first, second] = names()
  expect([names().length, at_home(first), at_home(second)]).toEqual([2, false, false])
  await game.tap('cards.paged.list.0', 'recall_b')
  expect([names(), at_home(first), game.shown.at(-1)]).toEqual([[second], true, 'GYuanScreen'])
  await game.reload()
  expect([names(), at_home(first)]).toEqual([[second], true])
})

test('a guest of the garden gets wine once, and another leaves a present', async () => {
  const game = await enter('m1', { prepare: resting })
  const drinking = () => retrv('GYuanProxy').role_arr.filter(({ shangjiu }) => shangjiu.status).length
  await game.open('GYuanScreen')
  const [wine, invitations] = [OZ_ITEM.hjqj, OZ_ITEM.hjj1].map((id) => Tools.get_item_num(id))
  await game.tap('collect_b', 'HzHQRes.ok_b')
  expect([drinking(), Tools.get_item_num(OZ_ITEM.hjj1) > (invitations ?? 0)]).toEqual([1, true])
  await game.tap('cards.paged.list.1', 'wine_b', 'sc_b')
  expect([drinking(), Tools.get_item_num(OZ_ITEM.hjqj), game.shown.at(-1)]).toEqual([2, (wine ?? 0) - 1, 'AVGView'])
})

test('who comes home late leaves the one open whom she has turned to meanwhile', async () => {
  const game = await enter('m1', { prepare: resting })
  const garden = () => retrv('GYuanProxy').role_arr.map(({ gongyuan_id }) => gongyuan_id)
  await game.open('GYuanScreen')
  const [first = 0, ...others] = garden()
  await game.tap('cards.paged.list.1')
  Tools.cs_data({ t: OZ_NETS.CS_GONGYUAN_ZHAOHUI, gongyuan_id: first, palace_id: 0 })
  await game.settle()
  expect([garden(), game.shown.at(-1)]).toEqual([others, 'GYuanZhaohuiScreen'])
})

test('the banquet makes her stronger, level by level and star by star', async () => {
  const game = await enter('top1')
  const power = () => retrv('HeroProxy').teamzl
  await game.open('HJJYScreen')
  const before = power()
  await game.tap('ok_b')
  const levelled = power()
  await game.tap('星级', 'ok_b')
  const starred = power()
  expect([levelled > before, starred > levelled, retrv('GYuanProxy').jiuyan_star]).toEqual([true, true, 5])
  await game.reload()
  expect(power()).toBe(starred)
})
