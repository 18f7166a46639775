/*
 * Names the states in which the star views can be looked at, each as a scene with the taps that
 * lead there. `after` starts from a hero prepared just before several steps, and `at_top` from
 * another player, without preparation.
 */
import { yl_type } from '#core/names/hero'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of } from '#dev/server/handlers/heroes'
import type { States } from '#engine/skin/States'

const param = { id: 5, tab_inx: 1 }
/** One step before a glow's new look. */
function prepare({ player }: Visit): void {
  bag(player)[41120] = 50
  // Glow 99 is one level short of the milestone at 100, and the experience is set high to go with
  // it.
  Object.assign(hero_of(player, { id: 5 }) ?? {}, { star: 2, talent_star: 1, shine_star: 99, shine_star_exp: 110_000 })
}
const after = (...taps: string[]) => member('HeroTrainScreen', { param, prepare, walk: (game) => game.tap(...taps) })
const at_top = (...taps: string[]) =>
  member('HeroTrainScreen', { who: 'top1', param: { id: 1, tab_inx: 1 }, walk: (game) => game.tap(...taps) })

/**
 * `milestone` stands at 250, between looks, and so shows 300 as the next; `last_stamp` at 25 is
 * past its last milestone of 20 and has no next.
 */
export const states: States = {
  star: after(),
  conversion: after('魂魄转换'),
  risen: after('step.ok_b'),
  talent: after('type_list > 天赋'),
  talents: after('type_list > 天赋', '天赋预览'),
  talent_risen: after('type_list > 天赋', '天赋升星'),
  glow: after('type_list > 星耀'),
  glows: after('type_list > 星耀', 'ef_g'),
  new_glow: after('type_list > 星耀', 'btn1'),
  top_glow: at_top('type_list > 星耀'),
  top_talent: at_top('type_list > 天赋', 'change_b'),
  milestone: member('StarAddYL', { param: { type: yl_type.starxy, lv: 250, isHero: true, hero: { mid: 128 } } }),
  last_stamp: member('StampYL', { param: { type: yl_type.stamp, lv: 25, lvarr: [5, 10, 20], equip_gem: 40104 } }),
}
