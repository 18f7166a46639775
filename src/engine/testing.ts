import type { WebGLRenderer } from 'pixi.js'
import { clock } from './clock'
import { createRenderer } from './display/renderer'
import { Stage } from './display/Stage'

const canvas = document.createElement('canvas')
let shared: Promise<WebGLRenderer> | null = null

/** Red, green, blue and alpha from 0 to 255. */
export type Pixel = [number, number, number, number]

/** A stage in the page's one renderer, with the clock in hand. */
export interface TestStage {
  stage: Stage
  renderer: WebGLRenderer
  /** Lets time pass, lays out and draws. */
  step(ms?: number): void
  /** The colour drawn at this point of the stage. */
  pixel(x: number, y: number): Pixel
}

/** Opens an empty stage; the one before it is closed. Small drawings are quicker, `resolution` 1 is exact to the pixel. */
export async function openStage(height = 1280, resolution = 0.25, width = 720): Promise<TestStage> {
  shared ??= createRenderer({ canvas, width, height, resolution })
  const renderer = await shared
  renderer.resize(width, height, resolution)
  document.body.append(canvas)
  clock.manual()
  const stage = new Stage(width, height)
  const draw = () => {
    stage.update()
    if (stage.view) renderer.render(stage.view)
  }
  return {
    stage,
    renderer,
    step(ms = 0) {
      clock.step(ms)
      draw()
    },
    pixel(x, y) {
      const { gl } = renderer
      const pixel = new Uint8Array(4)
      draw()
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
