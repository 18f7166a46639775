/*
 * Describes the states in which the winter screen can be looked at, by name: the tree itself, the
 * event when it is over, and what opens after a tap on one of the three entries.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

function prepare(visit: Visit): void {
  deed(visit, 'jjc', 2)
  deed(visit, 'tower', 1)
  give(visit, item(90_300, 7))
}

const of = (...taps: string[]) =>
  member('ActyShengDanScreen', { who: 'act55', prepare, walk: (game) => game.tap(...taps) })

export const states: States = {
  tree: member('ActyShengDanScreen', { who: 'act55', prepare }),
  over: member('ActyShengDanScreen', { who: 'act55_over', prepare }),
  riddle: of('灯谜'),
  tasks: of('任务'),
  exchange: of('兑换'),
}
