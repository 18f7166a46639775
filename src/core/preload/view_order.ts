import type { Cause } from '#core/cause'
import type { Id } from '#core/Main'
import type { NoticeBodies } from '#core/names/notice-bodies'
import type { NetRequest } from '#core/net/order'
import type { Whereabouts } from '#core/views/whereabouts'

/** What the loading screen shows while a view is loaded. */
export interface LoadAni {
  /** An animation with the phases of ANI_NAME. */
  loadAni?: string
  /** The view is revealed by SHOW_CHANGE, once the animation's end has played. */
  wait?: boolean
  /** The picture of each variable slot. */
  slot?: readonly number[]
  /** A battle loading view, LOAD_DG.PVE or PVP, instead of an animation. */
  loadui?: string
}

/** What the preloader reads of a view's parameter; everything else belongs to the view. */
export interface ScenePreloadParam {
  /** Requests that are answered before the view is made. */
  net?: readonly NetRequest[] | Readonly<Record<string, NetRequest>>
  loadAni?: LoadAni
  /** A pop-up that the scene opens once it is up. */
  pop_data?: unknown
  // biome-ignore lint/suspicious/noExplicitAny: the fields of the view
  [field: string]: any
}

/** One view to load: its classes, data, tables and pictures. LOAD_COMPLETE ends every order, once. */
export interface PreloadOrder {
  /** A scene, a pop-up, or a component that wants its own notice. */
  type: 'screen' | 'view' | 'ui'
  /** The view's S_NAME. */
  name: string
  param?: ScenePreloadParam | undefined
  /** Where she was in the pop-up when she left it. */
  left_at?: Whereabouts | undefined
  loadAni?: LoadAni | undefined
  /** For "ui": sent with the order when all is there. */
  notice?: keyof NoticeBodies
  /** For "ui": done when all is there. */
  enter?: () => void
  /** Who wants it, and where. */
  why: Cause
  /** The player tries again after it has failed. */
  retried?: boolean
  /** Something could not be had: the view must not be made. The player has been told. */
  failed?: boolean
}

/** One thing to fetch. */
export type Entry =
  | { readonly kind: 'res' | 'api'; readonly name: string }
  /** One request, or up to ten in one exchange. */
  | { readonly kind: 'data'; readonly requests: readonly (NetRequest & { t: Id })[] }
