/*
 * Names the states of the weapon views, reached from LYaoTrainScreen through its yq_b button.
 * Those made by worn first arm spirit 1, so the button leads to the weapon it wears; first and
 * preview leave the member as it is.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { menagerie, spirit_of } from '#dev/server/spirits'
import type { States } from '#engine/skin/States'

const HERS = 60013
/**
 * Gives one raised weapon, which is worn, and one free one at level 1, so the list has something
 * to change to.
 */
function armed({ player }: Visit): void {
  menagerie(player).weapons.push(
    { id: HERS, level: 34, star: 3, talent_star: 2, mid: 1 },
    { id: 60010, level: 1, star: 1, talent_star: 0, mid: 0 },
  )
  // The tie is kept at both ends: the weapon's mid names spirit 1, and the spirit names the
  // weapon. Writing one alone would leave them at odds.
  Object.assign(spirit_of(player, 1) ?? {}, { elf_weapon_id: HERS })
}
const worn = (...taps: string[]) =>
  member('LYaoTrainScreen', { who: 'old1', param: 1, prepare: armed, walk: (game) => game.tap('yq_b', ...taps) })

export const states: States = {
  level: worn(),
  star: worn('tab_ui > 升星'),
  talent: worn('tab_ui > 升星', 'type_list > 天赋'),
  talents: worn('tab_ui > 升星', 'type_list > 天赋', '天赋预览'),
  change: worn('更换'),
  lacking: worn('更换', '未拥有'),
  first: member('LYaoTrainScreen', { who: 'old1', param: 1, walk: (game) => game.tap('yq_b') }),
  preview: member('LYaoTrainScreen', { who: 'old1', param: 1, walk: (game) => game.tap('yq_b', '剪剩的云边') }),
}
