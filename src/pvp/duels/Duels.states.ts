/*
 * Describes the states in which the duel screens can be shown, each as a member with an optional
 * setup and a walk of taps.
 */
import { in_duel_trial } from '#dev/member/duel_trial'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/** The list of servers can be left after a while. */
const ZONE = 3500

const season = (...taps: string[]) =>
  member('JJCKuaFu5MainScreen', {
    who: 'act249',
    async walk(game) {
      // The wait has to come before the first tap, which would otherwise meet a list that cannot
      // be left yet.
      await game.settle(ZONE)
      await game.tap('进入战区', ...taps)
    },
  })

/**
 * The standing is prepared before the walk, so `boss` finds a best of 240000 already made when it
 * taps its tab.
 */
const trial = (standing: Parameters<typeof in_duel_trial>[0], ...taps: string[]) =>
  member('JJCKuaFu5DXUI', { who: 'act249', prepare: in_duel_trial(standing), walk: (game) => game.tap(...taps) })

export const states: States = {
  trial: trial({}),
  boon: trial({ boon: 10, offer: [17, 3, 5], boons: { 17: 12 } }, '择福'),
  boss: trial({ best: 240_000 }, '首领试炼'),
  bonuses: trial({}, '加成'),
  zone: member('JJCKuaFu5MainScreen', { who: 'act249' }),
  ladder: season(),
  achievements: season('成就'),
  prizes: season('奖励'),
  hall: member('JJCKuaFu5ShowScreen', { who: 'act249' }),
  support: season('助力'),
  poster: member('JJCKuaFu5DLAlert', { who: 'act249' }),
}
