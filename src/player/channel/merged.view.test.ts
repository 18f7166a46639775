/*
 * Checks that the gift for a merge is gone after it is claimed and the game reloaded, while its
 * explanation can still be opened from the menu.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'

test('on a merged server a gift greets her once, and what has changed stays to be read', async () => {
  const game = await enter('gift1', { greeted: true })
  await game.tap('HeFuAwardAlert.lq_b')
  await game.reload()
  expect(retrv('GameProxy').coop_award).toBeFalsy()
  await game.tap('更多', '合服')
  expect(game.text('HeFuShuoMingAlert')).toContain('几座宫城合为一座')
})
