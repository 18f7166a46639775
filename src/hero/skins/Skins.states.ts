/*
 * Lists the states of the skin screen, from trying a skin on to the top of its tracks.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const param = { mid: 128, skin_id: 128001 }
/**
 * Opens the alert on the skin of a far-grown member, then follows further taps.
 */
const top = (...taps: string[]) =>
  member('ZhuangbanScreen', { who: 'top1', param, walk: (game) => game.tap('jiefeng_b', ...taps) })

export const states: States = {
  tried_on: member('ZhuangbanScreen', { param }),
  not_owned: member('ZhuangbanScreen', { param: { mid: 195, skin_id: 195001 } }),
  forms: member('ZhuangbanScreen', { who: 'top1', param: { mid: 183 } }),
  sealed: member('ZhuangbanScreen', { param, walk: (game) => game.tap('jiefeng_b') }),
  unsealed: member('ZhuangbanScreen', {
    param,
    // The unsealing needs time to play out before the state is taken.
    walk: (game) => game.tap('jiefeng_b', 'ZhuangSuoAlert.jiefeng_b').then(() => game.settle(3000)),
  }),
  level: top(),
  advance: top('track_list > 进阶'),
  at_top: top('track_list > 精炼'),
}
