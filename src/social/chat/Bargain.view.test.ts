/*
 * Tests the offers of children in the deal channel of the chat against a simulated server. One
 * helper lets her offer a child and gives two suitors, who make a gift and post about it in
 * separate steps; the other lets another family make the offer. What a post says and what the
 * server holds can thus differ, and the tests check which of the two counts.
 */
import { expect, test } from 'vitest'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { enter } from '#dev/member/enter'
import { Other } from '#dev/member/Other'
import { purse } from '#dev/server/handlers/purse'
import { household } from '#dev/server/household'
import type { ChatListUI } from './ChatListUI'

/** She offers a child, and reads of its suitors in the chat. */
async function with_suitors() {
  const game = await enter('m1')
  const home = () => household(game.visit.player)
  const child = home().children.find(({ daishu, fenghao }) => fenghao && daishu === '_4')
  await game.open('HeiShiScreen')
  await game.tap('own_ui', 'offer_b', '祝承光', 'queding_b', 'HzLyinLxPop.lhe_b', 'send_b')
  await game.open('ChatScreen')
  await game.tap('交易')
  const terms = { to_id: game.visit.player.user_id, zinv_id: Number(child?.id), pinli: 5 }
  // Makes a gift on the server and returns its id; the purse is filled first so that the suitor
  // can pay.
  const offer = (suitor: Other): unknown => {
    purse(suitor.player)[itemtype.YBAO] = 9999
    return suitor.ask('CS_CHAT_KANJIA', terms).id
  }
  // The id is handed in, so a suitor can post a gift that somebody else has made; hei_id, the
  // child's name and her charm are made up as well.
  const post = async (suitor: Other, kjia_id: unknown): Promise<void> => {
    const other = { ...terms, kjia_id, hei_id: 1, hname: '别家孩子', meili: 999 }
    const info = [suitor.player.name, [1, 0], 1, 60, 1]
    suitor.say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.deal, content: '', info, other })
    await game.settle()
  }
  const suitors = [new Other(game, 'old1'), new Other(game, 'old2')] as const
  // The child is compared by identity with the household's present list, so the answer turns false
  // once she has been removed.
  return { game, suitors, offer, post, is_at_home: () => home().children.includes(child as never) }
}

test('whom she accepts is the one of whom she has read, and not another whose gift that one has posted', async () => {
  const { game, suitors, offer, post, is_at_home } = await with_suitors()
  const [known, unknown] = suitors
  await post(known, offer(unknown))
  // The card has grown since it came: the server has told of the child.
  const { scroller } = game.part<ChatListUI>('list_ui')
  // Less than 1 from the end: the list has followed the growth of its card.
  expect(scroller.endV - scroller.scrollV).toBeLessThan(1)
  for (const answer of ['拒绝', '同意']) await game.tap(`${known.player.name} > ${answer}`, 'AlertView.ok_b')
  // Neither answer took effect: the child is still at home, and the card still offers both
  // buttons.
  expect([is_at_home(), game.text('ChatScreen').includes('同意 拒绝')]).toEqual([true, true])
})

test('of two suitors she refuses the one whom she has answered, and takes the other', async () => {
  const { game, suitors, offer, post, is_at_home } = await with_suitors()
  const [one, other] = suitors
  const gift = offer(one)
  await post(one, gift)
  // The other one names her rival's gift as well.
  for (const id of [offer(other), gift]) await post(other, id)
  // Takes the first two verdicts in the order of the text; a card that is still open counts with
  // its two buttons.
  const outcomes = () =>
    game
      .text('ChatScreen')
      .match(/同意 拒绝|已同意|已拒绝/g)
      ?.slice(0, 2)
  const [first, second] = suitors.map(({ player }) => player.name)
  expect(outcomes()).toEqual(['同意 拒绝', '同意 拒绝'])

  await game.tap(`${second} > 拒绝`)
  // The fault is set after the tap that asks and before the touch that confirms, so it meets the
  // refusal itself.
  game.server.faults.add(OZ_NETS.CS_KANJIA_JUJUE, 'late')
  await game.touch('AlertView.ok_b')
  await game.pass(500)
  await game.tap(`${first} > 同意`)
  // Both have written another name beside her number, and the number of another child.
  expect(game.text()).toContain('祝承光')
  expect(outcomes()).toEqual(['同意 拒绝', '已拒绝'])
  await game.tap('AlertView.ok_b')
  expect([outcomes(), is_at_home()]).toEqual([['已同意', '已拒绝'], false])
  // The accepted suitor has been told, and the refused one has received no notice.
  expect(suitors.map(({ notices }) => notices)).toEqual([['ADDFZ'], []])
  await game.reload()
  await game.open('ChatScreen')
  await game.tap('交易')
  expect(outcomes()).toEqual(['已同意', '已拒绝'])
})

test('she can answer a suitor as soon as she knows for whom the gift is, also when the line was bad', async () => {
  const { game, suitors, offer, post } = await with_suitors()
  const [suitor] = suitors
  await post(suitor, offer(suitor))
  await game.reload()
  game.server.faults.add(OZ_NETS.CS_FZ_INFO, -1, 99)
  await game.open('ChatScreen')
  await game.tap('交易')
  await game.pass(2000)
  // The gift is shown, but no accept button follows it while the child's data cannot be had.
  expect(game.text('ChatScreen')).toMatch(/还价聘礼(?! 同意)/)
  game.server.faults.clear()
  await game.pass(6000)
  await game.tap('世界', '交易', `${suitor.player.name} > 同意`)
  expect(game.text('AlertView')).toContain('祝承光')
})

test('a child that the chat offers for a price can be looked at before she has been in the palace', async () => {
  const game = await enter('m1')
  await game.tap('chat_b', '交易', '500 > 查看')
  expect(game.shown).toContain('HeiShiDsznView')
})

test('of a child on offer the chat shows her name and nothing else until the server has told of her', async () => {
  const game = await enter('m1', { answers: { CS_FZ_INFO: { state: 0 } } })
  await game.tap('chat_b', '交易')
  expect(game.text()).toContain('温明川')
  expect(game.text()).not.toMatch(/魅力|血脉|未习得/)
})

/** Another family has a child on offer, and has posted it. */
async function with_offer(t: 'CS_HS_GUA_ZN' | 'CS_HZ_LIANYIN', terms: Record<string, number>, pinli: string) {
  const game = await enter('m1')
  const seller = new Other(game, 'old1')
  const rival = new Other(game, 'old2')
  // Both can pay the price of 300 used below, so it is not for want of money that she goes
  // without.
  for (const { player } of [rival, game.visit]) purse(player)[itemtype.ZIJIN] = 500
  const child = household(seller.player).children.find(({ fenghao, daishu }) => fenghao && daishu === '_4')
  const zinv_id = Number(child?.id)
  const { hei_id } = seller.ask(t, { zinv_id, id: zinv_id, ...terms })
  // The post names hei_id as text and leaves it out when the server's answer has none; the number
  // returned below is then NaN.
  const other = { zinv_id, pinli, hname: '祝承光', avatar: 1, ...(hei_id ? { hei_id: String(hei_id) } : {}) }
  const info = [seller.player.name, [1, 0], 1, 60, 1]
  seller.say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.deal, content: '', info, other })
  await game.tap('chat_b', '交易')
  return { game, seller, rival, zinv_id, hei_id: Number(hei_id) }
}

test('a child who is sold to somebody else while she looks at her offer is no longer offered to her', async () => {
  const { game, rival, hei_id } = await with_offer('CS_HS_GUA_ZN', { price: 300 }, 'x300')
  await game.tap('300 > 查看', 'HeiShiDsznView.main_b')
  // The rival buys between her tap and her confirmation.
  rival.ask('CS_HS_BUY_ZN', { hei_id })
  await game.tap('AlertView.ok_b')
  // Her purse still holds 500: the price of 300 was not taken.
  expect([game.shown, purse(game.visit.player)[itemtype.ZIJIN]]).toEqual([['ChatScreen'], 500])
  await game.tap('300 > 查看')
  expect(game.page.floats().at(-1)).toBe('该子女已不在宫中')
})

test('whoever asks for the best gift by now leaves nothing to bargain about', async () => {
  const { game, seller, zinv_id } = await with_offer('CS_HZ_LIANYIN', { pinli: 3, to_id: -1, choose: 1 }, '3')
  seller.ask('CS_HZS_LIANYIN_STOP', { id: zinv_id })
  // The post still says 3 while the offer now stands at 5, so the refusal cannot come from the
  // post.
  seller.ask('CS_HZ_LIANYIN', { id: zinv_id, pinli: 5, to_id: -1, choose: 1 })
  await game.tap(`${seller.player.name} > 还价`)
  expect([game.shown, game.page.floats().at(-1)]).toEqual([['ChatScreen'], '已是最高品级，无法还价'])
})
