/*
 * Fills the orders of its `PictureStore`: looks up the entry, has the picture painted by the
 * `Workshop` or fetched, makes a texture of the pixels and delivers it. Parts of the kit take
 * another path: the whole kit is painted once as one page, and each part becomes a texture that
 * shares that page's source. After a lost context the same textures are filled again, so whoever
 * shows them need not change anything.
 */
import { Rectangle, Texture, type TextureSource, type WebGLRenderer } from 'pixi.js'
import { fetchFile, fetchRemote, isRemote } from './address'
import type { Catalogue, Entry } from './manifest'
import { PictureStore, type Print } from './PictureStore'
import type { Answer, Pixels } from './painter'
import { Textures } from './Textures'
import { type Hands, type Order, Workshop } from './Workshop'

const FIRST = 100
/** Every graphics chip takes textures of this size. */
const LONGEST = 4096
/**
 * For work that cannot be taken back. The store then keeps a print that everyone has left until
 * its answer arrives.
 */
const UNSTOPPABLE: Order = { cancel: () => false }

/**
 * Keeps a side between 1 and 4096 pixels: 600 at scale 0.25 gives 150, 0 gives 1, and 10000 at 0.5
 * gives 4096 instead of 5000.
 */
const pixels = (length: number, scale: number) => Math.min(LONGEST, Math.max(1, Math.round(length * scale)))

/** Makes what its store orders: has it painted or fetched, and turns it into textures. */
export class Studio {
  readonly store = new PictureStore((print, priority) => this.order(print, priority))
  private readonly textures: Textures
  readonly workshop: Workshop
  /** The page that holds all parts of the kit. */
  private kit: TextureSource | null = null

  /**
   * The kit is ordered last, since `paintKit` needs the workshop and its answer needs `textures`.
   */
  constructor(
    private readonly catalogue: Catalogue,
    hands: Hands,
    renderer: WebGLRenderer,
    /** Pixels for each unit of the kit. */
    readonly kitScale: number,
  ) {
    this.workshop = new Workshop(hands)
    this.textures = new Textures(renderer, () => this.repaint())
    this.paintKit((answer) => this.cutKit(answer))
  }

  private order(print: Print, priority: number): Order {
    const entry = this.catalogue.find(print.key)
    // A kit part at the kit's own scale is not painted singly; `cutKit` delivers it with the page.
    // At another scale it is made like any other picture.
    if (!entry || (entry.kit && print.scale === this.kitScale)) return UNSTOPPABLE
    return this.make(print, entry, priority, (made) => {
      // An entry without a size takes it from the pixels, before the texture is made, because the
      // texture's natural size comes from the entry.
      if (made && !entry.width) {
        entry.width = made.width
        entry.height = made.height
      }
      this.store.deliver(print, made && this.textures.make(made, entry.width, entry.height, !!entry.tiling))
    })
  }

  private make({ key, scale }: Print, entry: Entry, priority: number, done: (made: Pixels | null) => void): Order {
    // Without a file the picture is painted, and only that order can be cancelled. A web address
    // gives pixels or null, while a file that cannot be had falls back to painting.
    const { file, width, height } = entry
    const paint = () =>
      this.workshop.order(
        { kind: 'picture', key, width: pixels(width, scale), height: pixels(height, scale) },
        priority,
        (answer) => done(answer?.pixels ?? null),
      )
    if (!file) return paint()
    if (isRemote(file)) void fetchRemote(file).then(done)
    else void fetchFile(file).then((found) => (found ? done(found) : paint()))
    return UNSTOPPABLE
  }

  private paintKit(done: (answer: Answer) => void): void {
    this.workshop.order({ kind: 'kit', scale: this.kitScale }, FIRST, (answer) => answer && done(answer))
  }

  private cutKit({ pixels, parts = {} }: Answer): void {
    const { source } = this.textures.make(pixels, pixels.width / this.kitScale, pixels.height / this.kitScale)
    this.kit = source
    for (const [key, [x, y, width, height]] of Object.entries(parts)) {
      const entry = this.catalogue.find(key)
      if (!entry?.kit) continue
      const frame = new Rectangle(x, y, width, height)
      // Parts are given in pixels of the page, frames in its units: at a resolution of 2, x = 200
      // becomes 100.
      frame.scale(1 / source.resolution)
      const orig = new Rectangle(0, 0, entry.width, entry.height)
      this.store.keep(key, this.kitScale, new Texture({ source, frame, orig }))
    }
  }

  /** The context was lost, and with it all pixels: the same textures get them again. */
  private repaint(): void {
    const kit = this.kit
    if (kit) this.paintKit(({ pixels }) => this.textures.refill(kit, pixels))
    for (const print of this.store.lost()) {
      const entry = this.catalogue.find(print.key)
      // Parts of the kit come back with the one refill of their page.
      if (!entry || print.texture?.source === kit) continue
      this.make(print, entry, print.priority, (made) => {
        // Looks at the texture again, because the store may have dropped the print while its
        // pixels were being made.
        if (made && print.texture) this.textures.refill(print.texture.source, made)
      })
    }
  }
}
