import { entry, name, seeded, svg } from '../paper'
import { COURTS, cover } from './courts'
import { LIGHT, type Time } from './land'
import { LANDSCAPES } from './landscapes'
import { ROOMS } from './rooms'

export const PLACES = { ...COURTS, ...LANDSCAPES, ...ROOMS }

/** How much of a place is shown: 720 x 1560, 720 x 216 or 500 x 500. */
export type Crop = 'screen' | 'banner' | 'tile'

/** Where a banner shows most. */
const TOPS: Record<string, number> = { palace: 720, garden: 640, street: 500 }

function view(place: string, crop: Crop): number[] {
  if (crop === 'banner') return [0, TOPS[place] ?? 380, 720, 216]
  return crop === 'tile' ? [110, 200, 500, 500] : [0, 0, 720, 1560]
}

/** The id chooses the place unless it is given, and always its hills and branches. */
export function scene(id: string, place?: string, time: Time = 'night', crop: Crop = 'screen'): string {
  const chosen = place ?? seeded(id).pick(Object.keys(PLACES))
  const u = name('scene', id, chosen, time)
  return svg(view(chosen, crop), entry({ ...PLACES, cover }, chosen)(LIGHT[time], seeded(id), time === 'night', u))
}
