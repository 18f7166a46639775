/*
 * Plays through the palace's log from the list to what its buttons bring about. The tests tap the
 * rows of `ShiJianScreen`, then check the proxy's list, the floating texts and the screen that is
 * reached. Some change the household on the server or replace its replies, to reach cases that
 * ordinary play does not offer at once. One test leaves the screen aside and checks the sentences
 * that `read_event()` writes.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { household } from '#dev/server/household'
import { LETTER } from '#dev/server/palace_log'
import { type PalaceEvent, REDEMPTION, read_event } from '../state/event_lines'

test('she refuses one proposal, accepts the other, and follows an event to its consort', async () => {
  const game = await enter('m1')
  await game.open('ShiJianScreen')
  // Turning forward and back first makes sure that the buttons still belong to the right rows
  // after paging. Each answer needs its own `ok_b`, because `decide()` asks before it sends.
  await game.tap('next_b', 'prev_b', '拒绝', 'ok_b', '同意', 'ok_b')
  expect(game.page.floats().slice(-2)).toEqual(['已婉拒对方的请求', '交易成功，喜结良缘'])
  await game.reload()
  await game.open('ShiJianScreen')
  expect([
    retrv('PalaceProxy').sj_total_num,
    retrv('PalaceProxy').hzs_list1.filter(({ fenghao }) => fenghao).length,
  ]).toEqual([8, 1])
  await game.tap('next_b', '前往')
  expect(game.shown).toEqual(['YXDQueen'])
})

test('a proposal waits while the child is busy, and she is told with what', async () => {
  const game = await enter('m1')
  await game.open('ShiJianScreen')
  // Set only on the client, which is enough: `decide()` looks at its own record of the child
  // before anything is sent.
  for (const child of retrv('PalaceProxy').hzs_list1) child.hy_state = 1
  await game.tap('同意')
  // The message comes in place of the question, and she stays on the log.
  expect([game.page.floats().at(-1), game.shown]).toEqual(['正在风口驻守，无法进行此操作', ['ShiJianScreen']])
})

test('a letter leads to the child who wrote it, also to one who has married', async () => {
  const game = await enter('m1')
  await game.open('ShiJianScreen')
  // The letter is on the second page, so `sjian_info` holds it only after this step.
  await game.tap('next_b')
  const letter = retrv('PalaceProxy').sjian_info.find(({ msg_id }) => Number(msg_id) === LETTER)
  await game.tap(`${letter?.name} > 前往`)
  expect([game.shown, game.sees(`${letter?.name}`)]).toEqual([['HzHudongScreen'], true])
  await game.tap('back_ui.back_b')
  // Coming back lands on page 2 again: `way_back()` has handed the page over.
  expect([game.shown, game.sees(`${letter?.name}`), game.sees('2/')]).toEqual([['ShiJianScreen'], true, true])
})

test('a proposal for a child who has left since goes when it is accepted', async () => {
  const game = await enter('m1')
  await game.open('ShiJianScreen')
  const home = household(game.visit.player)
  const { id } = retrv('PalaceProxy').sjian_info.find(({ msg_id }) => Number(msg_id) === 3) ?? {}
  // The child is taken out on both sides, server and client, as if she had left before the
  // proposal was answered.
  home.children = home.children.filter((child) => child.id !== String(id))
  retrv('PalaceProxy').remove_hz_by_id(Number(id))
  const total = retrv('PalaceProxy').sj_total_num
  await game.tap('同意', 'ok_b')
  // There is nobody left to marry, but the event must not stay in the log: the total falls by one.
  expect(retrv('PalaceProxy').sj_total_num).toBe(total - 1)
})

test('a child of another palace who is proposed to her joins hers', async () => {
  // The child belongs to the other family, so `get_hz1_by_id()` should find no record of her here
  // and nothing counts as busy.
  const proposal = { id: 88001, a_id: 11, msg_id: 3, name: '沈清', to_id: 9003, to_name: '沈眉', pinli: 3 }
  const game = await enter('m1', { answers: { CS_SHIJIAN_NEW: { list: [proposal], total: 1 } } })
  await game.open('ShiJianScreen')
  // From here on the replies are those after the deal: the log is empty and the palace lists her
  // as consort 70. They have to be in place before the tap.
  game.server.by_hand({
    CS_SHIJIAN_NEW: { list: [], total: 0 },
    CS_SHIJIAN_LY_DEAL: { state: 1 },
    CS_YXD_DATA: { palace_id: 0, state: 1, feizi: [{ id: 70, mid: 89001, name: '沈清' }] },
  })
  await game.tap('同意', 'ok_b')
  expect(game.page.floats().at(-1)).toBe('交易成功，喜结良缘')
  expect(retrv('PalaceProxy').get_curr_mn(70)?.name).toBe('沈清')
})

test('what happens in her palace is told, and a child with a title is asked for', async () => {
  const game = await enter('m1')
  const log = () => retrv('PalaceProxy').sjian_info.map(({ name, msg_id }) => [name, Number(msg_id)])
  await game.tap('更多', '事件')
  const before = retrv('PalaceProxy').sj_total_num
  // Having looked at the log puts out its red dot, which gives the later 1 its meaning.
  expect(Tools.get_tishi('shijian')).toBe(0)
  await game.tap('back_ui.back_b', '后宫', 'pssbhzs', 'yjcm_b', 'yjcf_b', 'AlertView.ok_b')
  await game.open('MainScreen')
  expect(Tools.get_tishi('shijian')).toBe(1)
  await game.reload()
  await game.tap('更多', '事件')
  // Naming the child and sending her to school add one event each. Both stand at the head of the
  // list, the newer first.
  expect(retrv('PalaceProxy').sj_total_num).toBe(before + 2)
  expect(log().slice(0, 2)).toEqual([
    ['祝初晴', 3],
    [expect.stringContaining('祝'), 216],
  ])
  expect(game.text()).toMatch(/祝初晴.*今日开蒙读书/s)
})

test('events read their parameters by message; names stay plain, and a broken one says nothing', async () => {
  await (await enter('m1')).open('ShiJianScreen')
  // Each case pairs raw parameters with the sentence expected. Message 201 comes with five parts
  // or, for somebody of another district, six: the district is then put in front, and silver 50
  // and loss 3 read the same in both. Braces in a name are printed as they are, and JSON that
  // breaks off gives undefined instead of an error.
  const cases: [Omit<PalaceEvent, 'a_id' | 'id'>, string | undefined][] = [
    [{ msg_id: 201, str: '7,晚晴,1,50,3' }, '晚晴闯入宫门，带走银两50，宫防减损3。'],
    [{ msg_id: 201, str: '二区,7,晚晴,1,50,3' }, '来自二区的晚晴闯入宫门，带走银两50，宫防减损3。'],
    [{ msg_id: 203, str: ',7,{1甲1},乙,0,0' }, '{1甲1}闯入凤鸣宫，请走了乙。'],
    [{ msg_id: 208, str: '乙,2,1' }, '乙家中添了第二位小皇子。'],
    [{ msg_id: 209, str: '乙,1,1,甲,7' }, '乙在甲的宫中晋为同晖夫人。'],
    [{ msg_id: 7, fromData: '{"name":', childData: '{}' }, undefined],
  ]
  // The pieces of a line are joined, so that only its wording is compared and not its colours.
  const told = cases.map(([event]) =>
    read_event({ a_id: 1, id: 1, ...event })
      ?.line.map(({ text }) => text)
      .join(''),
  )
  expect(told).toEqual(cases.map(([, line]) => line))
})

test('a family asks for its child, who goes home when she agrees', async () => {
  const game = await enter('top1')
  await game.open('ShiJianScreen')
  const palace = retrv('PalaceProxy')
  const asked = palace.sjian_info.find(({ msg_id }) => Number(msg_id) === REDEMPTION)
  // The child is checked to be here first, or her absence at the end would prove nothing.
  expect(palace.get_hz1_by_id(asked?.id ?? 0)).toBeDefined()
  await game.tap('回家团聚 > 同意', 'AlertView.ok_b')
  expect([palace.get_hz1_by_id(asked?.id ?? 0), game.sees('回家团聚')]).toEqual([undefined, false])
})
