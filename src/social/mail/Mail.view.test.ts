import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'

test('she reads, deletes, claims one, claims all and clears', { timeout: 90_000 }, async () => {
  const game = await enter()
  const front = () => game.shown.at(-1)
  await game.tap('邮件', '起居注迟交说明')
  expect(game.text()).toContain('上月过得太快')
  await game.tap('删除')
  expect([front(), game.sees('起居注迟交说明')]).toEqual(['MailView', false])
  await game.tap('恭迎陛下', 'close_b', '恭迎陛下', 'claim_b')
  expect(game.shown).toEqual(['MainScreen', 'PRewardAlert'])
  await game.settle(2000)
  await game.tap('PRewardAlert.ok_b')
  expect([front(), game.sees('恭迎陛下')]).toEqual(['MailView', false])
  await game.tap('全部领取')
  await game.settle(2000)
  await game.tap('PRewardAlert.ok_b', '柳津渡进贡')
  expect([game.sees('附件已领取'), game.sees('claim_b')]).toEqual([true, false])
  await game.tap('close_b', '全部删除')
  expect(game.text('MailView')).toContain('暂无邮件')
  await game.reload()
  const owned = [itemtype.YBAO, itemtype.YINBI].map((type) => Tools.get_item_num(0, type))
  expect([owned, retrv('DataProxy').get_tishi('mail') === 1]).toEqual([[12_910, 3_730_000], false])
})
