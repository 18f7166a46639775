import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/** The list of servers can be left after a while. */
const ZONE = 3500

const season = (...taps: string[]) =>
  member('JJCKuaFu5MainScreen', {
    who: 'act249',
    async walk(game) {
      await game.settle(ZONE)
      await game.tap('进入战区', ...taps)
    },
  })

export const states: States = {
  zone: member('JJCKuaFu5MainScreen', { who: 'act249' }),
  ladder: season(),
  achievements: season('成就'),
  prizes: season('奖励'),
  hall: member('JJCKuaFu5ShowScreen', { who: 'act249' }),
  support: season('家族助力'),
  poster: member('JJCKuaFu5DLAlert', { who: 'act249' }),
}
