import parts from 'virtual:kit'
import type { Artwork } from '#engine/pictures/painter'
import { OPENING } from './opening'

/** What a worker can draw before it has fetched `artwork.ts`: the kit and the start screen. */
export const first: Artwork = {
  draw: (key) => parts[key] ?? OPENING.find(([keys]) => keys.test(key))?.[3]('', {}) ?? null,
  kit: Object.fromEntries(Object.entries(parts).filter(([, svg]) => !svg.includes('data-tile'))),
}
