/*
 * Names the states in which the maps of the task view and the windows behind them can be shown.
 * All but one go through the same helper, which gives her scraps, skips what lies over the view
 * and then taps in the given order.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const maps = (...taps: string[]) =>
  member('TaskView', {
    who: 'old1',
    param: { type: 1 },
    // Five scraps of 3119 go into a map, so 60 are enough for twelve.
    prepare: (visit) => give(visit, [item(3119, 60), item(3457, 10)]),
    walk: async (game) => {
      // Three tries at most, so a view that does not give way cannot hold up the walk for ever.
      for (let left = 3; left && game.shown.at(-1) !== 'TaskView'; left--) await game.tap('跳过')
      if (taps.length) await game.tap(...taps)
    },
  })

/**
 * Closed again at the end, so that the taps that follow reach the list behind it.
 */
const COMPOSE = ['craft_b', 'CbtHeChengAlert.list.0.all_b', 'CbtHeChengAlert.list.3.all_b', 'CbtHeChengAlert.close_b']

export const states: States = {
  none: maps(),
  compose: maps('craft_b'),
  luggage: member('CbtHeChengAlert', { param: 'luggage' }),
  maps: maps(...COMPOSE, 'list.1'),
  hunt: maps(...COMPOSE, 'list.0', 'ten_b', 'AlertView.ok_b'),
  compass: maps('token_b'),
  secrets: maps(...COMPOSE, '秘宝图', 'list.0', 'use_b'),
  toad: maps(...COMPOSE, '秘宝图', 'list.0', 'use_b', 'chest_p'),
  friends: maps('秘宝图', 'help_b'),
  board: maps('秘宝图', 'help_b', 'paged.list.0.first_b'),
  rank: maps('秘宝图', 'rank_b'),
  rank_guilds: maps('秘宝图', 'rank_b', '个人 > 家族'),
  rules: maps('title_ui.sm_b'),
}
