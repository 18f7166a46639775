import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const after = (...taps: string[]) => member('PalaceScreen', { walk: (game) => game.tap('cxgsj_btn', ...taps) })

export const states: States = { today: after(), one: after('figure_p') }
