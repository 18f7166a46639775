import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  permanent: member('ActyScreen', { param: { type: 3 }, walk: (game) => game.tap('累计充值') }),
}
