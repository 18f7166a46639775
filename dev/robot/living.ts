import { layers } from '#core/views/layers'
import { app } from '#engine/app'
import { below, census } from '#engine/leaks'
import { count, raise } from './Curiosity'

/** By kind. */
type Living = Map<string, number>

/** So many of a kind may be there by chance, such as the clocks of what home shows today. A leak goes on growing. */
const FEW = 10

/**
 * Beside the scene, whose own goes with it, and a message of the system, which waits for her: nodes by their class, and
 * their listeners. Of the whole page: timers and tweens.
 */
export function living(): Living {
  const { _screen_g, alert_g } = layers()
  const nodes = [...below(app.stage)].filter((node) => !_screen_g.contains(node) && !alert_g.contains(node))
  const { timer = 0, tween = 0 } = census()
  const found: Living = new Map([
    ['listener', nodes.reduce((sum, { numListeners }) => sum + numListeners, 0)],
    ['timer', timer],
    ['tween', tween],
  ])
  for (const node of nodes) raise(found, node.constructor.name)
  return found
}

/** Both at home with nothing open: a new login begins with an empty stage, so whatever there was more had been forgotten. */
export const left_behind = (before: Living, after: Living): string[] =>
  [...before].flatMap(([kind, alive]) => {
    const more = alive - count(after, kind)
    return more > FEW ? [`${more} of ${kind} are left behind at home`] : []
  })
