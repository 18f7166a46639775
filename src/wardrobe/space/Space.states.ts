/*
 * Declares the views of the space wardrobe. The screen entries differ by the suit that is tapped,
 * and the skill entries spread shared records, so each states only the field or the tap that sets
 * it apart.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const who = 'old1'
const screen = (...taps: string[]) => member('SpaceZhuangBanScreen', { who, walk: (game) => game.tap(...taps) })
const skill = { icon: 'spaceskill1001_1_png', skill_id: '1001_1', suit_id: 1001, suit_name: '云片礼服', level: 12 }
const hero = { ...skill, icon: 'spaceskill1001_6_png', skill_id: '1001_6', mid: 139 }
/**
 * SpaceSkillQHAlert shows its advance and effects tabs only when quality equals ADVANCING, and two
 * entries below tap those tabs, so this record must keep a quality that allows them.
 */
const sacred = { ...skill, skill_id: '1003_1', suit_id: 1003, suit_name: '太庙祭服', quality: 3, open: true }

export const states: States = {
  in_use: screen(),
  lacking: screen('太庙祭服'),
  none: screen('采莲清梦'),
  piece: member('SpaceClothQHAlert', { who, param: { id: 141001 } }),
  piece_to_make: member('SpaceClothQHAlert', { who, param: { id: 181003 } }),
  made: member('SpaceHcRes', { who, param: 181003 }),
  skill: member('SpaceSkillQHAlert', { who, param: { ...skill, open: true } }),
  skill_locked: member('SpaceSkillQHAlert', { who, param: { ...sacred, open: false } }),
  skill_scenery: member('SpaceSkillQHAlert', { who, param: { ...hero, open: true } }),
  skill_advance: member('SpaceSkillQHAlert', { who, param: sacred, walk: (game) => game.tap('进阶') }),
  skill_effects: member('SpaceSkillQHAlert', { who, param: sacred, walk: (game) => game.tap('效果') }),
  glow: member('SpaceEffectYL', { who, param: { skill_id: '1001_1|1001_2', suit_id: 1001 } }),
  glows: member('TYEFAlert', { who }),
}
