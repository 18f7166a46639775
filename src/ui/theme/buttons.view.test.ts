import { expect, test } from 'vitest'
import { Button } from '#engine/kit/Button'
import { resources } from '#engine/pictures/resources'
import { openStage } from '#engine/testing'
import type { Label } from '#engine/text/Label'
import { art } from '../../../content/art/art'
import { styled } from './styled'

test('a busy button shows three dots, stays as wide as it was, and has its caption back afterwards', async () => {
  const { stage } = await openStage()
  resources.open(art)
  const button = stage.addChild(Object.assign(styled(new Button(), 'primary'), { label: '闭门修炼三日' }))
  const look = () => [button.width, (button.parts.label_t as Label).text]
  const before = look()
  button.busy = true
  expect([before, look()]).toEqual([
    [240, '闭门修炼三日'],
    [240, '・・・'],
  ])
  button.label = '出关'
  button.busy = false
  expect(look()).toEqual([200, '出关'])
})
