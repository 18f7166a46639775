import { Rectangle, Texture } from 'pixi.js'
import { app } from '../app'
import { PictureStore, type Print, type PrintUser, serves } from '../pictures/PictureStore'
import type { Answer } from '../pictures/painter'
import { resources } from '../pictures/resources'
import { Textures } from '../pictures/Textures'
import type { Order } from '../pictures/Workshop'
import type { Build } from './armature'
import type { Sheet } from './sheet'

/** A picture of a figure, and its corner in units from the joint. */
interface PartTexture {
  texture: Texture
  left: number
  top: number
}

/** What a figure needs to be drawn. */
export interface Look extends Build {
  parts: Map<string, PartTexture>
  /** Units of the figure for one pixel of its pictures. */
  unit: number
}

const BUDGET = 48 * 1024 * 1024
const NO_ORDER: Order = { cancel: () => true }

/** Pages with the parts of everything that moves, one a figure, painted like pictures and kept while there is room. */
class Sheets {
  private readonly store = new PictureStore((print, priority) => this.order(print, priority), BUDGET)
  private readonly looks = new WeakMap<Print, Look>()
  private textures: Textures | null = null

  has(key: string): boolean {
    return this.store.has(key)
  }

  /** A sheet that is sharp when shown with `scale` units of the stage for each of its own. Whoever takes it must `leave` it. */
  take(key: string, scale: number, user: PrintUser, priority = 1): Print {
    return this.store.take(key, scale * resources.sharpness, user, priority)
  }

  leave(print: Print, user: PrintUser): void {
    this.store.leave(print, user)
  }

  /** Is the sheet good enough to be shown at this scale? */
  serves(print: Print, scale: number): boolean {
    return serves(print.scale, scale * resources.sharpness)
  }

  /** Null until the sheet has arrived. */
  look(print: Print): Look | null {
    return (print.texture && this.looks.get(print)) ?? null
  }

  private order(print: Print, priority: number): Order {
    return this.paint(print, priority, (answer) => {
      const texture = answer && this.makeTextures(answer)
      if (answer?.sheet && texture) this.looks.set(print, cutOut(answer.sheet, texture, print.scale))
      this.store.deliver(print, texture)
    })
  }

  private paint({ key, scale }: Print, priority: number, done: (answer: Answer | null) => void): Order {
    return resources.workshop?.order({ kind: 'sheet', key, scale }, priority, done) ?? NO_ORDER
  }

  private makeTextures({ pixels }: Answer): Texture {
    this.textures ??= new Textures(app.renderer, () => this.repaint())
    return this.textures.make(pixels, pixels.width, pixels.height)
  }

  /** The context was lost, and with it all pixels. */
  private repaint(): void {
    for (const print of this.store.lost())
      this.paint(print, print.priority, (answer) => {
        if (answer && print.texture) this.textures?.refill(print.texture.source, answer.pixels)
      })
  }
}

function cutOut({ parts, joints, own }: Sheet, { source }: Texture, scale: number): Look {
  const textures = Object.entries(parts).map(([name, { place, left, top }]): [string, PartTexture] => [
    name,
    { texture: new Texture({ source, frame: new Rectangle(...place) }), left, top },
  ])
  return { joints, own, parts: new Map(textures), unit: 1 / scale }
}

export const sheets = new Sheets()
