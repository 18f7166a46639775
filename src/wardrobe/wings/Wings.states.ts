/*
 * Names the states in which the wing views are drawn, all for the same player `old1`. Those of the
 * screen are reached by tapping labels in the order given, the others open a view directly with
 * its parameters.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const screen = (...taps: string[]) => member('SpaceWingScreen', { who: 'old1', walk: (game) => game.tap(...taps) })
/**
 * Without `old`, as in `won`, the parameter is left out altogether.
 */
const grown = (type: 'space_wing' | 'team_wing' | 'zdshengyu', change: { old?: number; new: number }) =>
  member('SpaceWingRes', { who: 'old1', param: { type, ...change } })

export const states: States = {
  wing: screen(),
  effects: screen('效果'),
  pair_locked: screen('同心羽翼'),
  feathers: screen('圣羽'),
  grades: screen('圣羽', '升阶'),
  pair_feathers: screen('同心圣羽'),
  looks: member('SpaceWingYLAlert', { who: 'old1', param: { kind: 0 } }),
  swap: member('NSFDHuanView', { who: 'old1', param: { shengyu_exchange: 1 } }),
  won: grown('team_wing', { new: 1 }),
  grown: grown('space_wing', { old: 10, new: 11 }),
  promoted: grown('zdshengyu', { old: 5, new: 6 }),
}
