/*
 * Sets up the companions' tab of the training screen, reached by taps for hero 1, and the pop-up
 * of a new form, opened directly.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const tab = (...taps: string[]) =>
  member('HeroTrainScreen', { who: 'top1', param: { id: 1, tab_inx: 0 }, walk: (game) => game.tap('伙伴', ...taps) })

export const states: States = {
  both: tab(),
  attributes: tab('mount.detail_g'),
  skills: tab('river.detail_g', '属性 > 技能'),
  new_form: member('SunvoUpAlert', { param: { type: 1, oldlv: 9, level: 10 } }),
}
