import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { renew_layers } from '#core/views/layers'
import { ViewTool } from '#core/views/ViewTool'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { type Census, findLeaks } from '#engine/leaks'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import type { Staging, StatesFile } from '#engine/skin/States'
import { openStage, painted, type TestStage } from '#engine/testing'
import { art } from '../../content/art/art'
import { cast } from '../../content/art/motion/cast'
import { stand } from './column'
import { flaws } from './flaws'
import { begin, ready } from './game'

const HEIGHT = 1280
const ROUNDS = 3

/** Each opens and closes what the state shows, calls `look` while it is there, and tells what is left behind. */
async function try_alone(
  make: () => DisplayNode | Promise<DisplayNode>,
  game: TestStage,
  look: () => void,
): Promise<Census> {
  begin(HEIGHT)
  return findLeaks(async () => {
    renew_layers()
    chance.seed(1)
    stand(await make(), game.stage)
    await rest(game)
    look()
    game.stage.removeChildren()
    game.step(100)
  }, ROUNDS)
}

async function try_in_game(staging: Staging, game: TestStage, look: () => void): Promise<Census> {
  const staged = await staging.begin()
  try {
    await rest(game)
    staged.own(look)
    return await findLeaks(staged.again, ROUNDS)
  } finally {
    staged.end()
  }
}

/** Long enough for pictures to arrive and opening movements to end. */
async function rest(game: TestStage): Promise<void> {
  game.step(500)
  await painted()
  game.step(500)
}

/** A test for each state of the file: it is drawn without a flaw, and leaves nothing behind. */
export function sweep({ states, intended }: StatesFile): void {
  test.each(Object.entries(states))('%s', async (_name, state) => {
    const game = await openStage(HEIGHT)
    resources.open(art)
    animations.open(cast)
    await ready
    let found: string[] | undefined
    const look = () => {
      found ??= flaws(app.stage, intended)
    }
    const leaks = await (typeof state === 'function' ? try_alone(state, game, look) : try_in_game(state, game, look))
    expect(found, 'flaws').toEqual([])
    expect({ ...leaks, strays: ViewTool.strays().map((view) => view.name) }, 'left behind').toEqual({ strays: [] })
  })
}
