import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = { usual: member('HeroFunScreen', { param: { id: 2 } }) }
