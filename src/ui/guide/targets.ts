import { build } from '#core/config/build'
import type { GuideStep } from '#core/guide/steps'
import { LayerManager } from '#core/views/LayerManager'
import { DisplayNode } from '#engine/display/DisplayNode'
import type { Rectangle } from '#engine/display/layout'
import { List } from '#engine/kit/List'
import { Scroller } from '#engine/kit/Scroller'

/** What a step points at. */
export interface Target {
  node: DisplayNode
  /** The whole view: there is nothing to point at. */
  all: boolean
}

/** Words of a path that only say how the control is to be touched, which every touch by `press` does. */
const MANNERS: readonly string[] = ['this', 'itemChange', 'ani']

/** The open pop-up of that name, else the scene. */
export const view_of = (name: string): DisplayNode | null =>
  LayerManager.popedView.get(name) ?? (build.CURR_SCENE_ID === name ? LayerManager._screen_g.getChildAt(0) : null)

/** By its number, from the end when it is negative. */
function child_at(node: DisplayNode, index: number): DisplayNode | null {
  if (node instanceof List) return node.element(index < 0 ? node.data.length + index : index)
  return node.children.at(index) ?? null
}

/** A part by its name, a child by its own, or the row whose record holds the word: "sign" on the home screen's rail. */
function child_by_name(node: DisplayNode, name: string): DisplayNode | null {
  const part: unknown = Reflect.get(node, name)
  if (part instanceof DisplayNode) return part
  const place = node instanceof List ? node.data.findIndex((record) => Object.values(record ?? {}).includes(name)) : -1
  return place < 0 ? node.getChildByName(name) : child_at(node, place)
}

/** The view that a step points into. */
export function view_name({ scene, touchrect }: Pick<GuideStep, 'scene' | 'touchrect'>): string {
  const [first, name = ''] = touchrect.split('|')
  return first === 'p' ? name : scene
}

/**
 * The control that a path names, from its view down: "s|top_ui|name_g" is in the step's view, "p|TaskView|list|0" in the
 * view of that name. Nothing while it is not there.
 */
export function get_guide_point(step: Pick<GuideStep, 'scene' | 'touchrect'>): Target | null {
  const [first, ...path] = step.touchrect.split('|')
  const rest = first === 'p' ? path.slice(1) : path
  const root = view_of(view_name(step))
  if (!root || rest[0] === 'this') return root && { node: root, all: true }
  let node: DisplayNode | null = root
  for (const part of rest) {
    if (!node) break
    if (!MANNERS.includes(part)) node = /^-?\d+$/.test(part) ? child_at(node, Number(part)) : child_by_name(node, part)
  }
  return node && { node, all: false }
}

/** Is it there for the eye, with everything above it? */
export function is_shown(node: DisplayNode): boolean {
  if (!node.onStage || !node.width || !node.height) return false
  for (let each: DisplayNode | null = node; each; each = each.parent) if (!each.visible) return false
  return true
}

/** How far a window has to be moved for what lies from `start` on. */
function overhang(start: number, size: number, window: number): number {
  return start < 0 ? start : Math.max(0, Math.min(start, start + size - window))
}

/** Scrolls it to where it can be seen. */
export function bring_into_sight(node: DisplayNode): void {
  for (let window: DisplayNode | null = node.parent; window; window = window.parent) {
    if (!(window instanceof Scroller)) continue
    const { x, y, width, height } = box_in(window, node)
    window.scrollH = Math.max(0, Math.min(window.endH, window.scrollH + overhang(x, width, window.width)))
    window.scrollV = Math.max(0, Math.min(window.endV, window.scrollV + overhang(y, height, window.height)))
  }
}

/** Its place in the coordinates of another node. */
export function box_in(owner: DisplayNode, node: DisplayNode): Rectangle {
  const start = node.toStage(0, 0)
  const end = node.toStage(node.width, node.height)
  const from = owner.toLocal(start.x, start.y)
  const to = owner.toLocal(end.x, end.y)
  return { x: from.x, y: from.y, width: to.x - from.x, height: to.y - from.y }
}
