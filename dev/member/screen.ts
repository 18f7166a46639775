/** The stage as a player sees it: what is written, and what her finger reaches. */
import { layers } from '#core/views/layers'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Point } from '#engine/display/layout'
import { Button } from '#engine/kit/Button'
import { List } from '#engine/kit/List'
import { ListItem } from '#engine/kit/ListItem'
import { Scroller } from '#engine/kit/Scroller'
import { Figure } from '#engine/motion/Figure'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { Component } from '#engine/skin/Component'
import { Label } from '#engine/text/Label'

/** The node and what can be seen in it, from back to front. */
export const within = (node: DisplayNode): DisplayNode[] =>
  node.visible ? [node, ...node.children.flatMap(within)] : []

/** The node and what it stands in, outwards, without the stage. */
export const around = (node: DisplayNode): DisplayNode[] => (node.parent ? [node, ...around(node.parent)] : [])

/** The scene, the pop-ups, a tip, the guide's mask and a message of the system, from back to front. */
export function shown(): DisplayNode[] {
  const { _screen_g, _pop_g, tip_g, mask_g, alert_g } = layers()
  return [_screen_g, _pop_g, tip_g, mask_g, alert_g]
    .flatMap(({ children }) => children)
    .filter(({ visible, name }) => visible && name !== 'PopLoading')
}

/** Does a picture that can be seen still wait for its pixels? */
export const waits = (node: DisplayNode): boolean =>
  node.visible &&
  (node.children.some(waits) ||
    (node instanceof Figure && node.waiting) ||
    (node instanceof Picture && !node.texture && !!node.width && resources.has(`${node.source}`)))

/** Everything that is written there. */
export const words = (node: DisplayNode): string =>
  within(node)
    .flatMap((each) => (each instanceof Label && each.text) || [])
    .join(' ')

const says = (node: DisplayNode, text: string): boolean =>
  within(node).some((each) => each instanceof Label && each.text === text)

/** A part by its id, or a row of a list by its number or by one of its texts, such as a player's name. */
export function part(node: DisplayNode, name: string): DisplayNode | null {
  if (node instanceof List)
    return /^\d+$/.test(name) ? node.element(Number(name)) : (node.children.find((row) => says(row, name)) ?? null)
  return (node instanceof Component && node.parts[name]) || null
}

/** The same, or what goes by that name further in. */
export const inner = (node: DisplayNode, name: string): DisplayNode | null =>
  part(node, name) ?? within(node).find((each) => each.name === name) ?? null

export const is_control = (node: DisplayNode): boolean =>
  node instanceof Button ||
  node instanceof ListItem ||
  ['touchTap', 'touchBegin', 'touchEnd'].some((type) => node.has(type))

const control_of = (node: DisplayNode): DisplayNode | undefined => around(node).find(is_control)

/** Shares of a node's width and height, the middle first. */
const SPOTS = [0.5, 0.25, 0.75, 0.08, 0.92].flatMap((y, _, all) => all.map((x) => [x, y] as const))

/** A point of the node at which a finger hits what it should. */
export function spot(node: DisplayNode, right: (hit: DisplayNode) => boolean): Point | undefined {
  const { stage } = app
  return SPOTS.map(([x, y]) => node.toStage(x * node.width, y * node.height)).find(({ x, y }) => {
    const hit = x > 0 && y > 0 && x < stage.width && y < stage.height && stage.hitTest(x, y)
    return hit && right(hit)
  })
}

/** Where the node's own control hears a finger; not one that lies in it or on it. */
export const reach = (node: DisplayNode): Point | undefined =>
  spot(node, (hit) => control_of(hit) === control_of(node) && !!control_of(node))

/** The same, or else where a finger at least lands in the node, or under words that take no taps. */
export function aim(node: DisplayNode): Point | undefined {
  const view = shown().find((each) => each.contains(node))
  const under = (hit: DisplayNode) => node instanceof Label && !node.touchEnabled && !!view?.contains(hit)
  return reach(node) ?? spot(node, (hit) => node.contains(hit) || under(hit))
}

const PATH = /^[A-Za-z_]\w*(\.\w+)*$/

/** What the name means in that node; the best first. */
function named(root: DisplayNode, name: string): DisplayNode[] {
  const nodes = within(root)
  const [first = '', ...more] = PATH.test(name) ? name.split('.') : []
  const starts = nodes.flatMap((node) => {
    if (node instanceof List || !first) return []
    return node.name === first || node.constructor.name === first ? node : (part(node, first) ?? [])
  })
  const parts = more.reduce((found, id) => found.flatMap((node) => inner(node, id) ?? []), starts)
  const labels = nodes.filter((node) => node instanceof Label && node.text.includes(name))
  const rank = (label: DisplayNode) => (control_of(label) ? 0 : 2) + (words(label) === name ? 0 : 1)
  return [...parts.filter((node) => nodes.includes(node)), ...labels.sort((a, b) => rank(a) - rank(b))]
}

/**
 * What a target means, the front view's first:
 * - words that are shown, or some of them: "领取"
 * - a part, with as much of its way as is needed: "ok_b", "BuyAlertView.ok_b", "tab_list.2"
 * - one of these nearest to another: "每日签到 > 领取"
 */
export function find(target: string): DisplayNode[] {
  const [first = '', ...more] = target.split(' > ')
  const nearest = (node: DisplayNode, name: string) =>
    around(node).reduce<DisplayNode[]>((found, outer) => (found.length ? found : named(outer, name)), [])
  const { toast_g, words_g } = layers()
  return [...shown(), toast_g, words_g]
    .reverse()
    .flatMap((view) => more.reduce((found, name) => found.flatMap((node) => nearest(node, name)), named(view, first)))
}

/** Scrolls until the node stands in the middle of each window that it is in. */
export function scroll_to(node: DisplayNode): void {
  const limit = (value: number, end: number) => Math.max(0, Math.min(value, end))
  for (const scroller of around(node).slice(1)) {
    if (!(scroller instanceof Scroller) || !scroller.enabled) continue
    const middle = node.toStage(node.width / 2, node.height / 2)
    const { x, y } = scroller.toLocal(middle.x, middle.y)
    scroller.scrollH = limit(scroller.scrollH + x - scroller.width / 2, scroller.endH)
    scroller.scrollV = limit(scroller.scrollV + y - scroller.height / 2, scroller.endV)
  }
  app.stage.update()
}

/** The windows that a finger can move. */
export const scrollers = (): Scroller[] =>
  within(app.stage).filter(
    (node): node is Scroller =>
      node instanceof Scroller &&
      node.enabled &&
      node.endH + node.endV >= 1 &&
      !!spot(node, (hit) => node.contains(hit)),
  )

/** Shows what comes next in the window; after the end, the beginning. */
export function turn_page(scroller: Scroller): void {
  const { scrollH, scrollV, endH, endV, width, height } = scroller
  const next = (at: number, end: number, size: number) => (at >= end ? 0 : Math.min(end, at + size * 0.8))
  if (scrollH >= endH) scroller.scrollV = next(scrollV, endV, height)
  scroller.scrollH = next(scrollH, endH, width)
  app.stage.update()
}
