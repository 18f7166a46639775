import type { NetRequest } from '#core/net/order'
import type { PreloadOrder } from '#core/preload/order'

/** One view on its way, and its requests until the features have the answers. */
export interface Coming extends PreloadOrder {
  requests?: readonly NetRequest[]
}

export const preload = {
  coming: null as Coming | null,

  /** Its S_NAME; "" while nothing is on its way. */
  get loadScreen(): string {
    return preload.coming?.name ?? ''
  },
  /** For a scene she leaves the current one. */
  get leaving(): boolean {
    return preload.coming?.type === 'screen'
  },
}
