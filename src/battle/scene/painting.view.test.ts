import { expect, onTestFinished, test, vi } from 'vitest'
import { storage } from '#core/storage'
import { records } from '#dev/battle/specimens'
import { enter } from '#dev/member/enter'
import { app } from '#engine/app'
import { resources } from '#engine/pictures/resources'
import { Workshop } from '#engine/pictures/Workshop'
import { painted } from '#engine/testing'
import type { FightView } from './FightView'

// As sharp as on a phone: there the sheets of a battle take more than is kept unasked.
test.each(['story', 'arena', 'stand_ins'] as const)('nothing is painted once the %s battle has begun', async (name) => {
  const game = await enter('m1', { sharpness: 2 })
  storage.set('play_speed', '3')
  await game.open('FightView', await records[name](game))
  app.draw()
  await painted()
  const order = vi.spyOn(Workshop.prototype, 'order')
  onTestFinished(() => order.mockRestore())
  const { performance } = game.part<FightView>('FightView')
  while (performance && !performance.decided) await game.pass(200)
  const keys = order.mock.calls.flatMap(([task]) => ('key' in task ? task.key : []))
  // On a phone the kit is sharp from the start.
  expect(keys.filter((key) => !resources.find(key)?.kit)).toEqual([])
})
