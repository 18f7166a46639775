import { onTestFinished } from 'vitest'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { openStage } from '#engine/testing'
import { art } from '../../content/art/art'
import { cast } from '../../content/art/motion/cast'
import type { GameServer } from '../server/GameServer'
import { type Arrival, Game } from './Game'
import { clear_stage } from './page'

/** For a view test: a member of ../server/accounts at home, on a server of her own. */
export async function enter(
  who = 'm1',
  arrival?: Arrival & { sharpness?: number },
  server?: GameServer,
): Promise<Game> {
  await openStage()
  // The kit is painted once for all tests of the page, at their usual sharpness.
  resources.open(art)
  if (arrival?.sharpness) await openStage(undefined, arrival.sharpness)
  animations.open(cast)
  const game = new Game(who, server)
  onTestFinished(() => {
    clear_stage()
    game.leave()
    game.check()
  })
  await game.log_in(arrival)
  return game
}
