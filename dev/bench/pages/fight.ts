/** A member who watches the battle with everything in it, at speed 3. */
import { storage } from '#core/storage'
import { fronts } from '#core/tools/fronts'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { findLeaks } from '#engine/leaks'
import { animations } from '#engine/motion/animations'
import { openStage, painted } from '#engine/testing'
import { cast } from '../../../content/art/motion/cast'
import { records } from '../../battle/specimens'
import { Game } from '../../member/Game'
import { SHARPNESS } from './scenes'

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

/** Textures that so many battles leave behind. Each is watched into its first round. */
export async function battles(count: number): Promise<number> {
  const left = await findLeaks(async () => {
    await begin()
    await frames(4, 500)
    await leave()
  }, count)
  return left.Texture ?? 0
}
