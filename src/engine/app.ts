import { Ticker, type WebGLRenderer } from 'pixi.js'
import { clock } from './clock'
import { watchChanges } from './display/changes'
import { listenToFingers } from './display/fingers'
import { createRenderer } from './display/renderer'
import { Stage } from './display/Stage'
import { type StageSize, stageSize } from './display/stageSize'
import { Touch } from './display/Touch'

/**
 * What is shown on the page's canvas. The stage tells 'resize', 'pause' and 'resume', 'lost' when the GPU has forgotten
 * everything and nothing can be drawn, and 'restored' when it can again.
 */
class App {
  stage = new Stage(0, 0)
  /** The player's fingers. */
  touch = new Touch(this.stage)
  /** Something moves that is watched with idle hands: each frame is drawn. */
  watched = false
  /** The page shows something else in place of the canvas: the stage goes on, but nothing is drawn. */
  covered = false
  private drawing: { renderer: WebGLRenderer; changed: (stage: Stage) => boolean } | null = null

  constructor() {
    clock.onFrame(() => this.touch.look())
  }

  get renderer(): WebGLRenderer {
    if (!this.drawing) throw new Error('The engine has not started.')
    return this.drawing.renderer
  }

  /** Begins with an empty stage. */
  open(renderer: WebGLRenderer, size: StageSize): void {
    if (renderer !== this.drawing?.renderer) this.drawing = { renderer, changed: watchChanges(renderer) }
    this.stage.close()
    this.stage = new Stage(size.width, size.height)
    this.touch = new Touch(this.stage)
    renderer.resize(size.width, size.height, size.resolution)
  }

  resize(size: StageSize): void {
    this.renderer.resize(size.width, size.height, size.resolution)
    this.stage.width = size.width
    this.stage.height = size.height
    this.stage.emit('resize')
  }

  /** Lays out, and draws when anything looks different: does it? */
  draw(): boolean {
    this.stage.update()
    const changed = !this.covered && !!this.drawing?.changed(this.stage)
    if (changed) this.renderer.render(this.stage.view)
    return changed
  }
}

export const app = new App()

interface StartOptions {
  /** The canvas fills it. */
  parent: HTMLElement
  /** The colour behind everything. */
  background?: number
}

/** Some web views have no size yet when the page starts. */
const pageSize = (page: HTMLElement): StageSize =>
  stageSize(page.clientWidth || 1, page.clientHeight || 1, window.devicePixelRatio)

/** Starts the engine. Where there is no WebGL the promise is rejected. */
export async function start({ parent, background = 0 }: StartOptions): Promise<void> {
  const canvas = document.createElement('canvas')
  canvas.style.cssText = 'display: block; width: 100%; height: 100%'
  const size = pageSize(parent)
  app.open(await createRenderer({ canvas, background, ...size }), size)
  parent.replaceChildren(canvas)
  listenToFingers(canvas, app)
  canvas.addEventListener('webglcontextlost', () => app.stage.emit('lost'))
  canvas.addEventListener('webglcontextrestored', () => app.stage.emit('restored'))
  new ResizeObserver(() => app.resize(pageSize(parent))).observe(parent)
  runFrames()
}

/**
 * Once no finger has touched the screen for so many ms, the game moves and is drawn only this often, in ms: that saves the
 * battery.
 */
const IDLE = 5000
const APART = 30

/** Time stands still while the page is hidden. */
export function runFrames(): void {
  let last = 0
  let touched = 0
  let still = 0
  const ask = () => {
    clearTimeout(still)
    still = 0
    requestAnimationFrame(frame)
  }
  const frame = (time: number) => {
    const idle = !app.watched && time - touched > IDLE
    if (idle && time - last < APART) return ask()
    let drawn = true
    try {
      // A frame of the display may have begun before the last look.
      clock.frame(last && Math.max(0, time - last))
      last = time
      Ticker.system.update(time)
      drawn = app.draw()
    } finally {
      if (drawn || !idle) ask()
      // Whatever the game does with a frame, the browser has as much work with it: a still screen asks for none.
      // biome-ignore lint/style/noRestrictedGlobals: the game's own clock moves by this
      else still = Number(setTimeout(look, APART))
    }
  }
  const look = () => {
    if (document.hidden) ask()
    // biome-ignore lint/nursery/noJsRestrictedProperties: the frames' time, which moves the game's clock
    else frame(performance.now())
  }
  for (const type of ['pointerdown', 'pointermove'])
    window.addEventListener(type, () => {
      touched = last
      if (still) ask()
    })
  ask()
  document.addEventListener('visibilitychange', () => {
    last = 0
    app.touch.cancelAll()
    app.stage.emit(document.hidden ? 'pause' : 'resume')
  })
}
