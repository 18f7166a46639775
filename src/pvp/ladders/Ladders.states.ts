import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const arena = (who: string, ...taps: string[]) => member('JJCNewMainScreen', { who, walk: (game) => game.tap(...taps) })

export const states: States = {
  doors: member('JJCEnter', { who: 'old1' }),
  classic: member('JJCNewMainScreen', { who: 'old1' }),
  empress: member('NHJJCMainScreen', { who: 'old1' }),
  lineup: arena('old1', '挑战'),
  achievements: arena('old1', '成就'),
  rewards: arena('old1', '奖励'),
  ranking: arena('old1', '排行'),
  words: arena('old1', 'words_b'),
}
