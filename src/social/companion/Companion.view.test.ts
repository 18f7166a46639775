import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'

const SLOW = { timeout: 120_000 }
const bond = () => retrv('TongPaoProxy')

test('she feeds, writes and parts at a price; nothing is booked twice, and the bond stays ended', SLOW, async () => {
  const game = await enter('old1')
  const pages = () => Tools.get_item_num(901, itemtype.ITEM)
  const had = pages()
  await game.open('FriendScreen')
  await game.tap('tab_ui > 投喂', '一键投喂', 'TongPaoTWJGuoAlert.ok_b')
  expect([pages(), Object.keys(bond().food_arr)]).toEqual([had + 17, []])
  await game.tap('互动', 'note_b')
  await game.type('input_et', '今晚看灯')
  await game.tap('TongPaoJiYuAlert.ok_b', 'AlertView.ok_b')
  await game.reload()
  expect([pages(), Number(bond().tp_info?.has_send_remark)]).toEqual([had + 17, 1])

  const zijin = Tools.get_item_num(0, itemtype.ZIJIN)
  await game.open('FriendScreen')
  await game.tap('part_b', '强制割袍', 'TongPaoGPaoAlert.part_b', 'AlertView.ok_b')
  expect([bond().tp_id, game.text('FriendScreen').includes('寻觅同袍')]).toEqual([0, true])
  await game.reload()
  expect([bond().tp_id, Tools.get_item_num(0, itemtype.ZIJIN)]).toEqual([0, zijin - 200])
})
