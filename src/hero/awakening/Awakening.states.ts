/*
 * Names the states in which the awakening views can be shown, each for a fixed member with fixed
 * parameters. Those built by `at` share one hero and one screen: the hero's levels are written
 * first, then taps lead to the wanted tab or popup. The others open their view directly from its
 * parameters, and of these only `paths` needs the prepared levels.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { hero_of } from '#dev/server/handlers/heroes'
import type { States } from '#engine/skin/States'

const MID = 183
/**
 * Shown for m1 without `begun`, so nothing is written to the member before the view opens.
 */
const NEW = 139
const FORM = { form: 4, talent: 5, type: 4 }

/** The fourth form, with everything that hangs on it begun. */
function begun({ player }: Visit): void {
  // A member who lacks the hero is left as it is.
  const hero = hero_of(player, { mid: MID })
  if (!hero) return
  // Every form in the record gets these levels, not just the fourth, while its other fields, such
  // as the star, keep their values.
  for (const form of Object.values(hero.csjx)) Object.assign(form, { skill1: 420, skill2: 160, shengM: 12 })
  Object.assign(hero, { csld: 34, liudao_sacred: { hallows_id: 1, level: 24, unlock_image: '', use_image: 0 } })
}

/**
 * Taps are made in the order given, so a tab must come before what lies inside it; with none, the
 * screen stays as it opens.
 */
const at = (...taps: string[]) =>
  member('HeroCsjxScreen', {
    who: 'top1',
    param: { mid: MID, type: 4 },
    prepare: begun,
    walk: (game) => game.tap(...taps),
  })

export const states: States = {
  skills: at(),
  stars: at('tab_ui > 星级'),
  holiness: at('tab_ui > 圣灵'),
  six_paths: at('tab_ui > 六道'),
  effects: at('tab_ui > 六道', 'type_list > 效果'),
  locked: member('HeroCsjxScreen', { who: 'm1', param: { mid: NEW } }),
  levels: at('mount.up_b'),
  skill: at('mount.detail_b'),
  tier: at('tier_b'),
  preview: member('CsjxYL', { who: 'top1', param: { mid: MID, form: 4, talent: 5 } }),
  best: member('Acty54Csxjyl', { who: 'top1', param: { mid: MID, form: 4, talent: 5 } }),
  figures: member('CSJXRoleAlert', { who: 'top1', param: { hero: { mid: MID }, type: FORM.type, talent: 5 } }),
  paths: member('CSJXLDAlert', { who: 'top1', param: { hero_id: MID, type: 4 }, prepare: begun }),
  risen: member('CsjxStarAlert', { who: 'top1', param: { type: 'csjxsx', mid: MID, skin_type: 4, star: 5 } }),
  skill_risen: member('HeroCsjxUPAlert', { who: 'top1', param: { skill: 2, level: 300, form: 4, mid: MID } }),
  costumes: member('YCFSAlert', { who: 'top1', param: { mid: MID, type: 4 } }),
  suit_effect: member('CsjxRole', { who: 'top1', param: { skill_id: '1001_1|1001_2', suit_id: 1001 } }),
  sacred: at('圣物'),
  sacred_image: at('圣物', 'HeroLDSQAlert.tab_ui > 形象'),
  bond: at('羁绊'),
  bond_effects: at('羁绊', 'HeroYWAlert.tab_ui > 效果'),
}
