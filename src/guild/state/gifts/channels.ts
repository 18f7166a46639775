/**
 * Gifts between the members of a guild. Each shop or event that has them is a channel of its own, a record that the
 * server shares: a feature adds it to `gift_channels` of `UnionProxy`, and its handler file to those of the server.
 */
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'

export interface GiftChannel {
  /** The number in its requests, 0 where they name none. Several events may share one: then `act` tells which is meant. */
  readonly secret: number
  readonly act?: number
  /** What may be given. */
  readonly items: readonly number[]
  /** Its red dot. */
  readonly dot: string
  /** Does the server remember that dot for her next visit? */
  readonly kept?: boolean
  /** Does no way lead to its gifts any more once the event is over? Then nothing calls her there. */
  readonly ends?: boolean
  /** So many gifts a member takes. */
  readonly most?: { readonly num: number; readonly span: 'day' | 'week' }
}

/** A record of a gift need not name its thing, or names it by 0, where the channel has only one. */
export const thing_of = ({ items }: GiftChannel, { item_id }: { item_id?: number }): number => item_id || items[0] || 0

/** How requests name a channel. */
export interface GiftAddress {
  secret?: Num
  act_id?: Num
}

export const address_of = ({ secret, act }: GiftChannel): { secret?: number; act_id?: number } => ({
  ...(secret && { secret }),
  ...(act && { act_id: act }),
})

const same = (one: Num | undefined, other: Num | undefined): boolean => (Number(one) || 0) === (Number(other) || 0)

export const find_channel = <T extends GiftChannel>(
  channels: readonly T[],
  { secret, act_id }: GiftAddress,
): T | undefined => channels.find((each) => same(each.secret, secret) && same(each.act, act_id))

/** What the server may say to a request for the gifts of a channel. */
export enum gift_listing {
  closed = 0,
  open = 1,
  nothing = 2,
}

/** And to a gift. */
export enum giving {
  bad = 0,
  no_member = 1,
  /** She has given to that member today. */
  twice = 2,
  too_few = 3,
  done = 4,
  closed = 5,
}

/** And when she takes gifts. */
export enum taking {
  closed = 0,
  bad = 1,
  over = 2,
  /** Somebody has it already; where a day has a limit, that is reached. */
  gone = 3,
  nothing = 4,
  done = 5,
  enough_this_week = 6,
}

export const REALM_GIFTS: GiftChannel = {
  secret: 1,
  items: [OZ_ITEM.blbd, OZ_ITEM.xklp, OZ_ITEM.qzxc, OZ_ITEM.yyms, OZ_ITEM.cmhx],
  dot: 'jiazu_jzmj_sfzl_11',
  most: { num: 10, span: 'day' },
}

/** Supplies of the saints' season: its wheel has them for all members. */
export const WHEEL_GIFTS: GiftChannel = {
  secret: 0,
  act: 229,
  items: [OZ_ITEM.sslzk],
  dot: 'jiazu_pvp_sszf_sslz_sqkz',
  most: { num: 30, span: 'week' },
}

/** In the other seasons members give each other the coin of the event. */
export const SEASON_GIFTS: readonly GiftChannel[] = [
  { secret: 5, act: 208, items: [OZ_ITEM.gxb], dot: 'jiazu_gxsz_zl_5', most: { num: 30, span: 'week' } },
  { secret: 8, act: 255, items: [OZ_ITEM.xzb], dot: 'jiazu_xzjj_zl_8', most: { num: 30, span: 'week' } },
]

/** What the guilds' beasts are fed with. */
export const BEAST_GIFTS: GiftChannel = {
  secret: 11,
  act: 206,
  items: [OZ_ITEM.hlzh, OZ_ITEM.qlnpz, OZ_ITEM.lgcl, OZ_ITEM.fycl],
  dot: 'jiazu_hzsz_zl_11',
  most: { num: 30, span: 'week' },
}

/** What the exchange of the guilds' contest takes. */
const VOUCHER = 617
const CONTEST_GIFTS: GiftChannel = { secret: 7, act: 237, items: [VOUCHER], dot: 'jiazu_jzjj_shop_zl_sq' }

export const WAR_GIFTS: readonly GiftChannel[] = [BEAST_GIFTS, WHEEL_GIFTS, CONTEST_GIFTS, ...SEASON_GIFTS]
