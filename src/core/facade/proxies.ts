import type { Acty2Proxy } from '#activity/state/Acty2Proxy'
import type { ActyProxy } from '#activity/state/ActyProxy'
import type { AVGProxy } from '#core/guide/AVGProxy'
import type { GuideProxy } from '#core/guide/GuideProxy'
import type { HeroProxy } from '#hero/state/HeroProxy'
import type { DataProxy } from '#player/state/DataProxy'
import type { GameProxy } from '#player/state/GameProxy'
import type { PackProxy } from '#player/state/PackProxy'
import type { ChatProxy } from '#social/state/ChatProxy'
import type { UnionProxy } from '#social/state/UnionProxy'
import type { ClothesProxy } from '#wardrobe/state/ClothesProxy'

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
  AVGProxy: AVGProxy & Untyped
  Acty139Proxy: Untyped
  Acty146Proxy: Untyped
  Acty153Proxy: Untyped
  Acty230Proxy: Untyped
  Acty2Proxy: Acty2Proxy & Untyped
  Acty533Proxy: Untyped
  Acty55Proxy: Untyped
  Acty75Proxy: Untyped
  Acty85Proxy: Untyped
  ActyMsjProxy: Untyped
  ActyProxy: ActyProxy & Untyped
  ActyTeamProxy: Untyped
  ActyZXSYProxy: Untyped
  BieYuanProxy: Untyped
  CXGongProxy: Untyped
  CangJingGeProxy: Untyped
  CbtuProxy: Untyped
  ChatProxy: ChatProxy & Untyped
  ClothesProxy: ClothesProxy & Untyped
  DataProxy: DataProxy & Untyped
  FriendProxy: Untyped
  FubenProxy: Untyped
  GYuanProxy: Untyped
  GameProxy: GameProxy & Untyped
  GuideProxy: GuideProxy
  HYProxy: Untyped
  HeiShiProxy: Untyped
  HeroProxy: HeroProxy & Untyped
  HuaShenProxy: Untyped
  JFSProxy: Untyped
  JingJiProxy: Untyped
  LingYaoProxy: Untyped
  LueDuoProxy: Untyped
  MailProxy: Untyped
  NSFProxy: Untyped
  PackProxy: PackProxy
  PalaceProxy: Untyped
  PickStarProxy: Untyped
  RacingProxy: Untyped
  ShiTuProxy: Untyped
  ShopProxy: Untyped
  SignProxy: Untyped
  StoryProxy: Untyped
  TeamFishProxy: Untyped
  TempleProxy: Untyped
  TongPaoProxy: Untyped
  TradeProxy: Untyped
  UnionProxy: UnionProxy & Untyped
  WSFProxy: Untyped
  WaiJiaoProxy: Untyped
  WanBaProxy: Untyped
  XBSProxy: Untyped
  XGSProxy: Untyped
  XXiuProxy: Untyped
  XinWuProxy: Untyped
  XqinProxy: Untyped
  YhyProxy: Untyped
  ZNQ3Proxy: Untyped
}

const proxies = new Map<string, object>()

export function register_proxy<K extends keyof Proxies>(name: K, proxy: Proxies[K]): void {
  proxies.set(name, proxy)
}

/** The proxy of that name, or nothing in a build without its feature. */
export const find_proxy = <K extends keyof Proxies>(name: K): Proxies[K] | undefined =>
  proxies.get(name) as Proxies[K] | undefined

/** The one proxy of that name. */
export function retrv<K extends keyof Proxies>(name: K): Proxies[K] {
  const proxy = find_proxy(name)
  if (!proxy) throw new Error(`${name} is not registered`)
  return proxy
}

/** Calls another feature's operation. Nothing happens in a build without it. */
export function call_proxy(name: keyof Proxies, operation: string, ...args: unknown[]): unknown {
  const proxy = find_proxy(name) as Untyped | undefined
  const member = proxy?.[operation]
  return typeof member === 'function' ? member.apply(proxy, args) : undefined
}

/** For tests: no feature has any state. */
export const clear_proxies = (): void => proxies.clear()
