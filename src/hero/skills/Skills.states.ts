/*
 * Lists the states of the skill page, each reached by entering as a member and tapping along a
 * path.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * Opens the training screen of a hero on tab 3, where the skills are, and then taps in the order
 * given.
 */
const after = (who: string, id: number, ...taps: string[]) =>
  member('HeroTrainScreen', { who, param: { id, tab_inx: 3 }, walk: (game) => game.tap(...taps) })

export const states: States = {
  list: after('m1', 2, 'skill_list.0.up_b'),
  mastered: after('top1', 2),
  details: after('m1', 2, 'skill_list.1.detail_g'),
  advanced: after('m1', 2, 'skill_list.0.detail_g', '激活'),
  advance: after('top1', 4, 'skill_list.3.detail_g'),
  one_key: after('top1', 4, 'skill_list.2.detail_g', '一键进阶'),
  top_advance: after('top1', 1, 'skill_list.0.detail_g'),
  awakening: after('top1', 2, 'skill_list.0.detail_g', 'SkillXQView.type_list > 觉醒'),
  awakened: after('top1', 2, 'skill_list.0.up_b'),
}
