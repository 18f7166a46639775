/*
 * Plays the companions' bond through the real screens against the development world: feeding,
 * writing, donating, and the ways a bond ends. Several tests compare the state before and after a
 * reload, so that a gain booked twice or a change kept only by the client would show. `bond` looks
 * the proxy up at each call, so that no test holds on to one across a reload.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { gepao_type } from '#core/names/social'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { Other } from '#dev/member/Other'
import { bag } from '#dev/server/handlers/bag'
import { new_companionship, tie, ties_of } from '#dev/server/ties'

/** How much the foods of a new bond fill, all together: each brings as many pages. */
const FILLING = 303
const bond = () => retrv('TongPaoProxy')

test('she feeds, writes and parts at a price; nothing is booked twice, and the bond stays ended', async () => {
  const game = await enter('old1')
  const pages = () => Tools.get_item_num(901, itemtype.ITEM)
  const had = pages()
  await game.open('FriendScreen')
  await game.tap('tab_ui > 投喂', '一键投喂', 'TongPaoTWJGuoAlert.ok_b')
  // One tap uses up all the foods: the pages grow by 303 and `food_arr` is left empty.
  expect([pages(), Object.keys(bond().food_arr)]).toEqual([had + FILLING, []])
  await game.tap('互动', 'note_b')
  await game.type('input_et', '今晚看灯')
  await game.tap('TongPaoJiYuAlert.ok_b', 'AlertView.ok_b')
  await game.reload()
  // The reload must neither grant the pages again nor forget that today's letter was sent.
  expect([pages(), Number(bond().tp_info?.has_send_remark)]).toEqual([had + FILLING, 1])

  // Read just before parting, so that the difference of 200 below is the price of parting alone.
  const zijin = Tools.get_item_num(0, itemtype.ZIJIN)
  await game.open('FriendScreen')
  await game.tap('part_b', '强制割袍', 'TongPaoGPaoAlert.part_b', 'AlertView.ok_b')
  expect([bond().tp_id, game.text('FriendScreen').includes('寻觅同袍')]).toEqual([0, true])
  await game.reload()
  expect([bond().tp_id, Tools.get_item_num(0, itemtype.ZIJIN)]).toEqual([0, zijin - 200])
})

test('each thing that companions share explains its rules', async () => {
  const game = await enter('old1')
  await game.open('FriendScreen')
  // Closes the rules again before returning, so that the next taps reach the window beneath. That
  // window stays open, which is why each later call begins by closing it.
  const rules = async (...taps: string[]): Promise<string> => {
    await game.tap(...taps)
    const text = game.text('TYwordShuoMingAlert')
    await game.tap('TYwordShuoMingAlert.close_b')
    return text
  }
  expect(await rules('note_b', 'TongPaoJiYuAlert.sm_b')).toContain('每日可给同袍写一封寄语')
  expect(await rules('TongPaoJiYuAlert.close_b', 'tasks_b', 'TPXZAlert.sm_b')).toContain('每周一5点更新协作任务')
  expect(await rules('TPXZAlert.close_b', 'rank_b', 'TongPaoPH.sm_b')).toContain('按同袍双方的亲密度排名')
  expect(await rules('TongPaoPH.close_b', 'tab_ui > 投喂', 'food_g > sm_b')).toContain('投喂可增加饱食度')
})

test('two members write to each other and part, and each sees it while her page is open', async () => {
  const game = await enter('m1')
  const { world, player, now } = game.visit
  const friend = new Other(game, 'old2').player
  // Earlier companionships of both are removed first, so that the new tie is the only one either
  // of them has.
  for (const who of [player, friend]) for (const { tie } of ties_of(world, who)) delete tie.companions
  tie(world, player, friend).companions = new_companionship(now)
  // The tie was written straight into the world, behind the client's back; the reload makes the
  // game read it.
  await game.reload()
  const mei = new Other(game, 'old2')
  // Sends the notice and lets time pass, so that the open page can react before the next step
  // looks at it.
  const tell = async (kind: string) => {
    mei.tell(kind)
    await game.pass(6000)
  }
  await game.open('FriendScreen')
  mei.ask('CS_TONGPAO_SEND_JIYU', { content: '灯会见' })
  await tell(WEB_NOTICE.TPAO_JIYU)
  await game.tap('letter_b')
  expect(game.text()).toContain('灯会见')
  await game.tap('TongPaoJYShowAlert.close_b')

  mei.ask('CS_TONGPAO_GEPAO', { type: gepao_type.xygp })
  await tell(WEB_NOTICE.TPAO_XYGP)
  await game.tap('part_b', 'TongPaoGPaoAlert.part_b', '拒绝', 'tab_ui > 同袍')
  // Her refusal sends one notice back and takes the request off the page. `splice(0)` also empties
  // the list, so that the check further down sees only what comes after.
  expect([mei.notices.splice(0), game.sees('request_b')]).toEqual([[WEB_NOTICE.TPAO_XYGP], false])

  await game.tap('part_b', 'TongPaoGPaoAlert.part_b')
  expect(game.text()).toContain(`是否向${bond().tp_info?.other?.name}提出协议割袍申请`)
  await game.tap('AlertView.ok_b')
  // Now the request is her own: the companion is notified, and the bond counts as parting while it
  // waits for the answer.
  expect([mei.notices, bond().is_parting]).toEqual([[WEB_NOTICE.TPAO_XYGP], true])
  mei.ask('CS_TPGP_SQ', { type: 1 })
  await tell(WEB_NOTICE.TPAO_GEPAO)
  expect(game.text()).toContain('寻觅同袍')
  // The end of the bond also clears the letter and the red dot that belonged to it.
  expect([bond().tp_id, bond().tp_info?.remark, Tools.get_tishi('shouqi_hyou_tpao')]).toEqual([0, '', 0])
})

test('a bond that ends takes its windows along and leaves her the tabs and the way back', async () => {
  const game = await enter('old1')
  await game.open('FriendScreen')
  await game.tap('view_b')
  await game.open('TPXZAlert')
  await game.open('TongPaoJiYuAlert')
  await game.type('input_et', '今晚看灯')
  await game.tap('TongPaoJiYuAlert.ok_b')
  expect(game.shown).toEqual(['FriendScreen', 'TPXZAlert', 'TongPaoJiYuAlert', 'AlertView'])
  // Ends the bond on the client while three windows lie over the page, one of them a question
  // still waiting for an answer.
  bond().no_tongpao({ cold_time: 0 })
  await game.settle()
  expect(game.shown).toEqual(['FriendScreen'])
  // `view_b` had hidden the tabs, so tapping one proves that they came back with the end of the
  // bond.
  await game.tap('tab_ui > 好友', 'title_ui.back_b')
  expect(game.shown).toEqual(['MainScreen'])
})

test('a donation and a box of food count once, and the two can be looked at alone', async () => {
  const notes = 901
  const had = 40
  const game = await enter('old1', {
    // Fixed amounts in the bag make the sums below exact.
    prepare: ({ player }) => Object.assign(bag(player), { [OZ_ITEM.zxlh]: 2, [notes]: had }),
  })
  await game.open('FriendScreen')
  await game.tap('view_b')
  expect([game.sees('names_t'), game.sees('tab_ui')]).toEqual([false, false])
  await game.tap('own_b', 'tasks_b', '协作捐献', 'TPXZAlert.claim_b', 'PackUseItemView.ok_b', 'TPXZAlert.close_b')
  await game.tap('tab_ui > 投喂', 'box_b', 'PackUseItemView.ok_b')
  const owned = () => [notes, OZ_ITEM.zxlh].map((id) => Tools.get_item_num(id, itemtype.ITEM))
  const seen = () => [owned(), bond().jx_task[0]?.my_finish_num, Object.keys(bond().food_arr).length]
  // One of 40 pages is donated and one of 2 boxes opened, which leaves 39 and 1. The first
  // donation task counts 1 of her own, and the box brings 18 entries of food. The same values must
  // hold after the reload.
  const after = [[had - 1, 1], 1, 18]
  expect(seen()).toEqual(after)
  await game.reload()
  await game.open('FriendScreen')
  await game.tap('tab_ui > 投喂')
  expect(seen()).toEqual(after)
})
