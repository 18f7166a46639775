/** A member who watches the battle with everything in it, at speed 3. */
import { chance } from '#core/chance'
import { storage } from '#core/storage'
import { fronts } from '#core/tools/fronts'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { census } from '#engine/leaks'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import { cast } from '../../../content/art/motion/cast'
import { records } from '../../battle/specimens'
import { Game } from '../../member/Game'
import { SHARPNESS } from './scenes'

/** Of each battle that is only begun. */
const FRAMES = 4
const game = new Game('m1')

export async function log_in(): Promise<void> {
  await openStage(1280, SHARPNESS)
  animations.open(cast)
  await game.log_in()
  storage.set('play_speed', '3')
}

export async function begin(): Promise<void> {
  await game.open('FightView', await records.arena(game))
  app.draw()
  await painted()
}

export async function frames(count: number, ms = 16): Promise<void> {
  for (let frame = 0; frame < count; frame++) {
    clock.step(ms)
    app.draw()
    await new Promise(requestAnimationFrame)
  }
}

export async function leave(): Promise<void> {
  fronts.fresh_view('exit', 'FightView')
  await game.settle()
  game.page.hush()
  app.draw()
}

/** Each is watched into its first round. All are the same. */
export async function battles(count: number): Promise<void> {
  for (let battle = 0; battle < count; battle++) {
    chance.seed(1)
    await begin()
    for (let frame = 0; frame < FRAMES; frame++) {
      await game.pass(500)
      app.draw()
    }
    await leave()
  }
}

/** How many the graphics chip holds. */
export const textures = (): number => census().Texture ?? 0
