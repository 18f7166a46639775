import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const arena = (who: string, ...taps: string[]) =>
  member('PickStarScreen', { who, param: { jingji: 1 }, walk: (game) => game.tap(...taps) })

export const states: States = {
  season: arena('old1'),
  results: arena('act537_over'),
  fame: arena('act537_off'),
  log: arena('old1', '战报'),
  ranking: arena('old1', '排行'),
  support: arena('old1', '助力'),
  lineup: arena('old1', '布阵'),
  poster: member('PickStarJingJiDLAlert', { who: 'act537_over' }),
}
