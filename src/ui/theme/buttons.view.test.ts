/*
 * Checks on a real stage, with the game's pictures opened, that the busy and the greyed state of a
 * button can be entered and left without losing its caption, width or face.
 */
import { expect, test } from 'vitest'
import { Button } from '#engine/kit/Button'
import type { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { openStage, tap } from '#engine/testing'
import type { Label } from '#engine/text/Label'
import { art } from '../../../content/art/art'
import { oz_grayfy } from '../buttons/grey'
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
  // A caption set while the button is busy waits: the dots give way to the new one, and the width
  // follows it from 240 to 200.
  button.label = '出关'
  button.busy = false
  expect(look()).toEqual([200, '出关'])
})

test('a greyed button has the face of a switched off one, also after being busy, and still takes taps', async () => {
  const { stage } = await openStage()
  resources.open(art)
  const button = stage.addChild(styled(new Button(), 'primary'))
  const face = () => (button.parts.face_p as Picture).source
  let taps = 0
  button.on('touchTap', () => taps++)
  oz_grayfy(button)
  // Going busy and back must not bring the primary face back while the button is greyed.
  button.busy = true
  button.busy = false
  tap(40, 40)
  expect([face(), button.paint, taps]).toEqual(['button-disabled_png', 0, 1])
  // With true the greying is undone.
  oz_grayfy(button, true)
  expect(face()).toBe('button-primary_png')
})
