import { type Box, type Drawing, read } from '../pictures/drawing'
import { packPage } from '../pictures/page'
import { type Brush, bounds, brush, paint } from '../pictures/paint'
import type { Build } from './armature'

/** One picture of something that moves, drawn on the canvas that all its pictures share. */
export interface Cutting {
  svg: string
  /** Where it hangs on its bone. */
  joint: readonly [x: number, y: number]
  /** What of it counts. Pictures that meet are cut on whole pixels here, or a seam would show. */
  box?: Box
  /** Lies within others and needs no edge of its own. */
  inner?: boolean
}

/** Something that moves, taken apart. */
export interface Cutout extends Build {
  pictures: Record<string, Cutting>
  /** Width of the ivory edge. Edges lie below all pictures, so that one edge runs around the whole figure. */
  rim: number
}

/** A picture on the page: its pixels, and its corner in units from the joint. */
export interface Part {
  place: Box
  left: number
  top: number
}

/** All pictures of one figure on one page. "head~" is the edge of "head". */
export interface Sheet extends Build {
  parts: Record<string, Part>
}

interface Piece {
  name: string
  drawing: Drawing
  rim: number
  joint: Cutting['joint']
  /** Its corner on the drawing, in pixels. */
  left: number
  top: number
  width: number
  height: number
}

/** What is drawn is looked up on a sketch this many times smaller. */
const COARSE = 10
/** The sketch does not show the last units of a round edge. */
const SPARE = 4

/** Edges of what a drawing shows within `box`, in its own units. */
function seenOf(drawing: Drawing, rim: number, box: Box = drawing.box): Box | null {
  const [x, y, width, height] = drawing.box
  const sketch = brush(width / COARSE, height / COARSE)
  sketch.scale(1 / COARSE, 1 / COARSE)
  sketch.translate(-x, -y)
  paint(sketch, drawing, rim)
  const seen = bounds(sketch)
  if (!seen) return null
  const [left, top, right, bottom] = seen.map((edge, i) => edge * COARSE + (i % 2 ? y : x)) as Box
  return [
    Math.max(left - SPARE, box[0]),
    Math.max(top - SPARE, box[1]),
    Math.min(right + SPARE, box[0] + box[2]),
    Math.min(bottom + SPARE, box[1] + box[3]),
  ]
}

function pieces({ pictures, rim }: Cutout, scale: number): Piece[] {
  const drawings = new Map<string, Drawing>()
  return Object.entries(pictures).flatMap(([name, { svg, joint, box, inner }]) => {
    const drawing = drawings.get(svg) ?? read(svg)
    drawings.set(svg, drawing)
    const seen = seenOf(drawing, rim, box)
    if (!seen) return []
    const [left, top, right, bottom] = seen.map((edge) => Math.round(edge * scale)) as Box
    const piece = { name, drawing, joint, left, top, width: right - left, height: bottom - top, rim: 0 }
    return inner || !rim ? [piece] : [piece, { ...piece, name: `${name}~`, rim }]
  })
}

/** Paints everything that a figure shows onto one page, `scale` pixels to each of its units. */
export function paintSheet(cutout: Cutout, scale: number): { page: Brush; sheet: Sheet } {
  const { page: size, places } = packPage(pieces(cutout, scale))
  const page = brush(size.width, size.height)
  const parts: Sheet['parts'] = {}
  for (const [{ name, drawing, rim, joint, left, top }, place] of places) {
    page.save()
    page.beginPath()
    page.rect(...place)
    page.clip()
    page.translate(place[0] - left, place[1] - top)
    page.scale(scale, scale)
    paint(page, drawing, rim)
    page.restore()
    parts[name] = { place, left: left / scale - joint[0], top: top / scale - joint[1] }
  }
  return { page, sheet: { parts, joints: cutout.joints, own: cutout.own } }
}
