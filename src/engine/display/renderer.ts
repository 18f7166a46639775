import { extensions, FilterPipe, FilterSystem, GCManagedHash, GlLimitsSystem, Ticker, WebGLRenderer } from 'pixi.js'
import { installText } from '../text/LabelPipe'
import { installClip } from './ClipPipe'
import { installPaint } from './PaintPipe'

interface RendererOptions {
  canvas: HTMLCanvasElement
  width: number
  height: number
  /** Device pixels for each unit of the stage. */
  resolution: number
  /** The colour behind everything. */
  background?: number
}

// PixiJS's own start also brings its events and accessibility, which the client does not use.
extensions.add(FilterSystem, FilterPipe)
installPaint()
installClip()
installText()

// The renderer's own chores would ask for each frame of the display. Whoever draws the frames calls them.
Ticker.system.autoStart = false

const { remove } = GCManagedHash.prototype

/** PixiJS would keep a place for each picture that was closed until there are ten thousand of them. */
GCManagedHash.prototype.remove = function removeWithPlace(item, ...rest) {
  remove.call(this, item, ...rest)
  if (this.items[item.uid] === null) delete this.items[item.uid]
}

const limits: { contextChange(gl: WebGL2RenderingContext): void } = GlLimitsSystem.prototype
const { contextChange } = limits

/** PixiJS tries ever shorter shaders until one compiles: where the GPU is lost again at once, none does, and the page would hang. */
limits.contextChange = function unlessLost(gl) {
  if (gl.isContextLost()) throw new Error('The GPU is lost.')
  contextChange.call(this, gl)
}

/** Rejects where the browser has no WebGL 2, or has just lost its GPU. */
export async function createRenderer(options: RendererOptions): Promise<WebGLRenderer> {
  const renderer = new WebGLRenderer<HTMLCanvasElement>()
  await renderer.init({ background: 0, ...options, antialias: false, skipExtensionImports: true })
  if (renderer.context.webGLVersion < 2) throw new Error('This browser has no WebGL 2.')
  return renderer
}
