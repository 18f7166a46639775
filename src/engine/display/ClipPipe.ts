/*
 * Limits what a view draws to a rectangle by setting the GPU's scissor. A Clip sits on the view as
 * an effect; ClipPipe adds one instruction where the clip begins and one where it ends. When these
 * run, the rectangle is turned into pixels, narrowed by the clips around it and put on a stack,
 * whose top is the scissor in force. Every render target has a stack of its own, and a wrapped
 * startRenderPass changes stacks with the target.
 */
import {
  Bounds,
  type Container,
  type Effect,
  ExtensionType,
  extensions,
  type InstructionSet,
  Matrix,
  type RenderTarget,
  type WebGLRenderer,
} from 'pixi.js'
import type { Rectangle } from './layout'

const PIPE = 'clip'

/** Cuts what `view` draws to a rectangle of its own coordinates, by the GPU's scissor: no stencil, no extra draw. Not for turned views. */
export class Clip implements Effect {
  readonly priority = 0
  readonly pipe = PIPE

  constructor(
    private readonly view: Container,
    private area: Rectangle,
  ) {}

  /** Answers whether that is another place. */
  move(to: Rectangle): boolean {
    // Compared by value, so a new rectangle with the same numbers counts as no move.
    const { x, y, width, height } = this.area
    this.area = to
    return x !== to.x || y !== to.y || width !== to.width || height !== to.height
  }

  addBounds(bounds: Bounds): void {
    this.cut(bounds, this.view.worldTransform)
  }

  addLocalBounds(bounds: Bounds, root: Container | null): void {
    const matrix = new Matrix()
    // From the view up to `root`, which is left out. Local transforms are brought up to date
    // first, because they may lag behind what was set.
    for (let each: Container | null = this.view; each && each !== root; each = each.parent) {
      each.updateLocalTransform()
      matrix.prepend(each.localTransform)
    }
    this.cut(bounds, matrix)
  }

  containsPoint(): boolean {
    return true
  }

  destroy(): void {}

  /** Left, bottom, right and top in pixels of what is drawn to. */
  pixels(renderer: WebGLRenderer): Edges {
    const { uProjectionMatrix, uWorldTransformMatrix } = renderer.globalUniforms.uniformGroup
      .uniforms as unknown as Matrices
    const { viewport } = renderer.renderTarget
    // Applied from right to left: group, world, projection. The result lies between -1 and 1
    // across the viewport.
    const matrix = scratch.copyFrom(uProjectionMatrix).append(uWorldTransformMatrix).append(this.view.groupTransform)
    const { x, y, width, height } = this.area
    const from = matrix.apply({ x, y })
    const to = matrix.apply({ x: x + width, y: y + height })
    // At -0.5 in a viewport 400 wide that starts at 0: (-0.5 + 1) / 2 * 400 = 100.
    const across = [from.x, to.x].map((at) => Math.round(((at + 1) / 2) * viewport.width + viewport.x))
    const up = [from.y, to.y].map((at) => Math.round(((at + 1) / 2) * viewport.height + viewport.y))
    // Mirroring, a quarter turn or a flipped projection can swap the corners, so they are sorted
    // here. Two corners are enough only while the sides are upright.
    return [Math.min(...across), Math.min(...up), Math.max(...across), Math.max(...up)]
  }

  private cut(bounds: Bounds, matrix: Matrix): void {
    const { x, y, width, height } = this.area
    const area = new Bounds()
    area.addFrame(x, y, x + width, y + height, matrix)
    bounds.addBoundsMask(area)
  }
}

interface Matrices {
  uProjectionMatrix: Matrix
  uWorldTransformMatrix: Matrix
}

type Edges = [left: number, bottom: number, right: number, top: number]

/**
 * Overwritten by every call of `pixels`; keep no reference to it.
 */
const scratch = new Matrix()

interface Instruction {
  renderPipeId: string
  canBundle: boolean
  /** None: the last one ends. */
  clip: Clip | null
}

class ClipPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: PIPE }
  /** Filters draw to textures of their own, where the clips around them do not hold. */
  private readonly stacks = new WeakMap<RenderTarget, Edges[]>()
  /**
   * The stack of the current target, the same array that `stacks` holds once a pass has started,
   * so pushes and pops reach both.
   */
  private edges: Edges[] = []
  private hooked = false

  constructor(private readonly renderer: WebGLRenderer) {}

  push(clip: Clip, _view: Container, instructions: InstructionSet): void {
    this.add(clip, instructions)
  }

  pop(_clip: Clip, _view: Container, instructions: InstructionSet): void {
    this.add(null, instructions)
  }

  execute({ clip }: Instruction): void {
    if (clip) {
      const [left, bottom, right, top] = clip.pixels(this.renderer)
      const outer = this.edges.at(-1) ?? [left, bottom, right, top]
      const x = Math.max(left, outer[0])
      const y = Math.max(bottom, outer[1])
      // Right and top are kept from falling below left and bottom, as WebGL refuses negative
      // sizes. A clip of [150, 20, 200, 60] inside [0, 0, 100, 100] becomes [150, 20, 150, 60]:
      // nothing is drawn.
      this.edges.push([x, y, Math.max(x, Math.min(right, outer[2])), Math.max(y, Math.min(top, outer[3]))])
    } else this.edges.pop()
    this.apply()
  }

  destroy(): void {}

  private add(clip: Clip | null, instructions: InstructionSet): void {
    this.hook()
    // What was batched so far has to be drawn under the scissor that held until now.
    this.renderer.renderPipes.batch.break(instructions)
    // Holds the Clip, not its numbers: the edges are worked out on execution, so a moved clip
    // needs no new instructions.
    const instruction: Instruction = { renderPipeId: PIPE, clip, canBundle: false }
    instructions.add(instruction)
  }

  /** Each change of what is drawn to passes through `startRenderPass`, which also clears: a clip must not hold there. */
  private hook(): void {
    if (this.hooked) return
    this.hooked = true
    const { adaptor } = this.renderer.renderTarget
    const start = adaptor.startRenderPass
    adaptor.startRenderPass = (target, ...rest) => {
      const { gl } = this.renderer
      gl.disable(gl.SCISSOR_TEST)
      start.call(adaptor, target, ...rest)
      // A target met for the first time starts unclipped; going back to an earlier one brings its
      // open clips back.
      this.edges = this.stacks.get(target) ?? []
      this.stacks.set(target, this.edges)
      this.apply()
    }
  }

  private apply(): void {
    const { gl } = this.renderer
    const edges = this.edges.at(-1)
    if (edges) {
      gl.enable(gl.SCISSOR_TEST)
      gl.scissor(edges[0], edges[1], edges[2] - edges[0], edges[3] - edges[1])
    } else gl.disable(gl.SCISSOR_TEST)
  }
}

/** Before the renderer is made. */
export function installClip(): void {
  extensions.add(ClipPipe)
}
