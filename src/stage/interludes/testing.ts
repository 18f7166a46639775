import { retrv } from '#core/facade/proxies'
import { OZ_AVG } from '#core/names/stage'
import type { Game } from '#dev/member/Game'

/** Opens a stage's story and reads until its first small scene stands. */
export async function read_to_scene(game: Game, id: number): Promise<void> {
  await game.open('AVGView', { type: OZ_AVG.FB, id })
  await game.pass(2000)
  const lines = retrv('AVGProxy').avg_jqs
  const ahead = lines.findIndex(({ hudong }) => hudong)
  lines.splice(0, ahead)
  for (const _ of [1, 2]) {
    await game.pass(3000)
    await game.touch('tap_r')
  }
}

/** A tap that follows sooner counts as a slip of the finger. */
const APART = 350

/** Taps these parts, and waits so many ms. */
export async function act_out(game: Game, steps: readonly (string | number)[]): Promise<void> {
  for (const step of steps) {
    if (typeof step === 'string') await game.touch(step)
    await game.pass(typeof step === 'string' ? APART : step)
  }
}
