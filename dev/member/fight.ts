import type { Game } from './Game'

/** For tests: from the lineup to the end of the battle. */
export async function fight(game: Game, begin = 'JJCQueAlert > 挑战'): Promise<void> {
  await game.tap(begin)
  for (let turn = 0; turn < 900 && !game.sees('FightResult2View.ok_b'); turn++) await game.pass(1000)
  await game.settle(500)
  await game.tap('FightResult2View.ok_b')
  await game.settle(3000)
}
