import 'pixi.js/browser'
import { WebGLRenderer } from 'pixi.js'

/** More texture units a batch than this make its shader slower than the batches saved. */
const BATCH_TEXTURES = 16

export interface RendererOptions {
  canvas: HTMLCanvasElement
  width: number
  height: number
  /** Device pixels for each unit of the stage. */
  resolution: number
}

/** Rejects when the browser gives no WebGL. */
export async function createRenderer(options: RendererOptions): Promise<WebGLRenderer> {
  const renderer = new WebGLRenderer<HTMLCanvasElement>()
  await renderer.init({ ...options, background: 0, antialias: false, skipExtensionImports: true })
  Object.assign(renderer.limits, { maxBatchableTextures: BATCH_TEXTURES })
  return renderer
}
