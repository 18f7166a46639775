/*
 * Names the arena's states, each as a member, a view to open and a walk of taps that leads there.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const arena = (who: string, ...taps: string[]) =>
  member('PickStarScreen', { who, param: { jingji: 1 }, walk: (game) => game.tap(...taps) })

/** The masked opponent shows herself; then they fight. */
async function fight(game: Game): Promise<void> {
  await game.tap('rival_list.3 > 挑战')
  // Time passes in steps of 1000. The loop gives up after 100 turns, even if no result has
  // appeared.
  for (let turn = 0; turn < 100 && !game.sees('FightResult2View.ok_b'); turn++) await game.pass(1000)
}

/**
 * The log entry to be tapped comes from a battle, so one is fought and its result closed first.
 */
async function seen(game: Game): Promise<void> {
  await fight(game)
  await game.tap('FightResult2View.ok_b')
  await game.settle(2000)
  await game.tap('战报', '分钟前 > tx_ui')
}

export const states: States = {
  season: arena('old1'),
  results: arena('act537_over'),
  fame: arena('act537_off'),
  log: arena('old1', '战报'),
  ranking: arena('old1', '排行'),
  support: arena('old1', '助力'),
  lineup: arena('old1', '布阵'),
  result: member('PickStarScreen', { who: 'old1', param: { jingji: 1 }, walk: fight }),
  opponent: member('PickStarScreen', { who: 'old1', param: { jingji: 1 }, walk: seen }),
  poster: member('PickStarJingJiDLAlert', { who: 'act537_over' }),
}
