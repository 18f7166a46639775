/*
 * Names the states in which the tower's views can be looked at, each as a member and the taps that
 * lead there. Apart from squad, which stops at the choice of the heroes, they go through climbing
 * and so start from the list of floors.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/** The squad is chosen; then these taps. */
const climbing = (who: string, ...taps: string[]) =>
  member('PickStarScreen', {
    who,
    async walk(game: Game) {
      // The preselected squad is not full, so confirming asks first, and ok_b answers; after that
      // the window needs time to play its ending.
      await game.tap('PickStarHeroSelect.quere_b', 'AlertView.ok_b')
      await game.settle(6000)
      await game.tap(...taps)
    },
  })

export const states: States = {
  squad: member('PickStarScreen', { who: 'old1' }),
  floors: climbing('old1'),
  floor: climbing('old1', '挑战'),
  supplies: climbing('old1', '挑战', 'buji_b', 'supply_list.0', 'supply_list.2'),
  supply: climbing('old1', '挑战', 'buji_b', 'supply_list.0', 'supply_list.2', 'use_b'),
  sweep: climbing('old1', 'saodang_b'),
  swept: climbing('old1', 'saodang_b', 'sdang10_b', 'skip_t'),
  achievements: climbing('old1', '成就'),
  ranking: climbing('old1', '排行'),
  prizes: climbing('old1', '排行', '排行 > 奖励'),
  map: climbing('top1', '星图'),
  practice: climbing('top1', '星图', '星图炼星'),
  secrets: climbing('top1', '星图', 'xj_b'),
  talents: climbing('top1', '天赋'),
  trial: climbing('top1', '试炼'),
  trial_lineup: climbing('top1', '试炼', '摘星楼第1000层', 'tzhan_b'),
  lineup: climbing('old1', '挑战', 'bar.list.0'),
  raised: climbing('top1', '星图', 'one_b'),
  keeper: climbing('top1', '守楼人'),
}
