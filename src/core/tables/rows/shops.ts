import type { Ours } from './cells'

export interface ShopRows {
  /** Floor prices of market goods. */
  CB_PRICE: { equip_type: number; equip_id: number; floor_price: number; cost: number }
  /** Monthly recharge packs. */
  CHARGELIBAO: {
    id: number
    libao_id: string // month, "YYYY-MM"
    price: number
    award_type: number
    item_id: number
    num: number
    limit: number
  }
  /** Shop of the empire arena. */
  EMPIRESHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
  /** Plunder and silencing limits by VIP level. */
  LDVIPLIMIT: {
    id: number
    type: number
    punisher_vip: number
    punished_vip: number
    if_invaded: number // flag
  }
  /** Recharge products. */
  RECHARGE: {
    id: number
    corder: number
    num: number
    heishi: number
    money: number // price in the channel's money unit
    type: number // 1 gold recharge, others the second currency or a pack
    shuoming: string
    union_key: string
    sdk_key: string
    ios: string
    kunyou: string
    xiaomih5: string
    extra: number // bonus gold of the first purchase
    dollar: number // price in US dollars
    wband: string // item id of the web-game platform, Android zone
    wbios: string // item id of the web-game platform, iOS zone
    open: number // 1 listed
    open_ios: number // 1 listed on iOS
    open_android: number // 1 listed on Android
  }
  /** Goods of the general shop. */
  SHOP: {
    id: number
    kind: number // 1 among the day's offers, any other always there
    type: number
    item_id: number
    price: number
    p_type: number // currency of the price, 1 to 8
    num: number
  }
  /** Goods of the discount shop (activity 50), by day. */
  SHOP11: {
    id: number
    award_type: number
    award_id: number
    award_num: number
    viplimit: number
    discount: number
    price: number
    limit: number
    day: number
    currency: number // 1 gold, 2 zijin
  }
  /** Skins of the royal exchange shop. */
  SKINSHOP: {
    id: number
    hero_id: number
    price: number
    discount_price: number
    discount_start: number
    discount_end: number
    skin: string // award string of one skin entry
    skin_name: string // may hold two parts separated by a middle dot
    price_type: number // itemtype of the currency (2 gold, 11 second premium currency, 4 exchange cards)
    source: string // portrait picture key
  }
  /** Price of each stamina purchase. */
  TILIPRICE: { id: number; jiage: number }
  /** VIP gifts, id = VIP level. */
  VIPLIBAO: {
    id: number
    awards_item: string // award string, fields joined by "|", entries by "#"
    award_cloth: string // a|b|c cloth ids, or 0
  }
  /** Items of the platform gifts. */
  WANBALIBAO: { libao: number; type: number; item_id: number; num: number }
  /** Shop of the patrol boss trial. */
  XBSSHOP: { id: number; type: number; item_id: number; num: number; price: Ours<number> }
}
