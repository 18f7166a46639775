import type { DisplayNode } from './DisplayNode'
import type { NodeEvent } from './NodeEvent'

/**
 * The road of every touch, a finger's or one made up by code: from the stage down in the capture phase, then up again.
 * The way is fixed before the first listener runs, so listeners may remove anything.
 */
export function dispatch(target: DisplayNode, event: NodeEvent): NodeEvent {
  const path: DisplayNode[] = []
  for (let node: DisplayNode | null = target; node; node = node.parent) path.push(node)
  event.target = target
  for (const node of path.toReversed()) if (!event.stopped) node.hear(event, true)
  for (const node of path) if (!event.stopped) node.hear(event)
  return event
}
