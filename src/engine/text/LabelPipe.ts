import { ExtensionType, extensions, type InstructionSet, type RenderPipe, type WebGLRenderer } from 'pixi.js'
import { clock } from '../clock'
import { glyphs } from './glyphs'
import type { LabelView } from './LabelView'

/** Frames from one look at the scales of labels to the next. */
const SCALE_CHECK = 20

/** Hands labels to PixiJS's batches. */
class LabelPipe implements RenderPipe<LabelView> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'label' }
  private frame = 0

  constructor(private readonly renderer: WebGLRenderer) {
    renderer.runners.contextChange.add(this)
    renderer.runners.prerender.add(this)
    clock.onFrame(() => this.followScales())
  }

  /** A new or restored context has no pages. */
  contextChange(): void {
    glyphs.renderer = this.renderer
    glyphs.reset()
  }

  /** Pages belong to the renderer that draws, and to its resolution. */
  prerender(): void {
    const { renderer } = this
    if (renderer === glyphs.renderer && renderer.resolution === glyphs.resolution) return
    Object.assign(glyphs, { renderer, resolution: renderer.resolution })
    glyphs.reset()
  }

  private followScales(): void {
    if (++this.frame % SCALE_CHECK === 0) for (const view of glyphs.views) view.followScale()
  }

  validateRenderable(view: LabelView): boolean {
    return view.build()
  }

  addRenderable(view: LabelView, instructions: InstructionSet): void {
    view.build()
    for (const quads of view.quads) this.renderer.renderPipes.batch.addToBatch(quads, instructions)
  }

  updateRenderable(view: LabelView): void {
    for (const quads of view.quads) quads._batcher.updateElement(quads)
  }

  destroy(): void {}
}

/** Before the renderer is made. */
export function installText(): void {
  extensions.add(LabelPipe)
}
