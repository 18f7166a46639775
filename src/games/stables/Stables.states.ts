/*
 * Names the situations in which the stables can be looked at, each reached by entering as a
 * certain member and tapping a way through the screen.
 */
import { horse_mode } from '#core/names/activity'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const RIDER = ['avatar_b', 'cards.paged.list.0', 'queding_b', 'ZNSZAniView.bg_rect']

/**
 * Without taps there is nothing to walk, and the screen stays as it opened.
 */
const stables = (...taps: string[]) =>
  member('HorseMainScreen', { who: 'old1', walk: (game) => (taps.length ? game.tap(...taps) : undefined) })

/**
 * Chooses a rider, starts the race, then lets ms go by.
 */
const racing = (ms: number) =>
  member('HorseMainScreen', {
    who: 'old1',
    walk: async (game) => {
      await game.tap(...RIDER, 'ksbsai_b')
      await game.pass(ms)
    },
  })

const world = (who: string) => member('HorseMainScreen', { who, param: { type: horse_mode.wgms } })

/**
 * chosen stops one tap short of RIDER, so ZNSZAniView is still open there.
 */
export const states: States = {
  nobody: stables(),
  ready: stables(...RIDER),
  riders: stables('avatar_b'),
  chosen: stables(...RIDER.slice(0, 3)),
  speeds: stables(...RIDER, 'speed_b'),
  rules: stables('wenhao_b'),
  rank: stables('phbang_b'),
  at_start: racing(300),
  cheer: racing(18_000),
  end: racing(125_000),
  all_at_once: stables(...RIDER, 'yjbsai_b'),
  world: world('act281'),
  world_soon: world('act281_soon'),
  world_sixteen: world('act281_day5'),
  world_over: world('act281_over'),
}
