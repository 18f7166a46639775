import { entry, name, seeded, svg } from '../paper'
import { CHAPTERS } from './chapters'
import { INDOORS } from './indoors'
import type { Time } from './land'
import { OUTDOORS } from './outdoors'
import { thing } from './scenery'
import { banner, type Setting, screen, tile } from './setting'

export const PLACES: Record<string, Setting> = { ...OUTDOORS, ...CHAPTERS, ...INDOORS }

/** How a place is shown: 720 x 1560, 720 x 216 or square. */
export type Format = 'screen' | 'banner' | 'tile'

interface SceneWish {
  place?: string
  time?: Time
  /** The form of a thing that a banner is about. */
  thing?: string
}

/** The id chooses the place unless it is given, and always its hills and branches. */
export function scene(id: string, wish: SceneWish, format: Format = 'screen'): string {
  const chosen = wish.place ?? seeded(id).pick(Object.keys(PLACES))
  const place = entry(PLACES, chosen)
  const time = wish.time ?? place.time
  const c = place[time] ?? place.night
  const r = seeded(id)
  if (format === 'tile') return svg([180, 0, 360, 360], tile(place, c, r))
  if (format === 'banner') return svg([0, 0, 720, 216], banner(place, c, r, wish.thing && thing(wish.thing, 0, 50)))
  const own = place.screen?.(c, r, time === 'night', name('scene', id, chosen, time))
  return svg([0, 0, 720, 1560], own ?? screen(place, c, r))
}
