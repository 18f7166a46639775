/** A feature's state that has no type of its own yet: its line below is replaced when the feature is written. */
interface Untyped {
  // biome-ignore lint/suspicious/noExplicitAny: callers compile before the feature does
  [member: string]: any
}

/**
 * Every proxy by name: what a feature knows for as long as the page lives. Each feature types its own line with
 * `import type`, so that reading another feature's state loads none of its code.
 */
export interface Proxies {
  Acty2Proxy: Untyped
  Acty75Proxy: Untyped
  ActyProxy: Untyped
  ActyTeamProxy: Untyped
  ChatProxy: Untyped
  ClothesProxy: Untyped
  DataProxy: Untyped
  FubenProxy: Untyped
  GameProxy: Untyped
  GuideProxy: Untyped
  HeroProxy: Untyped
  JingJiProxy: Untyped
  LingYaoProxy: Untyped
  LueDuoProxy: Untyped
  PackProxy: Untyped
  PalaceProxy: Untyped
  TeamFishProxy: Untyped
  UnionProxy: Untyped
}

const proxies = new Map<string, object>()

export function register_proxy<K extends keyof Proxies>(name: K, proxy: Proxies[K]): void {
  proxies.set(name, proxy)
}

/** The one proxy of that name. */
export function retrv<K extends keyof Proxies>(name: K): Proxies[K] {
  const proxy = proxies.get(name)
  if (!proxy) throw new Error(`${name} is not registered`)
  return proxy as Proxies[K]
}

/** For tests: no feature has any state. */
export const clear_proxies = (): void => proxies.clear()
