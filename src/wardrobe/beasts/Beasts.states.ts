/*
 * Lists the states in which the beast screen, the result alert and the SpaceWingRes view can be
 * opened as member 'old1', the screen states being reached by tapping the given labels in order.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const screen = (...taps: string[]) => member('SpaceBeastScreen', { who: 'old1', walk: (game) => game.tap(...taps) })
const LOCKED = '驮月亮的龟'

export const states: States = {
  level: screen(),
  advance: screen('进阶'),
  star: screen('升星'),
  talent: screen('天赋'),
  effects: screen('效果'),
  locked: screen(LOCKED),
  bonds: screen(LOCKED, '环灵'),
  hero: screen('幻灵英雄'),
  star_up: member('SpaceBeastSXAlert', { who: 'old1', param: { id: 1, type: 'spacebeastsx' } }),
  grown: member('SpaceWingRes', { who: 'old1', param: { type: 'beast', id: 1, old: 9, new: 11 } }),
}
