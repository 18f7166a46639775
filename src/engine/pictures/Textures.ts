import { ImageSource, Rectangle, Texture, type TextureSource, type WebGLRenderer } from 'pixi.js'
import type { Pixels } from './painter'

/**
 * Makes textures of painted pixels. They go to the graphics chip at once and leave the page's memory, so after a lost
 * context `onLost` has to bring them back through `refill`.
 */
export class Textures {
  constructor(
    private readonly renderer: WebGLRenderer,
    onLost: () => void,
  ) {
    const contextChange = (): void => {
      // PixiJS takes what the lost context had bound for bound still: pictures without a texture came out black.
      renderer.texture.resetState()
      onLost()
    }
    renderer.runners.contextChange?.add({ contextChange })
  }

  /** `width` and `height` are the picture's natural size, whatever the number of its pixels. */
  make(pixels: Pixels, width: number, height: number, repeat = false): Texture {
    const source = new ImageSource({
      resource: pixels as ImageBitmap,
      resolution: pixels.width / width,
      addressMode: repeat ? 'repeat' : 'clamp-to-edge',
    })
    const frame = new Rectangle(0, 0, source.width, source.height)
    const texture = new Texture({ source, frame, orig: new Rectangle(0, 0, width, height) })
    this.upload(source, pixels)
    return texture
  }

  refill(source: TextureSource, pixels: Pixels): void {
    source.resource = pixels
    source.update()
    this.upload(source, pixels)
  }

  private upload(source: TextureSource, pixels: Pixels): void {
    this.renderer.texture.initSource(source)
    source.autoGarbageCollect = false
    if ('close' in pixels) pixels.close()
    else if ('data' in pixels) source.resource = new ImageData(1, 1)
    else pixels.width = 0
  }
}
