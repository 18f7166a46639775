import { layers } from '#core/views/layers'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Rect } from '#engine/display/Rect'
import { Animation } from '#engine/motion/Animation'
import { running } from '#engine/motion/tween'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { Component } from '#engine/skin/Component'
import { Label } from '#engine/text/Label'
import { TextInput } from '#engine/text/TextInput'
import { CompareUI } from '#ui/growth/CompareUI'
import { colors } from '#ui/theme/colors'
import { art } from '../../content/art/art'
import { names_somebody } from '../member/longest'

/** On the stage. */
type Area = readonly [left: number, top: number, right: number, bottom: number]

/** Pixels that nobody notices. */
const SLACK = 3
/** The share of a line's height that is empty, above its characters and again below. */
const LEADING = 0.15
/** Below this, text can hardly be read. */
const LEAST_CONTRAST = 2.5
const RAW = /undefined|NaN|Infinity|\bnull\b|\[object|\{\d|\.\d{6}/

function area(node: DisplayNode, { x = 0, y = 0, width = node.width, height = node.height } = {}): Area {
  const a = node.toStage(x, y)
  const b = node.toStage(x + width, y + height)
  return [Math.min(a.x, b.x), Math.min(a.y, b.y), Math.max(a.x, b.x), Math.max(a.y, b.y)]
}

const shared = (a: Area, b: Area): Area => [
  Math.max(a[0], b[0]),
  Math.max(a[1], b[1]),
  Math.min(a[2], b[2]),
  Math.min(a[3], b[3]),
]
const solid = ([left, top, right, bottom]: Area) => right - left > SLACK && bottom - top > SLACK
const inside = (a: Area, b: Area) =>
  a[0] >= b[0] - SLACK && a[1] >= b[1] - SLACK && a[2] <= b[2] + SLACK && a[3] <= b[3] + SLACK

/** "AlertView.ok_b"; a ">" for each step from the nearest part down to a node that has no id. */
export function path(node: DisplayNode): string {
  for (let host = node.parent; host; host = host.parent) {
    const id = host instanceof Component && Object.entries(host.parts).find(([, part]) => part === node)?.[0]
    if (id) return `${host.name || host.constructor.name}.${id}`
  }
  if (node instanceof Component) return node.name || node.constructor.name
  return node.parent ? `${path(node.parent)}>` : ''
}

const quoted = (label: Label): string => `${path(label)} ${JSON.stringify(label.text.slice(0, 24))}`

interface Seen {
  node: DisplayNode
  /** What clips and masks leave of it. */
  window?: Area | undefined
  /** It or what it stands on is on its way, as floating numbers are. */
  moving?: boolean
}

/** What is drawn, from back to front. */
function* seen({ node, window, moving }: Seen): Iterable<Seen> {
  if (!node.visible || !node.alpha) return
  for (const cut of [node.clip && area(node, node.clip), node.mask?.parent && area(node.mask)])
    if (cut) window = shared(cut, window ?? cut)
  moving ||= node instanceof Animation || [...running].some(({ target }) => target === node)
  yield { node, window, moving }
  for (const child of node.children) yield* seen({ node: child, window, moving })
}

const keyOf = (node: DisplayNode): string =>
  node instanceof Picture && typeof node.source === 'string' ? node.source : ''

const linesOf = (label: Label): Area[] =>
  label.lines.map(({ x, y, width, height }) =>
    area(label, { x, y: y + height * LEADING, width, height: height * (1 - 2 * LEADING) }),
  )

/** What a text stands on: the colour of an area, or nothing where a picture shows several. */
interface Ground {
  cover: Area
  color?: number | undefined
}

function ground_of(node: DisplayNode): Ground | undefined {
  const key = keyOf(node)
  if (key.startsWith('pattern-')) return undefined
  if (node instanceof Rect) return { cover: area(node), color: node.alpha === 1 ? node.color : undefined }
  return key ? { cover: area(node), color: key === 'plate_png' ? colors.plum : undefined } : undefined
}

/** Between 0 and 1, as an eye sees it. */
function lightness(color: number): number {
  const [red = 0, green = 0, blue = 0] = [color >> 16, (color >> 8) & 255, color & 255].map(
    (part) => (part / 255) ** 2.2,
  )
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

function contrast(a: number, b: number): number {
  const [dark = 0, light = 0] = [lightness(a), lightness(b)].sort((one, other) => one - other)
  return (light + 0.05) / (dark + 0.05)
}

/** Do characters without an outline have nearly the colour of what they stand on? */
function fades(label: Label, grounds: readonly Ground[], window: Area): boolean {
  const boxes = linesOf(label)
  return label.lines.some(({ pieces }, at) => {
    const box = shared(boxes[at] ?? window, window)
    const color = solid(box) ? grounds.findLast(({ cover }) => inside(box, cover))?.color : undefined
    return (
      color !== undefined && pieces.some(({ look }) => !look.stroke && contrast(look.color, color) < LEAST_CONTRAST)
    )
  })
}

function overflows(label: Label): boolean {
  if (label instanceof TextInput) return false
  const empty = 2 * LEADING * (label.lines[0]?.height ?? 0)
  return label.textHeight - empty > label.height + SLACK || label.textWidth > label.width + SLACK
}

/** Does it promise a step that leads to where it began? */
const stands_still = ({ old_t, new_t }: CompareUI): boolean => !!old_t?.present && old_t.text === new_t.text

/**
 * What a player would see at once to be wrong: raw values, text that is cut, off the stage, on other text or as dark as
 * its ground, pictures that there are not, and steps that change nothing. A line for each, but for those that match one
 * of `intended`.
 */
export function flaws(stage: DisplayNode, intended: readonly RegExp[] = []): string[] {
  const found = new Set<string>()
  const whole = area(stage)
  const floors = new Set<DisplayNode | null>(Object.values(layers()))
  /** The lines that nothing has covered yet. */
  let written: { label: Label; box: Area }[] = []
  const grounds: Ground[] = []
  for (const { node, window, moving } of seen({ node: stage })) {
    const key = keyOf(node)
    if (key && (RAW.test(key) || !resources.has(key))) found.add(`${path(node)}: there is no picture "${key}"`)
    if (floors.has(node.parent)) written = []
    if (key || node instanceof Rect) {
      const cover = area(node)
      written = written.filter(({ box }) => !inside(box, cover))
    }
    if (node instanceof CompareUI && stands_still(node)) found.add(`${path(node)} compares a step with itself`)
    grounds.push(...[ground_of(node) ?? []].flat())
    if (!(node instanceof Label) || !node.text.trim()) continue
    const say = (what: string) => found.add(`${quoted(node)} ${what}`)
    if (RAW.test(node.text)) say('shows a raw value')
    if (!moving && fades(node, grounds, window ?? whole)) say('can hardly be read on its ground')
    if (overflows(node)) say('does not fit its label')
    if (node.fontFamily === 'title' && names_somebody(node.text)) say('names somebody in the typeface of titles')
    for (const line of moving ? [] : linesOf(node)) {
      if (!window && !inside(line, whole)) say('leaves the stage')
      const box = shared(line, window ?? whole)
      // The same words twice are a shadow or an outline.
      const under = written.find((other) => other.label.text !== node.text && solid(shared(other.box, box)))
      if (under) say(`lies on ${quoted(under.label)}`)
      written.push({ label: node, box })
    }
  }
  return [...found].filter((flaw) => !intended.some((pattern) => pattern.test(flaw)))
}

/** Keys that only the last rule of the art knows, which draws some thing for any name: misspelt, or not drawn yet. */
export function guessedPictures(stage: DisplayNode): string[] {
  const { files, kit, rules } = art.manifest
  const known = rules.slice(0, -1).map(([pattern]) => new RegExp(pattern))
  const keys = new Set([...seen({ node: stage })].map(({ node }) => keyOf(node).replace(/\?.*/, '')))
  return [...keys].filter(
    (key) => resources.size(key) && !(key in files || key in kit || known.some((rule) => rule.test(key))),
  )
}
