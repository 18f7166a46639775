// The pictures of the cities and of the wild domain by their keys. `FAMILIES` takes them in as `...REALM`.
import type { Family } from '../families'
import { city_map, city_shore } from './city'
import { DISTRICTS, domain_land, fight_badge, fog, ship } from './domain'
import { city_house, HOUSES } from './houses'
import { LANDMARKS, landmark } from './landmarks'
import { MOODS } from './moods'

const mood_of = (map: unknown): string => Object.keys(MOODS)[Number(map) - 1] ?? 'spring'

/** Map and shore by the number of the map, a house by its kind: `city-tower_png?size:3|map:2|id:17`. */
export const REALM: Family[] = [
  [/^acty540_map(\d)_png$/, 1200, 1260, (map) => city_map(mood_of(map))],
  [/^city(\d)_png$/, 240, 252, (map) => city_map(mood_of(map))],
  [/^acty540_shore(\d)_jpg$/, 720, 1560, (map) => city_shore(mood_of(map))],
  [
    new RegExp(`^city-(${Object.keys(HOUSES).join('|')})_png$`),
    280,
    300,
    (kind, { size, map, id, bloom }) =>
      city_house(String(id ?? ''), kind, Number(size ?? 0), mood_of(map ?? 1), bloom ? String(bloom) : undefined),
  ],
  [/^wilds-([1-3])_jpg$/, 720, 1608, (sheet) => domain_land(Number(sheet) - 1)],
  [new RegExp(`^landmark-(${Object.keys(LANDMARKS).join('|')})_png$`), 252, 250, (form) => landmark(form)],
  [/^h_s_t_(\d_\d)_png$/, 252, 250, (district) => landmark(DISTRICTS[district]?.[2] ?? 'stele')],
  [/^fog-([0-2])_png$/, 280, 190, (kind) => fog(Number(kind))],
  [/^ship_png()$/, 340, 290, ship],
  [/^fight_png()$/, 68, 68, fight_badge],
]
