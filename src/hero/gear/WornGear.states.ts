/*
 * Names the states in which the gear views can be looked at, each reached by entering the training
 * screen as a given member and tapping through.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * The taps run in order on the opened screen, so each must be reachable after those before it;
 * without taps the training screen itself is the state.
 */
const from_training = (who: string, ...taps: string[]) =>
  member('HeroTrainScreen', { who, param: 1, walk: (game) => game.tap(...taps) })

export const states: States = {
  buttons: from_training('top1'),
  level: from_training('top1', 'jq_b'),
  star: from_training('top1', 'jq_b', 'tab_ui > 升星'),
  talent: from_training('top1', 'zf_b', 'tab_ui > 升星', 'type_list > 天赋'),
  talents: from_training('top1', 'jq_b', 'tab_ui > 升星', 'type_list > 天赋', '天赋预览'),
  talent_gained: from_training('top1', 'jq_b', 'tab_ui > 升星', 'type_list > 天赋', '天赋升星'),
  collection: from_training('top1', 'jq_b', '环灵'),
  resonance: from_training('top1', 'zf_b', 'tab_ui > 共鸣'),
  owned: from_training('old1', 'jq_b'),
  lacking: from_training('old1', 'zf_b', '未拥有'),
  preview: from_training('old1', 'zf_b', '未拥有', '八门阵谱'),
}
