/*
 * Works out how far a player is towards the next star of each kind of achievement. The stars she
 * has claimed choose the rows, each row gives a goal and a threshold, and its type picks the
 * counter in COUNTS. Progress is not stored here: it is counted afresh at each call from what
 * other features keep for her, so some counts can fall when she loses something.
 */
import { OWNED } from '#palace/state/hall/codex'
import { next_stars, target_of } from '#palace/state/hall/feats'
import { is_small } from '#palace/state/records'
import { slot_of } from '#wardrobe/state/outfit'
import { deeds } from './deeds'
import { casket, treasure_quality } from './gems'
import { hall, journeys } from './hall'
import { heroes } from './handlers/heroes'
import { wardrobe } from './handlers/wardrobe'
import { all_children } from './marriages'
import { portraits } from './portraits'
import { rows } from './rows'
import { known_kinds } from './spirits'
import type { Player } from './World'

/**
 * least is the lowest quality, star or charm that still counts; counters without such a threshold
 * ignore it.
 */
type Count = (player: Player, least: number) => number

/** Blood lines of which she has every portrait. */
const whole_lines: Count = (player) => {
  const own = portraits(player).flatMap(({ avatar, state }) => (state === OWNED ? avatar : []))
  const lines = new Set(rows('LIHUI').map(({ whq_id }) => whq_id))
  // A line counts only when every row that bears its id is owned: two portraits out of three add
  // nothing.
  return [...lines].filter((line) =>
    rows('LIHUI').every(({ whq_id, lihui_id }) => whq_id !== line || own.includes(lihui_id)),
  ).length
}

/**
 * Takes the slot first and gives back a counter. COUNTS uses it for slots 1 to 6 as types 66 to
 * 71.
 */
const clothes_of =
  (slot: number): Count =>
  (player) =>
    wardrobe(player).clothes.filter(({ cloth_id }) => slot_of(cloth_id) === slot).length

/** All whom she has brought up. */
const raised = (player: Player) => all_children(player).filter((child) => !is_small(child))

/** How often she has done what each kind of achievement asks for. */
const COUNTS: Record<number, Count> = {
  1: (player) => deeds(player, 'fz_sq'),
  2: (player) => heroes(player).length,
  3: (player, least) => heroes(player).filter(({ quality }) => quality >= least).length,
  4: (player, least) => heroes(player).filter(({ star }) => star >= least).length,
  5: (player) => deeds(player, 'draws_5'),
  6: (player) => deeds(player, 'draws_6'),
  7: (player) => deeds(player, 'draws_7'),
  8: (player) => deeds(player, 'seal_up'),
  9: (player) => deeds(player, 'birth'),
  10: (player, least) => raised(player).filter(({ meili }) => meili >= least).length,
  61: whole_lines,
  64: (player) => deeds(player, 'consort_out'),
  65: (player) => deeds(player, 'child_out'),
  ...Object.fromEntries([1, 2, 3, 4, 5, 6].map((slot) => [65 + slot, clothes_of(slot)])),
  72: (player) => deeds(player, 'treasure'),
  // Each stack counts once, whatever its size. Only when no stack held reaches least does best
  // decide, and then the answer is 1 at most: with an empty casket, best 5 and least 4 give 1,
  // least 6 gives 0.
  73: (player, least) => {
    const { treasures, best = 0 } = casket(player)
    // One that she has merged or melted down was won all the same.
    return treasures.filter(({ j_id }) => treasure_quality(j_id) >= least).length || Number(best >= least)
  },
  74: (player) => journeys(player).reduce((sum, { num }) => sum + num, 0),
  75: (player) => known_kinds(player).length,
  82: (player) => deeds(player, 'furnish'),
}

/** The next star of each kind: what it asks for, and how far she is. */
export const next_feats = (player: Player) =>
  next_stars(rows('CHENGJIU'), hall(player).claimed).map((row) => {
    // need goes out with the reply as the goal, while least only steers the counter. A type
    // without a counter shows 0.
    const [need, least] = target_of(row)
    return {
      id: row.id,
      type: row.type,
      stars: row.stars,
      award: row.point,
      need,
      now: COUNTS[row.type]?.(player, least) ?? 0,
    }
  })
