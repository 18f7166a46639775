import type { Feature } from '#core/facade/feature'

/**
 * The proxies that the home screen reads. A feature that gives one of them a member comes with the game pack, unless it is
 * marked `later`; the state of all others follows when the home screen stands, with the tables of `config`. Every other view
 * waits for them, and an answer that comes earlier is kept for its `command`. So only what the home screen itself draws has to
 * ask for other proxies by `find_proxy`, and for its tables by `home` in core/names/tables.ts.
 */
export const FIRST = ['GameProxy', 'DataProxy', 'ClothesProxy', 'ActyProxy', 'Acty2Proxy', 'UnionProxy'] as const

export const comes_first = ({ state = {}, later }: Feature): boolean =>
  !later && FIRST.some((name) => Object.hasOwn(state, name))
