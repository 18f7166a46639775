import { app } from './app'
import { clock } from './clock'
import { DisplayNode } from './display/DisplayNode'
import { running } from './motion/tween'

/** How much of each kind is alive. */
export type Census = Record<string, number>

const GPU_KINDS = ['Texture', 'Buffer', 'Framebuffer', 'Renderbuffer', 'VertexArray', 'Program']
const counts: Census = {}

/** Counts each call of a method that creates or frees something. */
function watch(owner: object, method: string, kind: string, change: number, counted = (_self: object) => true): void {
  const methods = owner as Record<string, (...args: unknown[]) => unknown>
  const original = methods[method]
  methods[method] = function watched(this: object, ...args: unknown[]) {
    if (counted(this)) counts[kind] = (counts[kind] ?? 0) + change
    return original?.apply(this, args)
  }
}

// Before the renderer is made, so that nothing is missed.
for (const kind of GPU_KINDS) {
  watch(WebGL2RenderingContext.prototype, `create${kind}`, kind, 1)
  watch(WebGL2RenderingContext.prototype, `delete${kind}`, kind, -1)
}
watch(DisplayNode.prototype, 'makeView', 'view', 1)
watch(DisplayNode.prototype, 'dropView', 'view', -1, (node) => (node as DisplayNode).view !== null)

function* below(node: DisplayNode): Iterable<DisplayNode> {
  yield node
  for (const child of node.children) yield* below(child)
}

/** What the engine keeps to itself. */
interface Listening {
  listeners: Map<string, unknown[]> | null
}
interface Timing {
  queue: unknown[]
  frameListeners: unknown[]
}

function census(): Census {
  const nodes = [...below(app.stage)] as unknown as Listening[]
  const { queue, frameListeners } = clock as unknown as Timing
  return {
    ...counts,
    node: nodes.length,
    listener: nodes.flatMap((node) => [...(node.listeners?.values() ?? [])].flat()).length,
    timer: queue.length,
    frameListener: frameListeners.length,
    tween: running.size,
  }
}

const WARM_UP = 5

/**
 * For tests: what is left over of `rounds` times opening and closing something, by kind; nothing when all is well.
 * A few rounds go first, for caches that are meant to fill.
 */
export async function findLeaks(openAndClose: () => void | Promise<void>, rounds = 20): Promise<Census> {
  for (let i = 0; i < WARM_UP; i++) await openAndClose()
  const before = census()
  for (let i = 0; i < rounds; i++) await openAndClose()
  const more = Object.entries(census()).map(([kind, count]) => [kind, count - (before[kind] ?? 0)] as const)
  return Object.fromEntries(more.filter(([, count]) => count > 0))
}
