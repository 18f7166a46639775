/*
 * Opens each state of each states file several times and checks that nothing stays behind once it
 * is closed. The files are found by their name, so a new one is tested without being entered here.
 * One stage serves all tests and is set up before the first.
 */
import { beforeAll, expect, test } from 'vitest'
import { chance } from '#core/chance'
import { renew_layers } from '#core/views/layers'
import { ViewTool } from '#core/views/ViewTool'
import { findLeaks } from '#engine/leaks'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import type { States } from '#engine/skin/States'
import { openStage, painted, type TestStage } from '#engine/testing'
import { art } from '../content/art/art'
import { cast } from '../content/art/motion/cast'
import { begin, ready } from '../dev/gallery/game'

const HEIGHT = 1280
const ROUNDS = 3
const files = import.meta.glob<{ states: States }>('./**/*.states.ts')

let game: TestStage

beforeAll(async () => {
  game = await openStage(HEIGHT)
  resources.open(art)
  animations.open(cast)
  await ready
})

/** Shows the view long enough for its pictures to arrive and its opening movements to end. */
const open_and_close = (make: States[string]) => async () => {
  // New layers and a fixed seed let each round start alike, so that a difference between rounds
  // comes from the view.
  renew_layers()
  chance.seed(1)
  game.stage.addChild(await make())
  game.step(500)
  await painted()
  game.step(500)
  game.stage.removeChildren()
  game.step(100)
}

test.each(Object.entries(files))('%s leaves nothing behind in any state', { timeout: 60_000 }, async (_path, load) => {
  for (const [name, make] of Object.entries((await load()).states)) {
    begin(HEIGHT)
    const leaks = await findLeaks(open_and_close(make), ROUNDS)
    // leaks is spread into the result, so any entry in it fails the test just as a stray view
    // does; the name tells which state it was.
    expect({ ...leaks, strays: ViewTool.strays().map((view) => view.name) }, name).toEqual({ strays: [] })
  }
})
