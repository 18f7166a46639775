/*
 * Lists the states in which the garden's screens can be shown, each as a starting screen with an
 * optional player, prepared data and taps that lead further.
 */
import { member } from '#dev/member/member'
import { resting } from '#dev/palace/gardens'
import type { States } from '#engine/skin/States'

/**
 * `resting` fills the garden, so states that tap a guest or collect need it. The star tab appears
 * both for the default player and for `top1`.
 */
export const states: States = {
  empty: member('GYuanScreen'),
  garden: member('GYuanScreen', { prepare: resting }),
  seating: member('GYuanScreen', { walk: (game) => game.tap('move_b', 'cards.paged.list.0', 'cards.paged.list.1') }),
  member: member('GYuanScreen', { prepare: resting, walk: (game) => game.tap('cards.paged.list.0') }),
  wine: member('GYuanScreen', { prepare: resting, walk: (game) => game.tap('cards.paged.list.0', 'wine_b') }),
  thanks: member('GYuanScreen', { prepare: resting, walk: (game) => game.tap('collect_b') }),
  banquet: member('HJJYScreen'),
  banquet_top: member('HJJYScreen', { who: 'top1' }),
  stars_closed: member('HJJYScreen', { walk: (game) => game.tap('星级') }),
  stars: member('HJJYScreen', { who: 'top1', walk: (game) => game.tap('星级') }),
  effects: member('HJJYScreen', { who: 'top1', walk: (game) => game.tap('星级', 'effects_b') }),
}
