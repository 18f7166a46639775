/*
 * Names the states of the army screen, with each tab, its table of effects and its raising steps.
 * A member is stocked with supplies first and then taps her way there; promoted opens the result
 * popup directly with its two levels.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

/** Drums and flags. */
const SUPPLIES = [9700, 9701, 9702, 9703]
/**
 * Adds 900 of each supply, so that the raising steps can be paid for.
 */
function rich(visit: Visit): void {
  for (const id of SUPPLIES) give(visit, item(id, 900))
}

const train = (...taps: string[]) =>
  member('TrainOfficersScreen', { who: 'old1', prepare: rich, walk: (game) => game.tap(...taps) })

export const states: States = {
  officers: train(),
  morale: train('士气'),
  evil: train('魔化'),
  grades: train('grades_b'),
  morale_effects: train('士气', 'grades_b'),
  evil_stages: train('魔化', 'grades_b'),
  level: train('一键升级'),
  feed: train('士气', '鼓舞'),
  promoted: member('TrainOfficersRes', { who: 'old1', param: { old: 90, new: 120 } }),
}
