/*
 * Checks `findLeaks` from both sides: views and whole stages that are closed properly must leave
 * nothing, and things forgotten on purpose must be counted by kind.
 */
import { Sprite, Texture } from 'pixi.js'
import { expect, test } from 'vitest'
import { clock } from './clock'
import { Group } from './display/Group'
import { Rect } from './display/Rect'
import { findLeaks } from './leaks'
import { tween } from './motion/tween'
import { openStage, type TestStage } from './testing'

class Painting extends Rect {
  protected override createView(): Sprite {
    const canvas = new OffscreenCanvas(8, 8)
    canvas.getContext('2d')
    // `true` keeps the texture out of Pixi's cache, so each painting has its own.
    return new Sprite(Texture.from({ resource: canvas }, true))
  }
}

function openAndClose({ stage, step }: TestStage, whileOpen: (view: Group) => void): void {
  const view = stage.addChild(new Group())
  const hidden = view.addChild(new Rect())
  view.mask = new Rect()
  view.clip = { x: 0, y: 0, width: 10, height: 10 }
  view.rotation = 10
  step()
  // Hidden only after a step, so that it has been visible for a frame before it goes.
  hidden.visible = false
  whileOpen(view)
  step()
  stage.removeChild(view)
  step()
}

test('a view that goes leaves nothing', async () => {
  const game = await openStage()
  expect(await findLeaks(() => openAndClose(game, () => {}))).toEqual({})
})

test('a stage that goes leaves nothing', async () => {
  const open = async () => {
    const { stage, step } = await openStage()
    Object.assign(stage.addChild(new Rect()), { width: 10, height: 10 })
    step()
  }
  await open()
  expect(await findLeaks(open)).toEqual({})
})

test('what is forgotten is found', async () => {
  const game = await openStage()
  const forgetful = (view: Group) => {
    game.stage.on('resize', () => view)
    clock.every(1000, () => view)
    tween(view, { loop: true }).to({ x: 1 }, 1000)
    const painting = view.addChild(new Painting())
    Object.assign(painting, { width: 8, height: 8 })
  }
  // Three rounds forget one of each kind, hence 3. The views themselves are missing here because
  // `node` counts only what is still below the stage.
  expect(await findLeaks(() => openAndClose(game, forgetful), 3)).toEqual({
    Texture: 3,
    listener: 3,
    timer: 3,
    tween: 3,
  })
})
