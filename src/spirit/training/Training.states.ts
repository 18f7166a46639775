/*
 * Names the states in which LYaoTrainScreen can be shown: who logs in, which parameter the screen
 * opens with, and what is tapped after that. States built by trained first give spirit 1 an
 * assist_level, and the rest take the member as it stands.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { spirit_of } from '#dev/server/spirits'
import type { States } from '#engine/skin/States'

/**
 * The empty object takes the write when the player has no spirit 1, so preparing does not throw.
 */
const bonded = ({ player }: Visit) => void Object.assign(spirit_of(player, 1) ?? {}, { assist_level: 12 })
/**
 * The taps run in order, so a tab of fun_list has to come before an entry of the type_list that it
 * brings up.
 */
const trained = (...taps: string[]) =>
  member('LYaoTrainScreen', { who: 'old1', param: 1, prepare: bonded, walk: (game) => game.tap(...taps) })

export const states: States = {
  level: member('LYaoTrainScreen', { who: 'old1', param: 1 }),
  shining: member('LYaoTrainScreen', { who: 'old1', param: 3 }),
  plain: member('LYaoTrainScreen', { param: 4 }),
  star: trained('fun_list > 升星'),
  glow: trained('fun_list > 升星', 'type_list > 星耀'),
  talent: trained('fun_list > 升星', 'type_list > 天赋'),
  skills: trained('fun_list > 技能'),
  body: trained('fun_list > 妖体'),
  body_level: trained('fun_list > 妖体', 'ok1_b'),
  bond: trained('fun_list > 神助'),
  bond_effects: trained('fun_list > 神助', 'type_list > 效果'),
  unbonded: member('LYaoTrainScreen', { who: 'old1', param: 1, walk: (game) => game.tap('fun_list > 神助') }),
  rename: trained('改名'),
}
