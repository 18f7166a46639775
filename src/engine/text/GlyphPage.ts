import { ExtensionType, extensions, type GLTextureUploader, type GlTexture, Texture, TextureSource } from 'pixi.js'

const UPLOADER = 'glyphs'

interface Strip {
  x: number
  y: number
  width: number
  height: number
  pixels: HTMLCanvasElement | ImageData
}

/** A row of glyphs that are equally high. */
export interface Shelf {
  y: number
  height: number
  /** Where the free room begins. */
  x: number
}

/** A texture that takes new glyphs in strips. White ones keep two bytes a pixel and get their colour when drawn; emoji keep their own. */
export class GlyphPage extends TextureSource {
  override uploadMethodId = UPLOADER
  readonly texture = new Texture({ source: this })
  private strips: Strip[] = []
  private readonly shelves: Shelf[] = []
  private bottom = 0

  constructor(
    readonly size: number,
    readonly colored: boolean,
  ) {
    super({
      width: size,
      height: size,
      alphaMode: 'premultiply-alpha-on-upload',
      autoGarbageCollect: false,
    })
    const white = new ImageData(new Uint8ClampedArray(4 * 4 * 4).fill(255), 4)
    this.put(white, 4, 4, this.takeShelf(4))
  }

  /** Place of a white pixel, in both directions. */
  get white(): number {
    return 2 / this.size
  }

  get bytes(): number {
    return this.size * this.size * (this.colored ? 4 : 2)
  }

  /** The shelf for glyphs of this height that still has room for `width`, or nothing. */
  shelfFor(height: number, width: number): Shelf | null {
    const rounded = (height + 3) & ~3
    const open = this.shelves.find((shelf) => shelf.height === rounded && shelf.x + width <= this.size)
    if (open) return open
    return this.bottom + rounded <= this.size ? this.takeShelf(rounded) : null
  }

  /** Copies the upper left part of `pixels` at once, so that a canvas may be used again. */
  put(pixels: Strip['pixels'], width: number, height: number, shelf: Shelf): void {
    this.strips.push({ x: shelf.x, y: shelf.y, width, height, pixels })
    shelf.x += width
    this.update()
  }

  /** Uploads what is new; all of it when the texture has just been made. */
  upload(texture: GlTexture, gl: WebGL2RenderingContext): void {
    const format = this.colored ? gl.RGBA : gl.LUMINANCE_ALPHA
    const { size } = this
    if (texture.width !== size) {
      gl.texImage2D(gl.TEXTURE_2D, 0, format, size, size, 0, format, gl.UNSIGNED_BYTE, null)
      texture.width = size
      texture.height = size
    }
    for (const { x, y, width, height, pixels } of this.strips.splice(0))
      gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, format, gl.UNSIGNED_BYTE, pixels)
  }

  private takeShelf(height: number): Shelf {
    const shelf = { y: this.bottom, height, x: 0 }
    this.shelves.push(shelf)
    this.bottom += height
    return shelf
  }
}

const uploader: GLTextureUploader & { extension: object } = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: UPLOADER },
  id: UPLOADER,
  upload: (page, texture, gl) => (page as GlyphPage).upload(texture, gl as WebGL2RenderingContext),
}

extensions.add(uploader)
