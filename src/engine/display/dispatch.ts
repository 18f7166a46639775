import type { DisplayNode } from './DisplayNode'
import type { NodeEvent } from './NodeEvent'

/** From the node outwards to the stage. */
export function wayOut(node: DisplayNode): DisplayNode[] {
  const way: DisplayNode[] = []
  for (let each: DisplayNode | null = node; each; each = each.parent) way.push(each)
  return way
}

/**
 * The road of every touch, a finger's or one made up by code: from the stage down in the capture phase, then up again.
 * The way is fixed before the first listener runs, so listeners may remove anything.
 */
export function dispatch(target: DisplayNode, event: NodeEvent): NodeEvent {
  const path = wayOut(target)
  event.target = target
  for (const node of path.toReversed()) if (!event.stopped) node.hear(event, true)
  for (const node of path) if (!event.stopped) node.hear(event)
  return event
}
