/*
 * Prepares the screens of the nine words in chosen situations. Each state changes the player's bag
 * and heroes, opens the training screen for one hero and walks through a series of taps.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of } from '#dev/server/handlers/heroes'
import type { States } from '#engine/skin/States'

const HERO = 136
const HELPER = 137
const THIRD = 138
const MATERIALS = { 81410: 90, 81411: 900, 200601: 20, 200602: 20, 300601: 90, 41136: 300 }

/** A hero whose words stand at these levels in a stage; two others have come further. */
const with_words =
  (nine_word: number[], jiuzi_advance = 0) =>
  ({ player }: Visit): void => {
    // Sets these amounts outright rather than adding them; other items in the bag stay.
    Object.assign(bag(player), MATERIALS)
    Object.assign(hero_of(player, { mid: HERO }) ?? {}, { nine_word, jiuzi_advance })
    for (const mid of [HELPER, THIRD]) Object.assign(hero_of(player, { mid }) ?? {}, { jiuzi_advance: 7 })
  }
/**
 * Covers the three cases at once: 6 is complete, 1 to 5 are open, 0 is closed.
 */
const SOME = [6, 6, 5, 2, 1, 0, 0, 0, 0]
const FULL = Array<number>(9).fill(6)
/**
 * Shared by the states: id is a placeholder that prepare fills in, as the hero's id is known only
 * once the player exists.
 */
const of_hero = { id: 0, tab_inx: 5 }

const at = (prepare: (visit: Visit) => void, ...taps: string[]) =>
  member('HeroTrainScreen', {
    who: 'top1',
    param: of_hero,
    prepare: (visit) => {
      prepare(visit)
      of_hero.id = hero_of(visit.player, { mid: HERO })?.id ?? 0
    },
    walk: (game) => game.tap(...taps),
  })

/**
 * Tab places count from 0, so tab_list.3 is word 4 at level 2, tab_list.0 a complete word and
 * tab_list.6 a closed one.
 */
export const states: States = {
  board: at(with_words(SOME)),
  raise: at(with_words(SOME), 'tab_list.3'),
  mastered: at(with_words(SOME), 'tab_list.0'),
  closed: at(with_words(SOME), 'tab_list.6'),
  later: at(with_words(SOME, 3), 'tab_list.5'),
  one_key: at(with_words(SOME), 'tab_list.3', 'yj_b'),
  risen: at(with_words(SOME), 'tab_list.3', 'yj_b', 'TeamZhenYanYJAlert.tp_b'),
  next_stage: at(with_words(FULL, 3), 'jiuzi_g'),
  last_stage: at(with_words(FULL, 24), 'jiuzi_g'),
  preview: at(with_words(SOME, 3), 'jiuzi_g', 'yl_b'),
}
