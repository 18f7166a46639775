import { entry, name, seeded, svg } from '../paper'
import { COURTS } from './courts'
import { LIGHT, type Time } from './land'
import { LANDSCAPES } from './landscapes'
import { ROOMS } from './rooms'

export const PLACES = { ...COURTS, ...LANDSCAPES, ...ROOMS }

/** What is shown of a place that fills the screen. */
export type View = [x: number, y: number, width: number, height: number]

/** A place, 720 x 1560. The id chooses it unless it is given, and always its hills and branches. */
export function scene(id: string, place?: string, time: Time = 'night', view: View = [0, 0, 720, 1560]): string {
  const chosen = place ?? seeded(id).pick(Object.keys(PLACES))
  const u = name('scene', id, chosen, time)
  return svg(view, entry(PLACES, chosen)(LIGHT[time], seeded(id), time === 'night', u))
}
