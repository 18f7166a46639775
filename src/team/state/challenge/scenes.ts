/*
 * Picks the picture behind a challenge by its act_id; an id that is not listed gives an empty
 * string.
 */
import { CAREER_ACT, FEAST_ACT, SIX_PATHS_ACT } from './variants'

const SCENES: Readonly<Record<number, string>> = {
  [FEAST_ACT]: 'scene-kitchen_jpg',
  [SIX_PATHS_ACT]: 'scene-lamps_jpg',
  [CAREER_ACT]: 'scene-arena_jpg',
}

/** Where a challenge is held. */
export const scene_of = (act_id: number): string => SCENES[act_id] ?? ''
