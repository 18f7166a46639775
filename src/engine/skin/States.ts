import type { DisplayNode } from '../display/DisplayNode'

/**
 * What a `*.states.ts` file exports as `states`: the component beside it in each situation worth looking at.
 * Each makes its fake data and returns what to show.
 */
export type States = { readonly [name: string]: (() => DisplayNode | Promise<DisplayNode>) | Staging }

/** A state that takes the stage and the clock for itself: a view in the running game. */
export interface Staging {
  begin(): Promise<Staged>
}

export interface Staged {
  /** Looks at the stage without what is only the view's background. */
  own<T>(look: () => T): T
  /** Opens the view anew, without what was done in it. */
  open(): Promise<void>
  close(): Promise<void>
  /** She goes elsewhere and comes back: where she was, where she is now, and what was said to her on the way. */
  come_back?(): Promise<{ left: { view?: string | undefined }; found: unknown; said: string[] }>
  /** Gives the page back, and throws what has gone wrong. */
  end(): void
}

export interface StatesFile {
  states: States
  /** What would be told as a flaw of these states, and is meant so: `[/count_t .* lies on/]`. */
  intended?: readonly RegExp[]
}
