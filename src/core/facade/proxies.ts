import type { Acty2Proxy } from '#activity/state/Acty2Proxy'
import type { ActyProxy } from '#activity/state/ActyProxy'
import type { GuideProxy } from '#core/guide/GuideProxy'
import type { AwaitedOf, AwaitedProxy } from '#core/names/awaited'
import type { UnionProxy } from '#guild/state/UnionProxy'
import type { HeroProxy } from '#hero/state/HeroProxy'
import type { DataProxy } from '#player/state/DataProxy'
import type { GameProxy } from '#player/state/GameProxy'
import type { PackProxy } from '#player/state/PackProxy'
import type { ChatProxy } from '#social/state/ChatProxy'
import type { ClothesProxy } from '#wardrobe/state/ClothesProxy'

/**
 * Every proxy by name: what a feature knows for as long as the page lives. A new one adds itself in its feature file,
 * with `declare module`. Only types are imported, so that reading another feature's state loads none of its code.
 */
export interface Proxies {
  Acty2Proxy: Acty2Proxy
  ActyProxy: ActyProxy
  ChatProxy: ChatProxy
  ClothesProxy: ClothesProxy
  DataProxy: DataProxy
  GameProxy: GameProxy
  GuideProxy: GuideProxy
  HeroProxy: HeroProxy
  PackProxy: PackProxy
  UnionProxy: UnionProxy
}

export type ProxyName = keyof Proxies | AwaitedProxy

/** A proxy as its callers see it: what is written, and what is awaited and may be absent. */
export type ProxyOf<K extends ProxyName> = (K extends keyof Proxies ? Proxies[K] : unknown) & AwaitedOf<K>

const proxies = new Map<string, object>()
let hidden = false

/** For a server inside the page: what the client knows is not there for it. */
export function without_proxies<T>(reckon: () => T): T {
  const before = hidden
  hidden = true
  try {
    return reckon()
  } finally {
    hidden = before
  }
}

export function register_proxy<K extends ProxyName>(name: K, proxy: ProxyOf<K>): void {
  proxies.set(name, proxy)
}

/** The proxy of that name, or nothing in a build without its feature. */
export const find_proxy = <K extends ProxyName>(name: K): ProxyOf<K> | undefined =>
  (hidden ? undefined : proxies.get(name)) as ProxyOf<K> | undefined

/** The one proxy of that name. One that is only awaited is had through `find_proxy`. */
export function retrv<K extends keyof Proxies>(name: K): ProxyOf<K> {
  const proxy = find_proxy(name)
  if (!proxy) throw new Error(`${name} is not registered`)
  return proxy
}

/** For tests: no feature has any state. */
export const clear_proxies = (): void => proxies.clear()
