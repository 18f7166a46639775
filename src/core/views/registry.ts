import { with_cause } from '#core/cause'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Wanted } from './use'

/** What the layer manager needs of a scene or pop-up. */
export interface View extends DisplayNode {
  readonly fullcover?: boolean
  readonly screen_all?: boolean
  readonly words_at?: number
  slide_in?(from: number, ms: number): void
  way_back?(): unknown
  readonly asks?: boolean
  readonly adata?: unknown
  readonly open_until?: number | undefined
  readonly comes_back?: boolean
  readonly event_end?: number | undefined
  oz_in_cache?(): void
  oz_out_cache?(order: { param?: unknown }): void
}

/** A class of views, and what it declares about itself. */
export interface ViewClass {
  // biome-ignore lint/suspicious/noExplicitAny: every view has a parameter of its own
  new (param?: any): View
  readonly S_NAME?: string
  oz_support?(param?: unknown): readonly string[]
  readonly oz_params?: Readonly<Record<string, object>>
  oz_dragon?(param?: unknown): readonly string[]
  oz_pictures?(param?: unknown): readonly Wanted[]
  readonly comes_first?: boolean
  readonly music?: string
  readonly OPEN_CACHE?: number
  readonly stands_alone?: boolean
  readonly is_aside?: boolean
}

export type ViewFiles = ReadonlyMap<string, () => Promise<Record<string, unknown>>>

/** What the host page finds by name: the views in memory, Tools and the layer manager. */
export const oz: Record<string, unknown> = {}

const classes = new Map<string, ViewClass>()
let files: ViewFiles = new Map()

/** Every view by its S_NAME. Core imports none: they are loaded when they are first asked for, with their topic folder. */
export const views = {
  /** Loads the list of all views: only then `has` knows those that are not in memory. */
  async open(): Promise<void> {
    if (!files.size) files = (await import('./files')).files
  },

  has: (name: string): boolean => classes.has(name) || files.has(name),

  /** The class, if it is in memory. */
  get: (name: string): ViewClass | undefined => classes.get(name),

  add(name: string, made: ViewClass): void {
    classes.set(name, made)
    oz[name] = made
  },

  /** Nothing when there is no such view. Rejects when it could not be fetched. */
  async load(name: string): Promise<ViewClass | undefined> {
    if (!classes.has(name)) {
      await with_cause(views.open())
      const made = (await files.get(name)?.())?.[name]
      if (made) views.add(name, made as ViewClass)
    }
    return classes.get(name)
  },

  /** For tests: only these are known. */
  only(known: Readonly<Record<string, ViewClass>>): void {
    classes.clear()
    files = new Map(Object.entries(known).map(([name, made]) => [name, async () => ({ [name]: made })]))
  },
}
