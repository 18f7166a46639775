/*
 * Declares preview states for the catching screens, from the woods and the guide to the reward and
 * the naming. The last two open the same popup; welcome goes on to draw a random name and confirm
 * it.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const awards = [
  { type: 32, id: 60008, shuliang: 1 },
  { type: 5, id: 0, shuliang: 10 },
  { type: 1, id: 0, shuliang: 5000 },
  { type: 4, id: 912, shuliang: 2 },
]

export const states: States = {
  woods: member('ZhuoYaoMainScreen'),
  intro: member('GuideAniView', { param: { jqid: 8 }, walk: (game) => game.tap('words_ui') }),
  reward: member('ZYRewardView', { param: { data: { awards, tishi: 4, id: 1 } } }),
  naming: member('LingYaoNew', { param: { id: 1 } }),
  welcome: member('LingYaoNew', { param: { id: 1 }, walk: (game) => game.tap('random_b', 'LingYaoNameAlert.ok_b') }),
}
