/*
 * Lists the ranking views to be shown in development, each opened as a prepared member.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * Where a walk is given, it taps the tab named there after opening, so the label must match the
 * text on the screen.
 */
export const states: States = {
  asura: member('XLPHScreen', { who: 'act177' }),
  over: member('XLPHScreen', { who: 'act177_over' }),
  guilds: member('JJCKuaFuPHScreen', { who: 'act148', walk: (game) => game.tap('家族') }),
  challengers: member('JJCKuaFuPHScreen', { who: 'act148_over', walk: (game) => game.tap('挑战者') }),
  raids: member('JJCKuaFu4PHScreen', { who: 'act189' }),
  ranking: member('JJCKuaFuRankAlert', { who: 'act148' }),
  prizes: member('JJCKuaFu3RankAlert', { who: 'act181', walk: (game) => game.tap('排行奖励') }),
  hall: member('JJCKuaFu3ShowScreen', { who: 'act181_over' }),
}
