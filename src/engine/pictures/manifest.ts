import { isRemote } from './address'

/** The centre of a nine-slice: what stretches. The borders around it keep their size and may be 0. */
export type Grid = readonly [x: number, y: number, width: number, height: number]

/** 'x': repeats across and keeps its height. 'xy': repeats both ways. */
export type Tiling = 'x' | 'xy'

/** A key's pattern, and the natural size of what is drawn for it; or the part of the kit that serves, "" for none. */
export type Rule = [pattern: string, width: number, height: number] | [pattern: string, part: string]

/** Which pictures there are and how large they are, in units of the stage. Written by the build from `content/`. */
export interface Manifest {
  /** An owner's painted pictures: they win over drawn ones of the same key. */
  files: Record<string, [address: string, width: number, height: number]>
  /** Parts of the kit: all but the repeating ones are painted on one page when the game starts. */
  kit: Record<string, [width: number, height: number, more?: Grid | Tiling]>
  /** The first pattern that matches a key decides. */
  rules: Rule[]
  /** Keys that an owner wants to be loaded together. The game's own pictures need none: each is drawn when a view shows it. */
  groups: Record<string, string[]>
}

export interface Entry {
  /** What is painted: another key where a part of the kit serves. */
  key: string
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

const PLAIN = { kit: false, file: null, grid: null, tiling: null }

/** Answers questions about keys before anything is loaded. */
export class Catalogue {
  private readonly known = new Map<string, Entry | null>()
  private readonly files: Map<string, Manifest['files'][string]>
  private readonly kit: Map<string, Manifest['kit'][string]>
  private readonly rules: [RegExp, Rule][]

  constructor(private readonly manifest: Manifest) {
    this.files = new Map(Object.entries(manifest.files))
    this.kit = new Map(Object.entries(manifest.kit))
    this.rules = manifest.rules.map((rule) => [new RegExp(rule[0]), rule])
  }

  find(key: string): Entry | null {
    let entry = this.known.get(key)
    if (entry === undefined) {
      entry = isRemote(key) ? { ...PLAIN, key, width: 0, height: 0, file: key } : this.look(key)
      this.known.set(key, entry)
    }
    return entry
  }

  group(name: string): string[] {
    return this.manifest.groups[name] ?? []
  }

  /** A painted picture is what it is, whatever is wished for. */
  private look(key: string): Entry | null {
    const [name = ''] = key.split('?')
    const painted = this.files.has(key) ? key : name
    const file = this.files.get(painted)
    if (file) return { ...PLAIN, key: painted, file: file[0], width: file[1], height: file[2] }
    return this.part(key) ?? this.drawn(key)
  }

  private part(key: string): Entry | null {
    const part = this.kit.get(key)
    if (!part) return null
    const [width, height, more = null] = part
    if (typeof more === 'string') return { ...PLAIN, key, width, height, tiling: more }
    return { ...PLAIN, key, width, height, kit: true, grid: more }
  }

  /** Wishes after a question mark change how a picture looks, not how large it is. */
  private drawn(key: string): Entry | null {
    const [name = ''] = key.split('?')
    for (const [pattern, [, size, height = 0]] of this.rules) {
      const match = pattern.exec(name)
      if (!match) continue
      if (typeof size === 'number') return { ...PLAIN, key, width: size, height }
      return this.part(size.replace('$1', match[1] ?? ''))
    }
    return null
  }
}
