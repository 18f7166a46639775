/*
 * Draws each listed figure twice on one small stage, as its still picture and as a fresh
 * animation, and compares the two images value by value.
 */
import { expect, test } from 'vitest'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import { Picture } from '../pictures/Picture'
import { resources } from '../pictures/resources'
import { openStage } from '../testing'
import { Animation } from './Animation'
import { animations } from './animations'

const WIDTH = 300
const HEIGHT = 460
/** Between the feet of a puppet, on its still picture. */
const FEET = { x: 152, y: 454 }

test.each(['role101', 'role103', 'role104', 'role107', 'role112', 'role123', 'role1151', 'role1157', 'role60001'])(
  '%s at rest looks like its still picture',
  async (name) => {
    const { stage, renderer, step } = await openStage(HEIGHT, 1, WIDTH)
    resources.open(art)
    animations.open(cast)
    const draw = async (node: Picture | Animation) => {
      stage.removeChildren()
      stage.addChild(node)
      step()
      await (node instanceof Picture ? resources.load(`${name}_png`) : animations.load(name))
      const pixels = new Uint8Array(WIDTH * HEIGHT * 4)
      renderer.render(stage.view)
      // Read straight after the render with no await between, since a WebGL drawing buffer need
      // not keep its pixels once the frame has been shown.
      renderer.gl.readPixels(0, 0, WIDTH, HEIGHT, renderer.gl.RGBA, renderer.gl.UNSIGNED_BYTE, pixels)
      return pixels
    }
    const still = await draw(new Picture(`${name}_png`))
    const moving = await draw(Object.assign(new Animation(name), FEET))
    const different = still.filter((value, i) => Math.abs(value - (moving[i] ?? 0)) > 60).length
    // Two empty images would match as well, so some red value of the still must exceed 100.
    expect(still.some((value, i) => i % 4 === 0 && value > 100)).toBe(true)
    // Counts channel values, not pixels: of 300 * 460 * 4 = 552000, at most 551 may be more than
    // 60 apart.
    expect(different / still.length).toBeLessThan(0.001)
  },
)
