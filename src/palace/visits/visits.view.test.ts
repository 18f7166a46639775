/*
 * Plays the visits screen through its buttons and labels, then compares the proxy's state, the
 * floating messages and the gold spent. The tests that spend gold read it first and compare
 * differences, so the member's starting sum does not matter. Reloading midway shows that what was
 * done outlasts the page.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { owned } from '#dev/server/give'

const TO_VISITS = ['后宫', 'pssbyxd', 'xqin_b']
const GOLD = { type: itemtype.YBAO, id: 0 }
const visits = () => retrv('XqinProxy')

test('she sends consorts, pays one home and then all the others', async () => {
  const game = await enter('m1')
  const gold = owned(game.visit, GOLD)
  await game.tap(...TO_VISITS, 'xz_btn', '苏折柳', 'queding_b', 'pick_b', 'send_b')
  await game.reload()
  await game.tap(...TO_VISITS)
  // the ill one and the resting one stay
  expect(visits().in_xing_qin).toHaveLength(5)
  // Sent without touching the screen, so that the refusal of someone who is already away can be
  // seen.
  Tools.cs_data({ t: OZ_NETS.CS_YXD_SHIQIN, id: Number(retrv('PalaceProxy').get_curr_mn_bymid(201)?.id), type: 0 })
  await game.settle()
  expect(game.page.floats().at(-1)).toBe('该侍君正在省亲')
  await game.tap('go1_btn', 'ok_b', '接回宫中')
  expect([game.text('speaker_t'), gold - owned(game.visit, GOLD)]).toEqual(['苏折柳', 12])
  await game.tap('dialog_t')
  expect(game.shown).toEqual(['XQBYuanScreen', 'PRewardAlert'])
  await game.reload()
  await game.tap(...TO_VISITS, 'return_b')
  expect(game.page.floats().at(-1)).toBe('侍君尚在省亲途中')
  await game.tap('speed_b', 'ok_b')
  // The first trip home cost 12 and the four that were left cost 48 together: 60 in all, or 12 for
  // each of the five.
  expect([visits().in_xing_qin, gold - owned(game.visit, GOLD)]).toEqual([[], 60])
  expect(visits().fz_xq_info.filter(({ cishu }) => cishu === 1)).toHaveLength(5)
})

test('only married children visit, and carriages are bought in their order', async () => {
  const game = await enter('top1')
  const gold = owned(game.visit, GOLD)
  await game.tap(...TO_VISITS, '子女归省', 'xz_btn')
  expect(visits().zinv_info.map(({ hunpei }) => Boolean(hunpei))).toEqual([true, true, true])
  await game.tap('figure_p', 'queding_b', 'send_b')
  expect(visits().in_xing_qin).toHaveLength(1)
  await game.tap('next_b', 'next_b', 'next_b', '十三号车驾', 'ok_b', 'prev_b', '十二号车驾', 'ok_b')
  await game.reload()
  await game.tap(...TO_VISITS, '子女归省')
  // Filtered by how they were opened, so that carriages which she did not buy stay out of the
  // comparison.
  const locked = visits().fz_xq_info.filter(({ suo }) => suo?.by === 'bought')
  expect([locked.map(({ idx }) => idx), gold - owned(game.visit, GOLD)]).toEqual([[13, 14], 100])
})

test('a child who is away shows its rank and what ails it', async () => {
  // The two parts of the status, divided by a bar, are expected on the screen as two states
  // divided by a slash.
  const child = { id: 7, name: '无忧', meili: 50, sex: 1, weifen: 12, status: '4|2' }
  const data = [{ id: 1, biaoji: 1, zinv_id: '7', time: 600, hun_id: 0, zinv_info: child }]
  const answers = { CS_YXD_XQ_FZDATA: { type: 1, data, mache: { 1: 0 } } }
  const game = await enter('top1', { answers })
  await game.tap(...TO_VISITS, '子女归省')
  expect(game.text()).toContain('问茶夫人 【休养 / 休养】')
})
