import type { DisplayNode } from '../display/DisplayNode'

/**
 * What a `*.states.ts` file exports as `states`: the component beside it in each situation worth looking at.
 * Each makes its fake data and returns what to show.
 */
export type States = { readonly [name: string]: () => DisplayNode | Promise<DisplayNode> }

export interface StatesFile {
  states: States
  /** What would be told as a flaw of these states, and is meant so: `[/count_t .* lies on/]`. */
  intended?: readonly RegExp[]
}
