/*
 * Tells how many of a thing the player owns by asking the proxy that keeps the count. The kind
 * picks a reader from `BY_KIND`; ordinary items are first sought by id in `KEPT_ELSEWHERE`, then
 * in the bag, and a kind without a reader is taken for a currency. No count is stored here, so an
 * answer follows the present state of the proxies.
 */
import { find_proxy, type ProxyName, type ProxyOf } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'

type Count = () => number | undefined
/**
 * Makes a reader that looks its proxy up at each call, so the tables can be built before any proxy
 * exists.
 */
const of =
  <K extends ProxyName>(name: K, read: (proxy: ProxyOf<K>) => number | undefined): Count =>
  () => {
    const proxy = find_proxy(name)
    // Without the proxy this is undefined, which `get_item_num` turns into 0.
    return proxy && read(proxy)
  }

/** Items that are no things in the bag: energies and counters that their feature keeps. */
const KEPT_ELSEWHERE: Record<number, Count> = {
  [OZ_ITEM.xxt]: of('Acty2Proxy', (proxy) => proxy.qxbz_yxt?.item_num),
  [OZ_ITEM.jingli]: of('ActyTeamProxy', (proxy) => proxy.energy),
  [OZ_ITEM.yeli]: of('ActyTeamProxy', (proxy) => proxy.yl_energy),
  [OZ_ITEM.lingli]: of('ActyTeamProxy', (proxy) => proxy.ll_energy),
  [OZ_ITEM.ncnl]: of('TeamFishProxy', (proxy) => proxy.ncnl_num),
  [OZ_ITEM.gcl]: of('Acty2Proxy', (proxy) => proxy.gcl_numl),
  [OZ_ITEM.hxhn]: of('JingJiProxy', (proxy) => proxy.hxhn_numl),
  [OZ_ITEM.kgnl]: of('Acty533Proxy', (proxy) => proxy.kgnl_num),
  [OZ_ITEM.tmnl]: of('Acty533Proxy', (proxy) => proxy.kgnl_num),
  [OZ_ITEM.shzl]: of('Acty533Proxy', (proxy) => proxy.shzl_num),
}

export const is_kept_elsewhere = (id: number): boolean => id in KEPT_ELSEWHERE

/** Kinds whose things have an owner of their own. */
const BY_KIND: Record<number, (id: number) => number | undefined> = {
  [itemtype.ITEM]: (id) => (KEPT_ELSEWHERE[id] ?? of('PackProxy', (proxy) => proxy.get_item_num(id)))(),
  // No kind is passed on, so the id is counted as an ordinary item.
  [itemtype.YUTU]: (id) => get_item_num(id),
  [itemtype.BAOTU]: (id) => of('CbtuProxy', (proxy) => proxy.get_cbt_by_type(id).length)(),
  [itemtype.MIBAOTU]: of('CbtuProxy', (proxy) => proxy.get_mibao().length),
  [itemtype.GEM]: (id) => of('HeroProxy', (proxy) => proxy.get_gem_by_info({ equip_gem: id }).length)(),
  [itemtype.ZHENBAO]: (id) => of('HeroProxy', (proxy) => proxy.count_zhenbao(id))(),
  // Owned or not: 1 when the id is a key of `infos`, else 0.
  [itemtype.JQ]: (id) => of('HeroProxy', (proxy) => Number(id in proxy.jq_gear.infos))(),
  [itemtype.ZF]: (id) => of('HeroProxy', (proxy) => Number(id in proxy.zf_gear.infos))(),
  [itemtype.GY]: of('HYProxy', (proxy) => proxy.gy_num),
  [itemtype.BLOODCHARGE]: of('Acty139Proxy', (proxy) => proxy.cur_acty.charge),
  [itemtype.JINLAN]: of('Acty2Proxy', (proxy) => proxy.jinlan_num),
  [itemtype.JIAZU]: of('UnionProxy', (proxy) => proxy.user_jiazubi),
  [itemtype.MORENUM]: (id) => (id === OZ_ITEM.dsui ? of('HYProxy', (proxy) => proxy.ds_num)() : 0),
}

/** How many of a thing the player owns; of a currency, whatever the id, its amount. */
export function get_item_num(id: number | string, kind: number | string = itemtype.ITEM): number {
  const type = Number(kind)
  const count = BY_KIND[type] ?? of('DataProxy', (proxy) => proxy.get_currency(type))
  // A missing count or NaN becomes 0, and a negative one is raised to 0.
  return Math.max(0, Number(count(Number(id))) || 0)
}
