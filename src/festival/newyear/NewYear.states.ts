/*
 * Previews of the three tabs of the New Year event; the first taps no tab and keeps the one that
 * opens.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const of = (...taps: string[]) =>
  member('ActyScreen', {
    who: 'act209',
    // Given before the walk begins, so the screens already count them.
    prepare: (visit: Visit) => give(visit, item(90_400, 12)),
    walk: (game) => game.tap('限时', '新岁转运', ...taps),
  })

export const states: States = {
  packs: of(),
  wheel: of('福运轮盘'),
  tasks: of('活动任务'),
}
