import { expect, test } from 'vitest'
import { openStage } from '../testing'
import { Label } from './Label'

test('draws', async () => {
  const { stage, step, pixel } = await openStage(200, 1)
  const label = stage.addChild(new Label())
  Object.assign(label, { text: '国国国', size: 40, x: 10, y: 10 })
  expect(label.textWidth).toBe(120)
  step()
  let sum = 0
  for (let x = 10; x < 130; x++) sum += pixel(x, 35)[0]
  expect(sum).toBeGreaterThan(1000)
})
