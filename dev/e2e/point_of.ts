import type { LayerManager } from '#core/views/LayerManager'
import type { Component } from '#engine/skin/Component'

/** What the built game shows of itself in its page. */
declare const oz: { LayerManager: typeof LayerManager }

/** Where on the page a finger reaches the part, once the view can be used. Runs in the page. */
export function point_of([name, id]: readonly [string, string]): { x: number; y: number } | undefined {
  if (!('oz' in globalThis)) return undefined
  const { _screen_g, _pop_g } = oz.LayerManager
  const view = [..._screen_g.children, ..._pop_g.children].find((node) => node.name === name) as Component | undefined
  const part = view?.parts[id]
  if (!part) return undefined
  let stage = part
  while (stage.parent) stage = stage.parent
  const { x, y } = part.toStage(part.width / 2, part.height / 2)
  let hit = stage.hitTest(x, y)
  while (hit && hit !== part) hit = hit.parent
  return hit ? { x: (x / stage.width) * innerWidth, y: (y / stage.height) * innerHeight } : undefined
}
