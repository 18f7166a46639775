import type { AwaitedNames, AwaitedView } from '#core/names/awaited'
import type { LoadAni, ScenePreloadParam } from '#core/preload/view_order'

/** The class of every view and widget by its name. The skins step fills it in: gen/views.ts. */
// biome-ignore lint/suspicious/noEmptyInterface: extended by generated code
export interface Views {}

/** How gen/views.ts lists a generic class: opened by its name, it takes the parameter that it has by default. */
export type WithDefaults<View> = new (param: View extends { adata: infer P } ? P : never) => View

/** A name that only the running game knows, from a table, the server or a test: `row.scene as AnyView`. Nothing is checked. */
export type AnyView = string & { readonly unchecked: true }

export type ViewName = keyof Views | AwaitedView | AnyView

/** What its constructor takes; that may be absent where its `adata` may. */
type Param<N> = N extends keyof Views
  ? Views[N] extends new (
      param: infer P,
    ) => { adata: infer Kept }
    ? Exclude<P, undefined> | (undefined extends Kept ? undefined : never)
    : never
  : N extends AwaitedView
    ? AwaitedNames[N]
    : unknown

/** What any view may be opened with, for the preloader reads it. */
interface Preload {
  net?: ScenePreloadParam['net']
  loadAni?: LoadAni
}

type Preloaded<P> = P extends object ? P & Preload : P extends void ? Preload | undefined : P

/** What follows a view's name when it is opened: its parameter. */
export type Opening<N extends ViewName> =
  unknown extends Param<N>
    ? [param?: unknown]
    : undefined extends Param<N>
      ? [param?: Preloaded<Param<N>>]
      : [param: Preloaded<Param<N>>]

/** What refreshes a view: the parameter of its `fresh_cview`. */
export type Refresh<N extends ViewName> = N extends keyof Views
  ? Views[N] extends new (
      ...param: never
    ) => { fresh_cview(...body: infer Body): void }
    ? Body extends []
      ? unknown
      : Body[0]
    : unknown
  : unknown
