import { chance } from '#core/chance'
import { renew_layers } from '#core/views/layers'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import type { Staged, States } from '#engine/skin/States'
import { openStage, painted, type TestStage } from '#engine/testing'
import { art } from '../../content/art/art'
import { cast } from '../../content/art/motion/cast'
import { stand } from './column'
import { begin, ready } from './game'

const HEIGHT = 1280

/** Long enough for pictures to arrive and opening movements to end. */
async function rest(game: TestStage): Promise<void> {
  game.step(500)
  await painted()
  game.step(500)
}

/** Shows a state on a new stage, to be closed and opened again as often as one likes. */
export async function stage_state(state: States[string]): Promise<Staged> {
  const game = await openStage(HEIGHT)
  resources.open(art)
  animations.open(cast)
  await ready
  if (typeof state === 'object') {
    const staged = await state.begin()
    await rest(game)
    return staged
  }
  begin(HEIGHT)
  const staged: Staged = {
    own: (look) => look(),
    async open() {
      renew_layers()
      chance.seed(1)
      stand(await state(), game.stage)
      await rest(game)
    },
    async close() {
      game.stage.removeChildren()
      game.step(100)
    },
    end() {},
  }
  await staged.open()
  return staged
}
