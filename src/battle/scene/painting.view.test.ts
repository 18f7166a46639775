import { expect, onTestFinished, test, vi } from 'vitest'
import { storage } from '#core/storage'
import { records } from '#dev/battle/specimens'
import { enter } from '#dev/member/enter'
import { app } from '#engine/app'
import { Workshop } from '#engine/pictures/Workshop'
import { painted } from '#engine/testing'
import type { FightView } from './FightView'

test.each(['story', 'arena'] as const)('nothing is painted once the %s battle has begun', async (name) => {
  const game = await enter('m1')
  storage.set('play_speed', '3')
  await game.open('FightView', await records[name](game))
  app.draw()
  await painted()
  const order = vi.spyOn(Workshop.prototype, 'order')
  onTestFinished(() => order.mockRestore())
  const { performance } = game.part<FightView>('FightView')
  while (performance && !performance.decided) await game.pass(200)
  expect(order.mock.calls.map(([task]) => JSON.stringify(task))).toEqual([])
})
