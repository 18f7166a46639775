/** Where each site of a treasure map is: the places of the story. */
const SITES = ['market', 'ferry', 'mill', 'lamps', 'pass', 'kiln', 'dunes', 'marsh']

export const scene_of = (site: number): string => `scene-${SITES[site - 1] ?? SITES[0]}_jpg`

/** The better the map, the rarer its ink. */
const INKS: Readonly<Record<number, string>> = { 1: 'jade', 2: 'blue', 5: 'purple' }

export const map_picture = (grade?: number): string => `thing-map_png?dye:${INKS[grade ?? 0] ?? 'gold'}`
