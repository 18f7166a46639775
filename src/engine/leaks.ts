import { app } from './app'
import { clock } from './clock'
import { DisplayNode } from './display/DisplayNode'
import { running } from './motion/tween'

/** How much of each kind is alive. */
type Census = Record<string, number>

const GPU_KINDS = ['Texture', 'Buffer', 'Framebuffer', 'Renderbuffer', 'VertexArray', 'Program']
const counts: Census = {}

/** Before the renderer is made, so that nothing is missed. */
function watchGpu(): void {
  const gl = WebGL2RenderingContext.prototype as unknown as Record<string, (...args: unknown[]) => unknown>
  for (const kind of GPU_KINDS) {
    for (const [method, change] of [
      [`create${kind}`, 1],
      [`delete${kind}`, -1],
    ] as const) {
      const original = gl[method]
      gl[method] = function watched(this: unknown, ...args: unknown[]) {
        counts[kind] = (counts[kind] ?? 0) + change
        return original?.apply(this, args)
      }
    }
  }
}

watchGpu()

/** The node and everything in it. */
export function* below(node: DisplayNode): Iterable<DisplayNode> {
  yield node
  for (const child of node.children) yield* below(child)
}

/** What the clock keeps to itself. */
interface Timing {
  queue: unknown[]
  frameListeners: unknown[]
}

export function census(): Census {
  const nodes = [...below(app.stage)]
  const { queue, frameListeners } = clock as unknown as Timing
  return {
    ...counts,
    node: nodes.length,
    view: DisplayNode.views,
    listener: nodes.reduce((sum, node) => sum + node.numListeners, 0),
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
  async function grown(): Promise<Census> {
    const before = census()
    for (let i = 0; i < rounds; i++) await openAndClose()
    const more = Object.entries(census()).map(([kind, count]) => [kind, count - (before[kind] ?? 0)] as const)
    return Object.fromEntries(more.filter(([, count]) => count > 0))
  }
  for (let i = 0; i < WARM_UP; i++) await openAndClose()
  const suspects = Object.entries(await grown())
  // A leak goes on growing; what just happened to be under way, like a heartbeat's answer, does not.
  const again = suspects.length ? await grown() : {}
  return Object.fromEntries(suspects.filter(([kind]) => kind in again))
}
