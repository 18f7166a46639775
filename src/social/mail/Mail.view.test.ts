/*
 * Plays the mailbox from reading to clearing, then the cases where a claim is doubled or its
 * answer lost, and last how the rows show the different kinds of mail. The first two go through
 * the development server and check what she owns; the last puts its own mails into the proxy.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { MailRender } from './MailRender'
import type { MailView } from './MailView'

test('she reads, deletes, claims one, claims all and clears', async () => {
  const game = await enter()
  const front = () => game.shown.at(-1)
  await game.tap('邮件', '起居注迟交说明')
  expect(game.text()).toContain('上月过得太快')
  await game.tap('删除')
  expect([front(), game.sees('起居注迟交说明')]).toEqual(['MailView', false])
  // Closing a mail leads back to the box, so the same one can be opened again and claimed.
  await game.tap('恭迎陛下', 'close_b', '恭迎陛下', 'claim_b')
  // Neither the mail nor the box may be left beneath the reward.
  expect(game.shown).toEqual(['MainScreen', 'PRewardAlert'])
  await game.settle(2000)
  await game.tap('PRewardAlert.ok_b')
  expect([front(), game.sees('恭迎陛下')]).toEqual(['MailView', false])
  await game.tap('一键领取')
  await game.settle(2000)
  await game.tap('PRewardAlert.ok_b', '柳津渡进贡')
  // A claimed mail can still be read, but offers no second claim.
  expect([game.sees('附件已领取'), game.sees('claim_b')]).toEqual([true, false])
  await game.tap('close_b', '删除已读')
  expect(game.text('MailView')).toContain('暂无邮件')
  await game.reload()
  const owned = [itemtype.YBAO, itemtype.YINBI].map((type) => Tools.get_item_num(0, type))
  // The sums after a reload come from the server, and the red dot must be out.
  expect([owned, retrv('DataProxy').get_tishi('mail') === 1]).toEqual([[12_910, 3_730_000], false])
})

test('a claim whose answer is lost, and a double tap, give once and leave her free', async () => {
  const game = await enter()
  const gold = () => Tools.get_item_num(0, itemtype.YBAO)
  const had = gold()
  await game.tap('邮件', '恭迎陛下')
  // Two touches in a row, the second before the first has been waited for.
  await game.touch('claim_b')
  await game.touch('claim_b')
  await game.settle(2000)
  await game.tap('PRewardAlert.ok_b', '柳津渡进贡')
  // 50 once, not 100, and no toast complains about the second touch.
  expect([gold(), game.page.floats()]).toEqual([had + 50, []])
  // The server no longer answers the claim, yet the reward must appear and the box come back. The
  // silver ends at the same sum as in the story above, so it was given once.
  game.server.faults.add(OZ_NETS.CS_MAIL_REWARD, 'silent')
  await game.tap('claim_b')
  await game.settle(2000)
  await game.tap('PRewardAlert.ok_b')
  expect([game.shown.at(-1), Tools.get_item_num(0, itemtype.YINBI)]).toEqual(['MailView', 3_730_000])
})

test('a finished mail is left out, and the others show their kind until they are read', async () => {
  const game = await enter()
  const mails = [
    { state: 2 },
    { bind: 1 },
    { bind: 1, state: 1 },
    { type: 3, state: 1 },
    { type: 3 },
    { type: 101, kind: 7 },
  ]
  // Every mail gets an unread letter's defaults, and its own fields override them.
  retrv('MailProxy').mails = mails.map((mail, id) => ({ id, content: `m${id}`, type: 2, state: 0, ...mail }))
  await game.open('MailView')
  // The mail in state 2 has no row, so row 0 is the second of the six.
  const rows = [0, 1, 2, 3].map((at) => game.part<MailView>('MailView').paged.list.element(at) as MailRender)
  expect(rows.map(({ icon_p, gift_t }) => [icon_p.source, gift_t.visible])).toEqual([
    ['mailzh_png', false],
    ['ydu_png', false],
    ['ydu_png', false],
    ['wztbiao_png', true],
  ])
  // Swallows the one call that would open the community view, so that it can be checked and the
  // box stays in front.
  const opened = vi.spyOn(Tools, 'pop_view').mockImplementationOnce(() => {})
  onTestFinished(() => opened.mockRestore())
  await game.tap('m5')
  expect([opened.mock.calls, game.shown.at(-1)]).toEqual([[['ActyBDSheQuView', 7]], 'MailView'])
})
