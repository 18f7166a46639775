import { cutout, EMBLEMS, entry, name, seeded, svg } from '../paper'
import { CHARMS } from './charms'
import { HOUSEHOLD } from './household'
import { ITEMS } from './items'
import type { Thing } from './shapes'
import { TOOLS } from './tools'
import { TREASURES } from './treasures'

/** Main colour and accent. */
export const PAIRS: [string, string][] = [
  ['#C4321F', '#E3B45C'],
  ['#2F7F74', '#F4E3C3'],
  ['#33508A', '#E88C84'],
  ['#7A4F9F', '#E3B45C'],
  ['#DF8646', '#7A2C4C'],
  ['#CF6176', '#F9E7D6'],
  ['#F0E5D3', '#C4321F'],
  ['#4A3A5E', '#E3B45C'],
  ['#86B49C', '#8A3558'],
  ['#21606C', '#E0B057'],
]
export const FORMS: Record<string, Thing> = { ...ITEMS, ...TREASURES, ...CHARMS, ...HOUSEHOLD, ...TOOLS }

/** Something that can be owned, 128 x 128. The id chooses colours and emblem, and the form too unless it is given. */
export function item(id: string, form?: string): string {
  const r = seeded(`item${id}`),
    [main, accent] = r.pick(PAIRS),
    emblem = r.pick(Object.values(EMBLEMS))
  const draw = form ? entry(FORMS, form) : r.pick(Object.values(FORMS))
  return svg([-64, -64, 128, 128], cutout(name('item', id, form ?? ''), draw(main, accent, emblem), 2.4))
}
