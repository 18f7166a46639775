import { Ticker, type WebGLRenderer } from 'pixi.js'
import { app } from './app'
import { clock } from './clock'
import { listenToFingers } from './display/fingers'
import { createRenderer } from './display/renderer'
import type { Stage } from './display/Stage'
import { ROLL } from './display/Touch'
import { resources } from './pictures/resources'

/** Red, green, blue and alpha from 0 to 255. */
export type Pixel = [number, number, number, number]

/** The page's one renderer with an empty stage, and time standing still. */
export interface TestStage {
  stage: Stage
  renderer: WebGLRenderer
  /** Lets time pass, lays out and draws. */
  step(ms?: number): void
  /** Draw calls of one frame. */
  draws(): number
  /** The colour drawn at this point of the stage. */
  pixel(x: number, y: number): Pixel
}

const FRAME = 1000 / 60
/** In real ms: how often the renderer looks for textures that nobody uses any more. */
const CHORES = 1000
const canvas = document.createElement('canvas')
let shared: Promise<WebGLRenderer> | null = null

async function createShared(): Promise<WebGLRenderer> {
  // biome-ignore lint/style/noRestrictedGlobals: The clock stands still.
  setInterval(() => Ticker.system.update(), CHORES)
  document.body.append(canvas)
  listenToFingers(canvas, app)
  return createRenderer({ canvas, width: 720, height: 1280, resolution: 0.25 })
}

/** Opens an empty stage; the one before it is closed. Small drawings are quicker, `resolution` 1 is exact to the pixel. */
export async function openStage(height = 1280, resolution = 0.25, width = 720): Promise<TestStage> {
  shared ??= createShared()
  const renderer = await shared
  clock.manual()
  app.open(renderer, { width, height, resolution })
  const { stage } = app
  return {
    stage,
    renderer,
    step(ms = 0) {
      clock.step(ms)
      app.draw()
    },
    draws() {
      const { gl } = renderer
      const draw = gl.drawElements
      let draws = 0
      gl.drawElements = (...args) => {
        draws++
        draw.apply(gl, args)
      }
      app.draw()
      gl.drawElements = draw
      return draws
    },
    pixel(x, y) {
      const { gl } = renderer
      const pixel = new Uint8Array(4)
      stage.update()
      renderer.render(stage.view)
      gl.readPixels(
        x * resolution,
        canvas.height - 1 - Math.floor(y * resolution),
        1,
        1,
        gl.RGBA,
        gl.UNSIGNED_BYTE,
        pixel,
      )
      return [...pixel] as Pixel
    },
  }
}

/** Resolves when every picture that was asked for has been painted. */
export async function painted(): Promise<void> {
  while (resources.workshop?.busy) await new Promise(requestAnimationFrame)
}

/** The graphics chip forgets everything, and `meanwhile` happens before it can be used again. */
export async function loseContext(meanwhile: () => unknown = () => {}): Promise<void> {
  const context = (await shared)?.gl.getExtension('WEBGL_lose_context')
  const heard = (type: string) =>
    // biome-ignore lint/style/noRestrictedGlobals: The clock stands still.
    new Promise((done) => canvas.addEventListener(type, () => setTimeout(done), { once: true }))
  const lost = heard('webglcontextlost')
  context?.loseContext()
  await lost
  await meanwhile()
  const restored = heard('webglcontextrestored')
  context?.restoreContext()
  await restored
}

/** A finger at a point of the stage, as the browser reports it. */
export function finger(type: 'down' | 'move' | 'up' | 'cancel', x: number, y: number, id = 1): void {
  const page = canvas.getBoundingClientRect()
  const event = new PointerEvent(`pointer${type}`, {
    bubbles: true,
    pointerId: id,
    clientX: page.left + (x / app.stage.width) * page.width,
    clientY: page.top + (y / app.stage.height) * page.height,
  })
  Object.defineProperty(event, 'timeStamp', { value: clock.now() })
  canvas.dispatchEvent(event)
}

export function tap(x: number, y: number): void {
  finger('down', x, y)
  finger('up', x, y)
}

/** A finger that moves evenly for `ms`, a step each frame. */
export function drag(fromX: number, fromY: number, toX: number, toY: number, ms = 200): void {
  const steps = Math.ceil(ms / FRAME)
  finger('down', fromX, fromY)
  for (let i = 1; i <= steps; i++) {
    clock.step(ms / steps)
    finger('move', fromX + ((toX - fromX) * i) / steps, fromY + ((toY - fromY) * i) / steps)
  }
  finger('up', toX, toY)
}

/** A drag that moves a scroller's content by exactly that way: what a tap may roll comes on top. */
export function pull(fromX: number, fromY: number, toX: number, toY: number, ms?: number): void {
  const longer = 1 + ROLL / Math.hypot(toX - fromX, toY - fromY)
  drag(fromX, fromY, fromX + (toX - fromX) * longer, fromY + (toY - fromY) * longer, ms)
}
