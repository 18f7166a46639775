import type { Armature } from './armature'

/** What plays under a name. */
export interface Role {
  armature: Armature
  /** By this the painter knows what to cut out; empty when only slots are filled. */
  sheet: string
  /** Units of the stage for one of the armature. */
  size: number
  /** Is it known as a flip-book? */
  book?: boolean
  /** Frames of its clip for one of a flip-book, where callers count frames. */
  pace?: number | undefined
  /** The clip that stands for one the armature does not know. */
  clip?(name: string): string | undefined
}

/** Everything that moves, by name; a variant is the same in other colours. Comes from `content/`. */
export type Cast = (name: string, variant: string) => Role | null

let cast: Cast = () => null
let known = new Map<string, Role | null>()

/** Tells the engine what moves. */
export function openCast(roles: Cast): void {
  cast = roles
  known = new Map()
}

export function findRole(name: string, variant = ''): Role | null {
  const key = `${name} ${variant}`
  const found = known.get(key)
  if (found !== undefined) return found
  const role = cast(name, variant)
  known.set(key, role)
  return role
}

/** Is there one by the name of its file? Flip-books have a "_png" and a "_json", others a "_ske_json" and a "_tex_png". */
export function hasFile(key: string): boolean {
  const [, name = '', whole] = /^(.+?)(?:(_ske_json|_tex_png)|_png|_json)$/.exec(key) ?? []
  const role = findRole(name)
  return !!role && !!role.book === !whole
}
