import { entry, name, seeded, svg } from '../paper'
import { MORE_PLACES } from './places'
import { LIGHT, PLACES, type Time } from './scenes'

const ALL = { ...PLACES, ...MORE_PLACES }

/** A place that fills the screen, 720 x 1560. Unless it is given, the id chooses it. */
export function scene(id: string, place?: string, time: Time = 'night'): string {
  const chosen = place ?? seeded(id).pick(Object.keys(ALL))
  return svg(
    [0, 0, 720, 1560],
    entry(ALL, chosen)(LIGHT[time], seeded(id), time === 'night', name('scene', id, chosen, time)),
  )
}
