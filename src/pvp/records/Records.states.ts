import { fight } from '#dev/member/fight'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/** After a battle of her own, with whatever lies behind the log. */
const after = (scene: 'JJCNewMainScreen' | 'NHJJCMainScreen', ...taps: string[]) =>
  member(scene, {
    who: 'old1',
    async walk(game) {
      await game.tap('挑战')
      // With one team of three she is asked first.
      if (scene === 'NHJJCMainScreen') {
        await game.tap('JJCQueAlert > 挑战')
        await fight(game, 'AlertView.ok_b')
      } else await fight(game)
      await game.tap('战报', ...taps)
    },
  })

export const states: States = {
  log: after('JJCNewMainScreen'),
  detail: after('JJCNewMainScreen', 'JJCLogAlert.fun_b'),
  growth: after('JJCNewMainScreen', 'JJCLogAlert.fun_b', 'next_b'),
  teams: after('NHJJCMainScreen', 'JJCLogAlert.fun_b'),
}
