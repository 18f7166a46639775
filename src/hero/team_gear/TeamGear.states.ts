/*
 * Names the states in which the joint gear screens can be shown, each reached from HJEquipScreen
 * by a chosen member and a walk of taps.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * The taps run in the order given, and later ones aim at views that earlier ones opened. They go
 * by the words on screen, so a renamed label or piece breaks the walk.
 */
const gear = (who: string, ...taps: string[]) => member('HJEquipScreen', { who, walk: (game) => game.tap(...taps) })

export const states: States = {
  pieces: member('HJEquipScreen', { who: 'old1' }),
  all_places: member('HJEquipScreen', { who: 'top1' }),
  level: gear('top1', 'gear_list > 同舟桨'),
  choose_level: gear('top1', 'gear_list > 同舟桨', '一键升级'),
  stars: gear('top1', 'gear_list > 同舟桨', 'tab_ui > 升星'),
  talent: gear('top1', 'gear_list > 并肩旗', 'tab_ui > 升星', 'type_list > 天赋'),
  awakening: gear('top1', 'gear_list > 同舟桨', 'tab_ui > 觉醒'),
  link: gear('top1', 'gear_list > 同舟桨', 'tab_ui > 云灵'),
  preview: gear('old1', 'gear_list > 齐心鼎'),
  star_gained: gear('top1', 'gear_list > 同舟桨', 'tab_ui > 升星', 'step > 升星'),
  talent_gained: gear('top1', 'gear_list > 同舟桨', 'tab_ui > 升星', 'type_list > 天赋', '天赋升星'),
  crafted: gear('top1', 'gear_list > 合成'),
}
