import { CAREER_ACT } from './variants'

const SCENES: Readonly<Record<number, string>> = {
  242: 'scene-kitchen_jpg',
  297: 'scene-lamps_jpg',
  [CAREER_ACT]: 'scene-arena_jpg',
}

/** Where a challenge is held. */
export const scene_of = (act_id: number): string => SCENES[act_id] ?? ''
