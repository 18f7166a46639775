import type { Texture } from 'pixi.js'
import { app } from '../app'
import { attempt } from '../attempt'
import { Catalogue, type Entry, type Manifest } from './manifest'
import { PictureStore, type Print, type PrintUser, serves } from './PictureStore'
import { Studio } from './Studio'
import type { Hands, Order, Workshop } from './Workshop'

/** All pictures of a game: which there are, and who draws them. */
export interface Art extends Hands {
  manifest: Manifest
}

interface GroupOptions {
  /** Higher ones are painted first; what is on the screen has 1. */
  priority?: number
  onProgress?: (done: number, total: number) => void
}

const SHOWN = 1
/** More pixels for a unit of the stage cannot be told apart on a phone. */
const SHARPEST = 2
const NOTHING: Manifest = { files: {}, kit: {}, rules: [], groups: {} }
const NO_ORDER: Order = { cancel: () => true }

/**
 * Everything that has a key: pictures drawn when they are first shown, an owner's files, parts of the kit; and pictures of
 * the web by their address. `has`, `loaded` and `size` answer at once. A picture stays in memory while a node shows it or
 * its group is loaded, and then as long as there is room.
 */
export class Resources {
  private catalogue = new Catalogue(NOTHING)
  private art: Art | null = null
  private studio: Studio | null = null
  private store = new PictureStore(() => NO_ORDER)
  private readonly groups = new Map<string, { prints: Map<string, Print | null>; user: PrintUser }>()
  private readonly missing = new Set<string>()

  /** Opens the game's art and has its kit painted, in place of any other. The engine must have started. Without a usable manifest there are no pictures. */
  open(art: Art): void {
    if (art === this.art) return
    this.art = art
    attempt(() => {
      this.catalogue = new Catalogue(art.manifest)
    })
    this.studio = new Studio(this.catalogue, art, app.renderer, Math.max(1, this.sharpness))
    this.store = this.studio.store
    this.groups.clear()
  }

  /** What is known of a picture before it is loaded. */
  find(key: string): Entry | null {
    return this.catalogue.find(key)
  }

  has(key: string): boolean {
    return !!this.find(key)
  }

  /** Is it in memory, to be shown at once? */
  loaded(key: string): boolean {
    return this.store.has(this.find(key)?.key ?? key)
  }

  /** Natural size in units of the stage. Null for unknown keys, and for web addresses until they have been loaded. */
  size(key: string): { width: number; height: number } | null {
    const entry = this.find(key)
    return entry?.width ? { width: entry.width, height: entry.height } : null
  }

  /**
   * The picture for its natural size or another; null when there is none. Never rejects. Its texture may leave the memory unless a
   * `Picture` shows it; who draws it otherwise has to `take` it.
   */
  load(key: string, priority = 0, scale = 1): Promise<Texture | null> {
    return new Promise((resolve) => {
      const user = { printed: () => finish() }
      const print = this.take(key, scale, user, priority)
      const finish = () => {
        resolve(print?.texture ?? null)
        if (print) this.leave(print, user)
      }
      if (!print?.order) finish()
    })
  }

  hasGroup(name: string): boolean {
    return this.catalogue.group(name).length > 0
  }

  groupLoaded(name: string): boolean {
    const group = this.groups.get(name)
    return !!group && [...group.prints.values()].every((print) => !print?.order)
  }

  /** Resolves when every picture of the group has arrived or failed. They stay in memory until `releaseGroup`. */
  async loadGroup(name: string, { priority = 0, onProgress }: GroupOptions = {}): Promise<void> {
    const keys = this.catalogue.group(name)
    const { prints, user } = this.groups.get(name) ?? { prints: new Map(), user: { printed: () => {} } }
    this.groups.set(name, { prints, user })
    let done = 0
    for (const key of keys) if (!prints.has(key)) prints.set(key, this.take(key, 1, user, priority))
    await Promise.all(keys.map((key) => this.load(key, priority).then(() => onProgress?.(++done, keys.length))))
  }

  releaseGroup(name: string): void {
    const group = this.groups.get(name)
    this.groups.delete(name)
    if (group) for (const print of group.prints.values()) if (print) this.leave(print, group.user)
  }

  /** For whoever shows a picture at `scale` times its natural size. Null when there is no such picture. */
  take(key: string, scale: number, user: PrintUser, priority = SHOWN): Print | null {
    const entry = this.find(key)
    if (!entry) {
      if (!this.missing.has(key)) console.warn(`There is no picture "${key}".`)
      this.missing.add(key)
      return null
    }
    return this.store.take(entry.key, this.printScale(entry, scale), user, priority)
  }

  /** For whoever shows a texture that `load` gave: it may have left the memory since. Null for textures from elsewhere. */
  takeBack(texture: Texture, user: PrintUser): Print | null {
    return this.store.takeBack(texture, user, SHOWN)
  }

  /** Is the print good enough to be shown at `scale` times its natural size? */
  serves(print: Print, scale: number): boolean {
    const entry = this.find(print.key)
    return !entry || serves(print.scale, this.printScale(entry, scale))
  }

  leave(print: Print, user: PrintUser): void {
    this.store.leave(print, user)
  }

  /** For what is painted like pictures and is none: sheets of moving figures. */
  get workshop(): Workshop | null {
    return this.studio?.workshop ?? null
  }

  /** Device pixels for a unit of the stage. */
  get sharpness(): number {
    return Math.min(app.renderer.resolution, SHARPEST)
  }

  /** Files have one size, and what the kit's page shows well enough is taken from there. */
  private printScale(entry: Entry, scale: number): number {
    if (entry.file) return 1
    const kitScale = this.studio?.kitScale ?? 1
    const servesAll = entry.kit && serves(kitScale, scale * Math.max(1, this.sharpness))
    return servesAll ? kitScale : scale * this.sharpness
  }
}

export const resources = new Resources()
