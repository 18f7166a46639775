import type { Feature } from '#core/facade/feature'

/**
 * The proxies that the home screen reads. A feature that gives one of them a member comes with the game pack, unless it is
 * marked `later`; the state of all others follows when the home screen stands.
 */
export const FIRST = ['GameProxy', 'DataProxy', 'ClothesProxy', 'ActyProxy', 'Acty2Proxy', 'UnionProxy'] as const

export const comes_first = ({ state = {}, later }: Feature): boolean =>
  !later && FIRST.some((name) => Object.hasOwn(state, name))
