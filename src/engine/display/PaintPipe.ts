import {
  type Batch,
  BatcherPipe,
  colorBitGl,
  compileHighShaderGlProgram,
  type DefaultBatchableMeshElement,
  type DefaultBatchableQuadElement,
  DefaultBatcher,
  ExtensionType,
  extensions,
  type Geometry,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  type InstructionSet,
  roundPixelsBitGl,
  Shader,
  UniformGroup,
  type ViewContainer,
  type WebGLRenderer,
} from 'pixi.js'
import { MATRICES, matrixCount, matrixTable, VECTORS } from './colorMatrix'

/*
 * PixiJS leaves 15 bits of every vertex unused. They carry the number of a colour matrix and whether the picture is cut
 * round, so that greyed cells and round heads are drawn together with all others.
 *
 *   bit 0      whole pixels (PixiJS's own)
 *   bits 1, 2  which corner of the picture this is
 *   bit 3      round
 *   from 5     number of the matrix
 */
const WHOLE_PIXELS = 1
const ROUND = 8
const CORNERS = 6
const MATRIX_SHIFT = 5

/**
 * More texture units a batch than this make its shader slower than the batches saved. All batches share that shader, so the
 * renderer's own limit does not count: it is another one once the GPU has forgotten everything.
 */
const BATCH_TEXTURES = 16

const uniforms = new UniformGroup(
  { uPaint: { value: matrixTable, type: 'vec4<f32>', size: MATRICES * VECTORS } },
  { isStatic: true },
)

const paintBit = {
  name: 'paint',
  vertex: {
    header: '#version 300 es\nflat out int vPaint; flat out int vRound; out vec2 vCorner;',
    end: `int bits = int(aTextureIdAndRound.x + .5);
      int corner = bits >> 1 & 3;
      vPaint = bits >> ${MATRIX_SHIFT};
      vRound = bits & ${ROUND};
      vCorner = vec2(corner == 1 || corner == 2 ? 1. : -1., corner > 1 ? 1. : -1.);
      if (bits > ${WHOLE_PIXELS} && (bits & ${WHOLE_PIXELS}) > 0) gl_Position.xy = roundPixels(gl_Position.xy, uResolution);`,
  },
  fragment: {
    header: `#version 300 es\nflat in int vPaint; flat in int vRound; in vec2 vCorner; uniform vec4 uPaint[${MATRICES * VECTORS}];`,
    end: `if (vPaint > 0) {
        int p = vPaint * ${VECTORS};
        vec4 c = finalColor;
        if (c.a > 0.) c.rgb /= c.a;
        c = clamp(mat4(uPaint[p], uPaint[p + 1], uPaint[p + 2], uPaint[p + 3]) * c + uPaint[p + 4], 0., 1.);
        finalColor = vec4(c.rgb * c.a, c.a);
      }
      if (vRound > 0) {
        float d = length(vCorner);
        finalColor *= clamp((1. - d) / fwidth(d) + .5, 0., 1.);
      }`,
  },
}

/** Draws `view` through colour matrix `matrix`, cut to the ellipse it fills when `round`. */
export function paintView(view: ViewContainer, matrix: number, round: boolean): void {
  const bits = (view._roundPixels & WHOLE_PIXELS) | (matrix << MATRIX_SHIFT) | (round ? ROUND : 0)
  if (view._roundPixels === bits) return
  view._roundPixels = bits as 0
  view._onUpdate()
}

const bitsOf = (element: object): number =>
  (element as { renderable?: { _roundPixels: number } }).renderable?._roundPixels ?? 0

class PaintBatcher extends DefaultBatcher {
  /** Has it packed anything painted since it began? */
  painted = false

  override begin(): void {
    super.begin()
    this.painted = false
  }

  override packQuadAttributes(
    element: DefaultBatchableQuadElement,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    texture: number,
  ): void {
    super.packQuadAttributes(element, floats, words, index, texture)
    const bits = bitsOf(element)
    this.painted ||= bits > WHOLE_PIXELS
    for (let corner = 0; corner < 4; corner++) {
      words[index + 5 + corner * this.vertexSize] = (texture << 16) | bits | (bits > WHOLE_PIXELS ? corner << 1 : 0)
    }
  }

  /** A mesh has no corners, so it is never round. */
  override packAttributes(
    element: DefaultBatchableMeshElement,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    texture: number,
  ): void {
    super.packAttributes(element, floats, words, index, texture)
    const bits = bitsOf(element) & ~(ROUND | CORNERS)
    this.painted ||= bits > WHOLE_PIXELS
    for (let i = 0; i < element.attributeSize; i++) words[index + 5 + i * this.vertexSize] = (texture << 16) | bits
  }
}

/** What `BatcherPipe` keeps to itself. */
interface Internals {
  _batchersByInstructionSet: Record<number, { default: DefaultBatcher }>
  _adaptor: {
    start(pipe: BatcherPipe, geometry: Geometry, shader: Shader): void
    execute(pipe: BatcherPipe, batch: Batch): void
  }
}

class PaintPipe extends BatcherPipe {
  static override extension = {
    type: [ExtensionType.WebGLPipes],
    name: 'batch',
  } as unknown as typeof BatcherPipe.extension
  private readonly internals = this as unknown as Internals
  private painted = false
  private uploaded = 0
  private shader: Shader | null = null

  override buildStart(instructions: InstructionSet): void {
    this.internals._batchersByInstructionSet[instructions.uid] ??= {
      default: new PaintBatcher({ maxTextures: BATCH_TEXTURES }),
    }
    super.buildStart(instructions)
  }

  /** Only batches that hold something painted pay for the longer shader. */
  override execute(batch: Batch): void {
    const batcher = batch.batcher as PaintBatcher
    const painted = batcher.painted && batch.elements.some((element) => bitsOf(element) > WHOLE_PIXELS)
    if (batch.action === 'startBatch' || painted !== this.painted) {
      this.painted = painted
      if (painted) this.uploadMatrices()
      this.internals._adaptor.start(this, batch.batcher.geometry, painted ? this.paintShader : batch.batcher.shader)
    }
    this.internals._adaptor.execute(this, batch)
  }

  private get paintShader(): Shader {
    this.shader ??= new Shader({
      glProgram: compileHighShaderGlProgram({
        name: 'paint',
        bits: [colorBitGl, generateTextureBatchBitGl(BATCH_TEXTURES), roundPixelsBitGl, paintBit],
      }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(BATCH_TEXTURES), paints: uniforms },
    })
    return this.shader
  }

  /** PixiJS uploads the uniforms of a batch shader only once. */
  private uploadMatrices(): void {
    if (this.uploaded !== matrixCount()) uniforms.update()
    this.uploaded = matrixCount()
    const system = (this.renderer as WebGLRenderer).shader
    system.bind(this.paintShader, true)
    system.updateUniformGroup(uniforms)
  }
}

/** Before the renderer is made. */
export function installPaint(): void {
  extensions.remove(BatcherPipe)
  extensions.add(PaintPipe)
}
