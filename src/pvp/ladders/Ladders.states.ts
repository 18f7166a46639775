import { retrv } from '#core/facade/proxies'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/** The list of servers can be left after a while. */
const ZONE = 3500

const arena = (who: string, ...taps: string[]) => member('JJCNewMainScreen', { who, walk: (game) => game.tap(...taps) })

/** Between servers plays whoever has a place on the ladder of her own. */
const contest = (...taps: string[]) =>
  member('JJCNewMainScreen', {
    who: 'act515',
    async walk(game) {
      retrv('JingJiProxy').classic.take({ rank: 40 })
      await game.tap('跨服竞技')
      await game.settle(ZONE)
      await game.tap('知道了', ...taps)
    },
  })

export const states: States = {
  doors: member('JJCEnter', { who: 'old1' }),
  classic: member('JJCNewMainScreen', { who: 'old1' }),
  leaders: arena('old1', '第2名'),
  empress: member('NHJJCMainScreen', { who: 'old1' }),
  lineup: arena('old1', '挑战'),
  achievements: arena('old1', '成就'),
  rewards: arena('old1', '奖励'),
  ranking: arena('old1', '排行'),
  contest: contest(),
  hall: contest('名人堂'),
  words: arena('old1', 'words_b'),
}
