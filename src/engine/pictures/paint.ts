import { type Drawing, numbers, type Shape } from './drawing'

export type Brush = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D

/** The ivory edge of cut paper: how far it reaches beyond the shape, in pixels. */
interface Rim {
  width: number
  colour: string
}

const IVORY = '#F7EAD2'
/** What a clip lets through is looked up on a sketch this many times smaller. */
const COARSE = 16
/** A rim drawn by the art's filter is this many times as wide as the filter's blur. */
const BLUR_TO_RIM = 1.27

/** A canvas painted by the processor: in a worker that is ready at once, and leaves the graphics chip to the game. */
export function brush(width: number, height: number): Brush {
  const size = { width: Math.max(1, Math.ceil(width)), height: Math.max(1, Math.ceil(height)) }
  const canvas =
    typeof OffscreenCanvas === 'undefined'
      ? Object.assign(document.createElement('canvas'), size)
      : new OffscreenCanvas(size.width, size.height)
  return canvas.getContext('2d', { willReadFrequently: true }) as Brush
}

/**
 * Paints a drawing in its own units: set the brush's origin and scale first. With `rim`, a width in these units, only the
 * rim's shape is painted.
 *
 * Browsers decode SVG on the page's own thread only, and are slow at the filter that makes the ivory rim; here every
 * shape is first stroked a little wider. Known are paths, circles, ellipses, rects, groups, transforms, clips, patterns,
 * the opacity of single shapes, and one filter, which always means "rim".
 */
export function paint(c: Brush, { inside, ids }: Drawing, rim = 0): void {
  const edge = rim ? { width: rim * stretch(c), colour: IVORY } : null
  for (const shape of inside) draw(c, shape, ids, edge)
}

type Ids = Drawing['ids']

const linked = (ids: Ids, url = '') => ids.get(url.slice('url(#'.length, -1))

function draw(c: Brush, shape: Shape, ids: Ids, edge: Rim | null): void {
  const { tag, attributes, matrix } = shape
  if (tag === 'pattern' || tag === 'clipPath' || tag === 'filter') return
  const clip = linked(ids, attributes['clip-path'])?.inside[0]?.path ?? null
  c.save()
  if (matrix) c.transform(...matrix)
  if (edge) drawRim(c, shape, ids, edge, clip)
  else if (clip) drawClipped(c, shape, ids, clip)
  else drawPlain(c, shape, ids)
  c.restore()
}

function drawPlain(c: Brush, { attributes, path, style, inside }: Shape, ids: Ids): void {
  if (attributes.opacity) c.globalAlpha *= Number(attributes.opacity)
  if (attributes.filter) {
    const [blur, , , flood] = linked(ids, attributes.filter)?.inside ?? []
    const width = Number(blur?.attributes.stdDeviation) * BLUR_TO_RIM * stretch(c)
    const colour = flood?.attributes['flood-color'] ?? IVORY
    for (const shape of inside) draw(c, shape, ids, { width, colour })
  }
  if (path && style.fill !== 'none') {
    const tile = style.fill.startsWith('url') ? linked(ids, style.fill) : undefined
    c.fillStyle = tile ? tiled(c, tile, ids) : style.fill
    c.fill(path, attributes['fill-rule'] === 'evenodd' ? 'evenodd' : 'nonzero')
  }
  if (path && style.stroke !== 'none') {
    c.strokeStyle = style.stroke
    c.lineWidth = Number(style['stroke-width'])
    c.lineCap = style['stroke-linecap'] as CanvasLineCap
    c.lineJoin = style['stroke-linejoin'] as CanvasLineJoin
    c.setLineDash(numbers(attributes['stroke-dasharray']))
    c.stroke(path)
  }
  for (const shape of inside) draw(c, shape, ids, null)
}

function drawRim(c: Brush, { path, style, inside }: Shape, ids: Ids, edge: Rim, clip: Path2D | null): void {
  const grow = (edge.width / stretch(c)) * 2
  // what is clipped fills its clip, so the clip is its outline
  if (clip) {
    widen(c, clip, true, grow, edge.colour)
    return
  }
  const line = style.stroke === 'none' ? 0 : Number(style['stroke-width'])
  if (path) widen(c, path, style.fill !== 'none', grow + line, edge.colour)
  for (const shape of inside) draw(c, shape, ids, edge)
}

function widen(c: Brush, path: Path2D, filled: boolean, width: number, colour: string): void {
  c.fillStyle = colour
  c.strokeStyle = colour
  c.lineWidth = width
  c.lineCap = 'round'
  c.lineJoin = 'round'
  if (filled) c.fill(path)
  c.stroke(path)
}

/** `clip()` has hard edges on canvases like ours: paint apart, keep what the clip covers. */
function drawClipped(c: Brush, shape: Shape, ids: Ids, clip: Path2D): void {
  const { a, b, c: m, d, e, f } = c.getTransform()
  const sketch = brush(c.canvas.width / COARSE, c.canvas.height / COARSE)
  sketch.setTransform(a / COARSE, b / COARSE, m / COARSE, d / COARSE, e / COARSE, f / COARSE)
  sketch.fill(clip)
  const seen = bounds(sketch)
  if (!seen) return
  const [left, top, right, bottom] = seen.map((edge) => edge * COARSE) as Edges
  const layer = brush(right - left, bottom - top)
  layer.setTransform(a, b, m, d, e - left, f - top)
  layer.save()
  drawPlain(layer, shape, ids)
  layer.restore()
  layer.globalCompositeOperation = 'destination-in'
  layer.fill(clip)
  c.resetTransform()
  c.drawImage(layer.canvas, left, top)
}

/** A tile is painted on whole pixels and scaled back, or seams would show. */
function tiled(c: Brush, tile: Shape, ids: Ids): CanvasPattern | string {
  const width = Number(tile.attributes.width)
  const height = Number(tile.attributes.height)
  const size = stretch(c)
  const small = brush(width * size, height * size)
  const across = small.canvas.width / width
  const down = small.canvas.height / height
  small.scale(across, down)
  for (const shape of tile.inside) draw(small, shape, ids, null)
  const pattern = c.createPattern(small.canvas, 'repeat')
  pattern?.setTransform(new DOMMatrix([1 / across, 0, 0, 1 / down, 0, 0]))
  return pattern ?? 'transparent'
}

export type Edges = [left: number, top: number, right: number, bottom: number]

/** The edges of all that is not empty. */
export function bounds(c: Brush): Edges | null {
  const { width, height } = c.canvas
  const pixels = new Uint32Array(c.getImageData(0, 0, width, height).data.buffer)
  const seen: Edges = [width, height, 0, 0]
  for (let i = 0; i < pixels.length; i++) {
    if (!pixels[i]) continue
    const x = i % width
    const y = Math.floor(i / width)
    if (x < seen[0]) seen[0] = x
    if (y < seen[1]) seen[1] = y
    if (x >= seen[2]) seen[2] = x + 1
    if (y >= seen[3]) seen[3] = y + 1
  }
  return seen[2] ? seen : null
}

/** How many pixels one unit is. */
function stretch(c: Brush): number {
  const { a, b } = c.getTransform()
  return Math.hypot(a, b)
}
