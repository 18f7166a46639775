import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  worn: member('HeroGemScreen', { who: 'top1' }),
  free: member('HeroGemScreen', { who: 'm1' }),
}
