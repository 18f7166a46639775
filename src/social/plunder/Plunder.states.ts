import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give, item } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const things = (visit: Visit): void =>
  void give(
    visit,
    [2014, 2015, 2016, 2017, 1117].flatMap((id) => item(id, 9)),
  )
const plunder = (who: string, ...taps: string[]) =>
  member('JingChengScreen', { who, prepare: things, walk: (game) => game.tap('掠夺', ...taps) })

export const states: States = {
  own: plunder('old1'),
  closed: plunder('m1'),
  targets: plunder('old1', '寻找目标'),
  enemies: plunder('old1', '寻找目标', '仇人'),
  records: plunder('old1', '寻找目标', '战报'),
  wanted: plunder('old1', '寻找目标', 'tab_ui > 悬赏'),
  target: plunder('old1', '寻找目标', 'first_b'),
  children: plunder('old1', '寻找目标', 'first_b', 'zn_b'),
  captives: plunder('old1', '俘虏宫'),
  captive: plunder('old1', '俘虏宫', 'QFGongRender'),
}
