import { type Matrix, multiply } from '../matrix'

/** Our SVG as a tree that can be painted often. What the art may use is listed at `paint`. */
export interface Drawing {
  /** x, y, width and height of what is shown, in the drawing's own units. */
  box: Box
  inside: Shape[]
  ids: Map<string, Shape>
}

export type Box = [x: number, y: number, width: number, height: number]

export interface Shape {
  tag: string
  attributes: Record<string, string>
  inside: Shape[]
  style: Style
  path: Path2D | null
  matrix: Matrix | null
}

interface Style {
  fill: string
  stroke: string
  'stroke-width': string
  'stroke-linecap': string
  'stroke-linejoin': string
}

const PLAIN: Style = {
  fill: '#000',
  stroke: 'none',
  'stroke-width': '1',
  'stroke-linecap': 'butt',
  'stroke-linejoin': 'miter',
}

export const numbers = (text = ''): number[] => (text.match(/-?[\d.]+(?:e-?\d+)?/g) ?? []).map(Number)

function turn(degrees: number): Matrix {
  const angle = (degrees * Math.PI) / 180
  return [Math.cos(angle), Math.sin(angle), -Math.sin(angle), Math.cos(angle), 0, 0]
}

function move(kind: string, values: number[]): Matrix {
  const [a = 0, b, c = 0, d = 0, x = 0, y = 0] = values
  if (kind === 'translate') return [1, 0, 0, 1, a, b ?? 0]
  if (kind === 'scale') return [a, 0, 0, b ?? a, 0, 0]
  if (kind === 'rotate') return turn(a)
  return [a, b ?? 0, c, d, x, y]
}

const transform = (text: string): Matrix =>
  [...text.matchAll(/(\w+)\(([^)]*)\)/g)]
    .map(([, kind = '', values]) => move(kind, numbers(values)))
    .reduce(multiply, [1, 0, 0, 1, 0, 0])

/** With rounded corners; older browsers have no `roundRect`. */
function traceBox(path: Path2D, x: number, y: number, width: number, height: number, radius: number): void {
  const right = x + width
  const bottom = y + height
  path.moveTo(x + radius, y)
  path.arcTo(right, y, right, bottom, radius)
  path.arcTo(right, bottom, x, bottom, radius)
  path.arcTo(x, bottom, x, y, radius)
  path.arcTo(x, y, right, y, radius)
  path.closePath()
}

function outline(tag: string, attributes: Record<string, string>): Path2D | null {
  if (tag === 'path') return new Path2D(attributes.d)
  const value = (name: string) => Number(attributes[name] ?? 0)
  const path = new Path2D()
  if (tag === 'circle') path.arc(value('cx'), value('cy'), value('r'), 0, 2 * Math.PI)
  else if (tag === 'ellipse') path.ellipse(value('cx'), value('cy'), value('rx'), value('ry'), 0, 0, 2 * Math.PI)
  else if (tag === 'rect') traceBox(path, value('x'), value('y'), value('width'), value('height'), value('rx'))
  else return null
  return path
}

const inherit = (attributes: Record<string, string>, above: Style): Style => ({
  fill: attributes.fill ?? above.fill,
  stroke: attributes.stroke ?? above.stroke,
  'stroke-width': attributes['stroke-width'] ?? above['stroke-width'],
  'stroke-linecap': attributes['stroke-linecap'] ?? above['stroke-linecap'],
  'stroke-linejoin': attributes['stroke-linejoin'] ?? above['stroke-linejoin'],
})

export function read(text: string): Drawing {
  const drawing: Drawing = { box: [0, 0, 0, 0], inside: [], ids: new Map() }
  const open: { inside: Shape[]; style: Style }[] = [{ inside: drawing.inside, style: PLAIN }]
  for (const [, end, tag = '', rest = '', empty] of text.matchAll(/<(\/?)([a-zA-Z]+)([^>]*?)(\/?)>/g)) {
    const above = open.at(-1)
    if (end || !above) {
      open.pop()
      continue
    }
    const attributes = Object.fromEntries(
      [...rest.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value]),
    )
    const shape: Shape = {
      tag,
      attributes,
      inside: [],
      style: inherit(attributes, above.style),
      path: outline(tag, attributes),
      matrix: attributes.transform ? transform(attributes.transform) : null,
    }
    if (tag === 'svg') drawing.box = numbers(attributes.viewBox) as Box
    if (attributes.id) drawing.ids.set(attributes.id, shape)
    above.inside.push(shape)
    if (!empty) open.push(shape)
  }
  return drawing
}
