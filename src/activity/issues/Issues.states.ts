/*
 * Poses the list, the page and the exchange of the issues on chosen days of the run, the last two
 * with tokens in the bag.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const prepare = (visit: Visit): void => void give(visit, item(92_002, 200))

/**
 * The page takes its issue as type, while the exchange below takes it as step.
 */
const issue = (phase: string, type: number) =>
  member('ActyGSYJScreen', { who: `act168${phase}`, prepare, param: { type } })

export const states: States = {
  list: member('ActyGSYJAlert', { who: 'act168_day8' }),
  over: member('ActyGSYJAlert', { who: 'act168_over' }),
  heroes: issue('_day5', 2),
  past: issue('_day8', 1),
  swap: member('ActyGSYJDHScreen', { who: 'act168_day5', prepare, param: { step: 2 } }),
}
