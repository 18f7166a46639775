import { type Cutout, paintSheet, type Sheet } from '../motion/sheet'
import { report } from '../report'
import { type Box, type Drawing, read } from './drawing'
import { packPage } from './page'
import { type Brush, brush, paint } from './paint'

/** What can be drawn, as SVG text. Comes from `content/`. */
export interface Artwork {
  /** The picture of a key, or null when there is none. */
  draw(key: string): string | null
  /** What stands on the kit's page, by key. */
  kit: Record<string, string>
  /** Something that moves, taken apart, or null when there is none. */
  cut?(key: string): Cutout | null
}

export type Pixels = ImageBitmap | HTMLCanvasElement | ImageData

export type Task =
  /** One picture that fills this many pixels. */
  | { kind: 'picture'; key: string; width: number; height: number }
  /** The whole kit on one page, `scale` pixels to each unit. */
  | { kind: 'kit'; scale: number }
  /** All parts of something that moves on one page, `scale` pixels to each of its units. */
  | { kind: 'sheet'; key: string; scale: number }

export interface Answer {
  pixels: Pixels
  /** Where the parts of a page are, in pixels. */
  parts?: Record<string, Box>
  sheet?: Sheet
}

function fillBox(c: Brush, drawing: Drawing, [left, top, width, height]: Box): void {
  const [x, y, across, down] = drawing.box
  c.save()
  c.beginPath()
  c.rect(left, top, width, height)
  c.clip()
  c.translate(left, top)
  c.scale(width / across, height / down)
  c.translate(-x, -y)
  paint(c, drawing)
  c.restore()
}

/**
 * A worker hands over its canvas's pixels; where canvases cannot leave the page, it is the picture itself. WebKit makes
 * all that is translucent too bright in a texture of `transferToImageBitmap`.
 */
const finished = (c: Brush): Pixels =>
  'convertToBlob' in c.canvas ? c.getImageData(0, 0, c.canvas.width, c.canvas.height) : c.canvas

export function perform(task: Task, { draw, kit, cut }: Artwork): Answer | null {
  if (task.kind === 'picture') {
    const text = draw(task.key)
    if (!text) return null
    const c = brush(task.width, task.height)
    fillBox(c, read(text), [0, 0, task.width, task.height])
    return { pixels: finished(c) }
  }
  if (task.kind === 'sheet') {
    const cutout = cut?.(task.key)
    if (!cutout) return null
    const { page, sheet } = paintSheet(cutout, task.scale)
    return { pixels: finished(page), sheet }
  }
  const list = Object.entries(kit).map(([key, text]) => {
    const drawing = read(text)
    const [width, height] = drawing.box.slice(2).map((length) => Math.ceil(length * task.scale)) as [number, number]
    return { key, drawing, width, height }
  })
  const { page, places } = packPage(list)
  const c = brush(page.width, page.height)
  for (const [{ drawing }, place] of places) fillBox(c, drawing, place)
  return { pixels: finished(c), parts: Object.fromEntries([...places].map(([{ key }, place]) => [key, place])) }
}

function attempt(task: Task, artwork: Artwork): Answer | null {
  try {
    return perform(task, artwork)
  } catch (error) {
    console.error(`Cannot paint ${JSON.stringify(task)}`, error)
    return null
  }
}

/**
 * Makes a worker paint what the page orders. It starts with the `first` artwork, and fetches the `whole` for the first
 * picture that this lacks. A worker that cannot fetch it fails, and so leaves its jobs to the others.
 */
export function serve(first: Artwork, whole: () => Promise<Artwork>): void {
  self.onmessage = async ({ data: { id, task } }: MessageEvent<{ id: number; task: Task }>) => {
    try {
      const answer = attempt(task, first) ?? attempt(task, await whole())
      self.postMessage({ id, answer }, { transfer: answer ? [(answer.pixels as ImageData).data.buffer] : [] })
    } catch (error) {
      report(error)
    }
  }
}
