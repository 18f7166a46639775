/*
 * Sets up the windows of the peerless for display, each reached by taps from the event screen.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * An empty phase gives the member act25, '_soon' gives act25_soon. Further taps follow the one on
 * 无双榜.
 */
const peerless = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act25${phase}`,
    param: { act_id: 25 },
    walk: (game) => game.tap('无双榜', ...taps),
  })

export const states: States = {
  heroes: peerless(''),
  odds: peerless('', '几率'),
  swap: peerless('', '十次', 'XXiuResAlert.exit_b', 'swap_b'),
  amount: peerless('', '十次', 'XXiuResAlert.exit_b', 'swap_b', '13枚'),
  rules: peerless('', 'sm_b'),
  soon: peerless('_soon'),
  over: peerless('_over'),
}
