/**
 * What the game calls and only the builds of some channels carry. Whoever writes such a member or view deletes its line here,
 * and the `?.` of its callers: dev/awaited.ts fails the type check until then.
 *
 *     'SignProxy.check_red': (day: number) => void    a member; called as find_proxy('SignProxy')?.check_red?.(day)
 *     SignAlert: { day: number }                      a view and its parameter; `unknown` takes any, or none
 */

export interface AwaitedNames {
  ActyBDSheQuView: number
  /** A cat that is kept by other rules than the one of `activity/cat`. */
  'Acty2Proxy.cat_lq': (id: string, num: number, steps: string) => void
  'Acty2Proxy.push_cat_record': (line: unknown, id: string) => void
  QVX2View: unknown
  SJMaoAlert: unknown
  ShareVideoUI: unknown
  SideAwardAlert: unknown
  'WanBaProxy.wbhb_red': boolean
  WbHongBaoAlert: unknown
}

type ProxyIn<Name> = Name extends `${infer Proxy}.${string}` ? Proxy : never

export type AwaitedView = Exclude<keyof AwaitedNames, `${string}.${string}`>
export type AwaitedProxy = ProxyIn<keyof AwaitedNames>

/** The awaited members of a proxy: each may be absent. */
export type AwaitedOf<Proxy extends string> = {
  [Name in keyof AwaitedNames as Name extends `${Proxy}.${infer Member}` ? Member : never]?: AwaitedNames[Name]
}
