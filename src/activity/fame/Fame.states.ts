/*
 * Describes the looks of the halls of fame, each reached from MainScreen by a tap on the event's
 * name.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/** The list of servers can be left after a while. */
const LOOK = 3500

/**
 * Waits before tapping the list of servers away; the further taps then land in the hall itself.
 */
const hall = (who: string, name: string, ...taps: string[]) =>
  member('MainScreen', {
    who,
    async walk(game) {
      await game.tap(name)
      await game.settle(LOOK)
      await game.tap('知道了', ...taps)
    },
  })

export const states: States = {
  zone: member('MainScreen', { who: 'act502', walk: (game) => game.tap('花朝茶榜') }),
  tea: hall('act502', '花朝茶榜'),
  liked: hall('act289', '灯下寻人', 'like_b'),
  over: hall('act295_over', '万家争灯', 'next_b'),
  ranking: hall('act541', '中秋茶榜', '查看全榜'),
  rules: hall('act541', '中秋茶榜', 'sm_b'),
}
