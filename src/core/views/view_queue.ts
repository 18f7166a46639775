import type { NetRequest } from '#core/net/order'
import type { PreloadOrder } from '#core/preload/view_order'

/** One view on its way, and its requests until the features have the answers. */
export interface Coming extends PreloadOrder {
  requests?: readonly NetRequest[]
}

/** A pop-up that opens by itself: whatever she opens goes before it. */
export const gives_way = ({ type, why }: PreloadOrder): boolean => !!why.unasked && type === 'view'

const is_scene = ({ type }: PreloadOrder): boolean => type === 'screen'

/** What is on its way to the screen. LayerManager says what comes next, and PreloadTool fetches it. */
export const view_queue = {
  coming: null as Coming | null,
  /** What waits for its turn. */
  waiting: [] as PreloadOrder[],

  /** The S_NAME of what is coming; "" while nothing is. */
  get loadScreen(): string {
    return view_queue.coming?.name ?? ''
  },

  /** The scene to which she is on her way, if she leaves the current one. */
  get destination(): string {
    const { coming, waiting } = view_queue
    const next = waiting.find(is_scene) ?? (coming && is_scene(coming) ? coming : undefined)
    return next?.name ?? ''
  },
}
