import { isRemote } from './address'

/** The centre of a nine-slice: what stretches. The borders around it keep their size and may be 0. */
export type Grid = readonly [x: number, y: number, width: number, height: number]

/** 'x': repeats across, keeps its height. 'xy': repeats both ways. */
export type Tiling = 'x' | 'xy'

/** Which pictures exist and how large they are, in stage pixels. Written by the build from `content/`. */
export interface Manifest {
  /** An owner's painted pictures: they win over drawn ones of the same key. */
  files: Record<string, [address: string, width: number, height: number]>
  /** Parts of the kit: all are painted into one page when the game starts. */
  kit: Record<string, [width: number, height: number, more?: Grid | Tiling]>
  /** Families of drawn pictures: a key belongs to the first pattern that it matches. */
  drawn: [pattern: string, width: number, height: number][]
  groups: Record<string, string[]>
}

export interface Entry {
  /** 0 for a web address that has not been loaded yet. */
  width: number
  height: number
  /** Stands on the page that is painted when the game starts. */
  kit: boolean
  /** Where a picture that is not drawn comes from. */
  file: string | null
  grid: Grid | null
  tiling: Tiling | null
}

/** Answers questions about keys before anything is loaded. */
export class Catalogue {
  private readonly known = new Map<string, Entry | null>()
  private readonly drawn: [RegExp, number, number][]

  constructor(readonly manifest: Manifest) {
    this.drawn = manifest.drawn.map(([pattern, width, height]) => [new RegExp(pattern), width, height])
  }

  find(key: string): Entry | null {
    let entry = this.known.get(key)
    if (entry === undefined) {
      entry = this.look(key)
      this.known.set(key, entry)
    }
    return entry
  }

  group(name: string): string[] {
    return Object.hasOwn(this.manifest.groups, name) ? (this.manifest.groups[name] ?? []) : []
  }

  private look(key: string): Entry | null {
    const plain = { kit: false, file: null, grid: null, tiling: null }
    if (isRemote(key)) return { ...plain, width: 0, height: 0, file: key }
    const { files, kit } = this.manifest
    const file = Object.hasOwn(files, key) && files[key]
    if (file) return { ...plain, file: file[0], width: file[1], height: file[2] }
    const part = Object.hasOwn(kit, key) && kit[key]
    if (part) {
      const [width, height, more = null] = part
      const tiling = typeof more === 'string' ? more : null
      return { ...plain, width, height, tiling, grid: typeof more === 'string' ? null : more, kit: !tiling }
    }
    const rule = this.drawn.find(([pattern]) => pattern.test(key))
    return rule ? { ...plain, width: rule[1], height: rule[2] } : null
  }
}
