import type { DisplayNode } from '../display/DisplayNode'

/** A value in a layout: plain, a text by its key, a text made of the host's fields, or how a group arranges its children. */
export type SkinValue =
  | string
  | number
  | boolean
  | readonly number[]
  | { readonly text: string }
  /** Words and paths in turns: ["Lv. ", "data.level", ""]. */
  | { readonly bind: readonly string[] }
  | { readonly layout: string }

/** By property; "layout.gap" is one of the layout that arranges the children. */
export type SkinValues = { readonly [property: string]: SkinValue }

export interface SkinNode {
  readonly type: string
  readonly id?: string
  readonly set?: SkinValues
  readonly children?: readonly SkinNode[]
}

/** What a state changes; without a target, on the host itself. */
export interface SkinChange {
  readonly target?: string
  readonly set: SkinValues
}

/** A compiled layout: data only. */
export interface Skin {
  readonly name: string
  /** Properties of the component that wears it. */
  readonly set?: SkinValues
  readonly children?: readonly SkinNode[]
  readonly states?: { readonly [name: string]: readonly SkinChange[] }
}

export type SkinParts = Record<string, DisplayNode>

/** A skin whose name and parts the compiler knows. */
export interface SkinOf<Name extends string, Parts> extends Skin {
  readonly name: Name
  /** Never there: it only carries the type. */
  readonly parts?: Parts
}

/** The members that a component gets from a skin. */
export type PartsOf<S extends Skin> = S extends SkinOf<string, infer Parts> ? Parts : SkinParts
