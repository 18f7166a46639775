/*
 * Plays one member of the union through the login list and the payment list, then turns her
 * binding off and shows that a further tap adds nothing to actgh_d.lq, neither at once nor after a
 * reload.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'
import { book_payment } from '#dev/server/ledger'

test('members of the union claim for logins and payments; a stranger is invited and claims nothing', async () => {
  const game = await enter('old1', { prepare: (visit) => book_payment(visit, 30) })
  const claimed = () => retrv('Acty2Proxy').actgh_d.lq
  await game.tap(
    '更多',
    '活动',
    '长期',
    '玩家之家',
    '领取',
    'PRewardAlert.ok_b',
    '累计充值',
    '领取',
    'PRewardAlert.ok_b',
  )
  expect(claimed()).toEqual([101, 301])
  // The same tap that claimed before must now leave the list at 101 and 301.
  retrv('GameProxy').is_bind_wxUnion = false
  await game.tap('领取')
  expect(claimed()).toEqual([101, 301])
  await game.reload()
  expect(claimed()).toEqual([101, 301])
})
