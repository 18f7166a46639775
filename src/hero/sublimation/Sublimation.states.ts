/*
 * Sets up the sublimation screen in four situations, three reached by taps as one member and one
 * as another member without any.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const at = (...taps: string[]) => member('GemSHMainScreen', { who: 'old1', walk: (game) => game.tap(...taps) })

export const states: States = {
  jades: at('panel_g > 含烟玉'),
  gems: at('panel_g > 含烟玉', 'ok_b', 'panel_g > 千灯镯'),
  no_gem: at('panel_g > 素心玉', 'ok_b'),
  none: member('GemSHMainScreen', { who: 'm1' }),
}
