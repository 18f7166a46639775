/*
 * Names the states in which the heir skill views can be shown, each with a member, its parameters
 * and, where needed, a preparation and taps. Several of them share prepare, which gives materials,
 * stars and wearers to the server's records.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of } from '#dev/server/handlers/heroes'
import { heir_skills } from '#dev/server/heirs'
import type { States } from '#engine/skin/States'

const HERO = 136
/**
 * One object shared with the `equip` state, whose preparation fills in the id.
 */
const of_hero = { id: 0, tab_inx: 3 }
const MATERIALS = { 81407: 60, 81408: 40, 81409: 9 }

/** Some skills with stars, and two of them on a hero. */
function prepare({ player }: Visit): void {
  Object.assign(bag(player), MATERIALS)
  const { heir_skill, unlock_ccs_cfg } = heir_skills(player)
  // Stars fall with the place: the first skill gets 7, the second 6, the third 5. The first two
  // are then put on HERO at pos 1 and 2.
  for (const [place, skill] of heir_skill.entries()) skill.shine = 7 - place
  for (const [place, skill] of heir_skill.slice(0, 2).entries()) Object.assign(skill, { mid: HERO, pos: place + 1 })
  unlock_ccs_cfg[HERO] = 5
}
const detail = (type: number, ...taps: string[]) =>
  member('CCSkillXQView', { who: 'top1', param: { type }, prepare, walk: (game) => game.tap(...taps) })

export const states: States = {
  equip: member('HeroTrainScreen', {
    who: 'top1',
    param: of_hero,
    // The hero's id can be looked up only once there is a player. It is written into the very
    // object that param refers to; replacing of_hero by a new object here would leave param with
    // id 0.
    prepare: (visit) => {
      prepare(visit)
      of_hero.id = hero_of(visit.player, { mid: HERO })?.id ?? 0
    },
    walk: (game) => game.tap('slot_list.3.unlock_g'),
  }),
  none: member('CCEquipScreen', { who: 'm1' }),
  stars: detail(3),
  top: detail(1),
  advance: detail(3, 'tab_ui > 进阶'),
  not_hers: member('CCSkillXQView', { who: 'm1', param: { type: 6 } }),
  risen: member('CCSkillUpAlert', {
    who: 'top1',
    param: { type: 2, mid: HERO, pos: 1, shine: 4, advance: 1, level: 9 },
  }),
  tab: member('HeroTrainScreen', { who: 'top1', param: { tab_inx: 3 }, prepare }),
}
