/*
 * Names the states of the training screen, each made of a member, a hero or tab to open, and where
 * needed a preparation and a walk. The preparations change the player's heroes and bag before the
 * screen is entered.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { hero_of } from '#dev/server/handlers/heroes'
import type { States } from '#engine/skin/States'

/** The usual member's hero who lags, with three open slots. */
const PUPIL = 2
/**
 * An object as param names the tab too; a bare id opens the first one.
 */
const outfit = { id: PUPIL, tab_inx: 2 }
/**
 * Hero 1 is also the param of top below; change both together, or the screen shows a hero without
 * these exceed levels.
 */
const exceeded = ({ player }: Visit) =>
  Object.assign(hero_of(player, { id: 1 }) ?? {}, { exceed_level: 7, exceed_exp: 240_000 })
const top = { who: 'top1', param: 1, prepare: exceeded } as const
/**
 * Raises the pupil to level 36 and puts seven pieces into the bag, so that the one-key buttons of
 * that state have something to work with.
 */
function next_outfit(visit: Visit): void {
  Object.assign(hero_of(visit.player, { id: PUPIL }) ?? {}, { level: 36 })
  for (const id of [200501, 200502, 200503, 200504, 200406, 200407, 200408]) give(visit, item(id))
}

export const states: States = {
  level: member('HeroTrainScreen', { param: PUPIL }),
  exceed: member('HeroTrainScreen', top),
  exceed_stages: member('HeroTrainScreen', { ...top, walk: (game) => game.tap('sx_b') }),
  growth: member('HeroTrainScreen', { ...top, walk: (game) => game.tap('type_list > 升级', 'sx_b') }),
  equipment: member('HeroTrainScreen', { param: outfit }),
  piece: member('HeroTrainScreen', { param: outfit, walk: (game) => game.tap('可穿戴') }),
  one_key: member('HeroTrainScreen', {
    param: outfit,
    prepare: next_outfit,
    walk: (game) => game.tap('一键装备', '一键进阶'),
  }),
  advanced: member('HeroTrainScreen', {
    param: outfit,
    // The wait follows the advance, which plays an effect before the screen takes further taps.
    walk: (game) => game.tap('一键装备', 'jinjie_btn').then(() => game.settle(6000)),
  }),
  top_quality: member('HeroTrainScreen', { who: 'top1', param: { id: 1, tab_inx: 2 } }),
}
