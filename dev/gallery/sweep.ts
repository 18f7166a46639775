import { beforeAll, expect, test } from 'vitest'
import { chance } from '#core/chance'
import { renew_layers } from '#core/views/layers'
import { ViewTool } from '#core/views/ViewTool'
import { findLeaks } from '#engine/leaks'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import type { StatesFile } from '#engine/skin/States'
import { openStage, painted, type TestStage } from '#engine/testing'
import { art } from '../../content/art/art'
import { cast } from '../../content/art/motion/cast'
import { stand } from './column'
import { flaws } from './flaws'
import { begin, ready } from './game'

const HEIGHT = 1280
const ROUNDS = 3

/** A test for each state of the file: it is drawn without a flaw, and leaves nothing behind. */
export function sweep({ states, intended }: StatesFile): void {
  let game: TestStage

  beforeAll(async () => {
    game = await openStage(HEIGHT)
    resources.open(art)
    animations.open(cast)
    await ready
  })

  test.each(Object.entries(states))('%s', { timeout: 60_000 }, async (_name, make) => {
    begin(HEIGHT)
    let found: string[] | undefined
    const leaks = await findLeaks(async () => {
      renew_layers()
      chance.seed(1)
      stand(await make(), game.stage)
      // Long enough for its pictures to arrive and its opening movements to end.
      game.step(500)
      await painted()
      game.step(500)
      found ??= flaws(game.stage, intended)
      game.stage.removeChildren()
      game.step(100)
    }, ROUNDS)
    expect(found, 'flaws').toEqual([])
    expect({ ...leaks, strays: ViewTool.strays().map((view) => view.name) }, 'left behind').toEqual({ strays: [] })
  })
}
