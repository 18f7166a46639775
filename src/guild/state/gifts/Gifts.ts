import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { WEB_CHAT } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import type { GiftRecord, GuildMember, KnownMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import { Pages } from '#social/state/pages'
import {
  address_of,
  find_channel,
  type GiftAddress,
  type GiftChannel,
  gift_listing,
  giving,
  taking,
  thing_of,
  WHEEL_GIFTS,
} from './channels'

type WaitingRecord = GiftRecord & { item_id: number }

/** What she knows of one channel. */
interface GiftBox {
  /** Whom she has given to today. */
  has_send: number[]
  /** Gifts that wait for her. */
  can_get: WaitingRecord[]
  /** What each member has given, by user id. */
  score: Record<number, number>
}

/** Takes what the server says of a channel. */
export interface GiftAnswers {
  on_union_jzsz_rank(reply: Replies['SC_JZSZ_RANK']): void
  on_union_jzsz_send(reply: Replies['SC_JZSZ_SEND']): void
  on_union_jzsz_recv(reply: Replies['SC_JZSZ_RECV']): void
}

/** A member as a channel sees her. */
export interface GiftMember extends GuildMember {
  channel: GiftChannel
  score: number
  has_send: boolean
}

/** A gift that waits for her, with the member from whom it comes. Who has left the guild is known by name only. */
export interface WaitingGift extends KnownMember {
  channel: GiftChannel
  gift: WaitingRecord
}

const LOG_PAGE = 6
/** Kinds of logs. */
export const SENT = 0
export const RECEIVED = 1

const gifts_in = (channel: GiftChannel, sent: Replies['SC_JZSZ_RANK']['can_get']): WaitingRecord[] =>
  sent.flatMap((entry) => ('num' in entry ? { ...entry, item_id: thing_of(channel, entry) } : []))

/** What the members of her guild give each other, by channel. */
export class Gifts implements GiftAnswers {
  /** Features add theirs. One whose gifts are something else, such as a game, takes its answers itself. */
  readonly gift_channels: (GiftChannel & { answers?: GiftAnswers })[] = []

  readonly #boxes = new Map<string, GiftBox>()
  readonly #logs = new Map<string, Pages<GiftRecord>>()

  /** Whose answer it is. */
  taker_of_gifts(): GiftAnswers {
    const { secret, act_id } = asked()
    return find_channel(this.gift_channels, { secret: Number(secret), act_id: Number(act_id) })?.answers ?? this
  }

  gifts_of(channel: GiftChannel): GiftBox {
    return this.#boxes.get(key_of(address_of(channel))) ?? { has_send: [], can_get: [], score: {} }
  }

  /** The gifts that belong to an event, if it has any. */
  gifts_of_act(act_id: unknown): GiftChannel | undefined {
    return this.gift_channels.find(({ act }) => act === Number(act_id))
  }

  /** Can she no longer get to them? */
  gifts_ended({ act = 0, ends }: GiftChannel): boolean {
    return !!ends && !retrv('Acty2Proxy').check_act_open_by_type(act, 2)
  }

  /** Has its button a red dot? The server tells only who asks. */
  ask_for_gifts(act_id: unknown): void {
    const channel = this.gifts_of_act(act_id)
    if (channel && retrv('UnionProxy').union_id) fronts.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, ...address_of(channel) })
  }

  gift_log(channel: GiftChannel, type: number): Pages<GiftRecord> {
    const address = address_of(channel)
    const key = `${key_of(address)} ${type}`
    const log =
      this.#logs.get(key) ?? new Pages((page) => ({ t: OZ_NETS.CS_JZSZ_LOG, ...address, type, page }), LOG_PAGE)
    this.#logs.set(key, log)
    return log
  }

  /** All members, the most generous first. */
  get_family_zlinfo(channel: GiftChannel): GiftMember[] {
    const { has_send, score } = this.gifts_of(channel)
    return retrv('UnionProxy')
      .union_mlist.map((member) => ({
        ...member,
        channel,
        score: score[member.user_id] ?? 0,
        has_send: has_send.includes(member.user_id),
      }))
      .sort((a, b) => b.score - a.score)
  }

  /** The latest first. */
  waiting_gifts(channel: GiftChannel): WaitingGift[] {
    const { union_mlist } = retrv('UnionProxy')
    return this.gifts_of(channel)
      .can_get.map((gift) => {
        const user_id = gift.user_id
        const giver = union_mlist.find((member) => member.user_id === user_id) ?? {
          user_id,
          name: gift.name || Lang.mjsf27,
        }
        return { ...giver, channel, gift }
      })
      .sort((a, b) => b.gift.time - a.gift.time)
  }

  on_union_jzsz_rank = answer<'SC_JZSZ_RANK'>({
    [gift_listing.closed]: (_, { request }) => this.#keep(request, { can_get: [] }),
    [gift_listing.open]: ({ has_give: has_send = [], can_get = [], score = [] }, { request }) => {
      const channel = this.#channel(request)
      if (!channel) return
      this.#keep(request, {
        has_send,
        can_get: gifts_in(channel, can_get),
        score: Object.fromEntries(score.map(({ user_id, num }) => [user_id, num])),
      })
    },
    [gift_listing.nothing]: (_, { request }) => this.#keep(request, { can_get: [] }),
  })

  on_union_jzsz_send = answer<'SC_JZSZ_SEND'>({
    [giving.bad]: 'err01',
    [giving.no_member]: 'jz049',
    [giving.twice]: 'dns64',
    [giving.too_few]: 'sli07',
    [giving.done]: (_, { request }) => this.#given(request),
    [giving.closed]: 'acty228_08',
  })

  on_union_jzsz_recv = answer<'SC_JZSZ_RECV'>({
    [taking.closed]: 'acty228_11',
    [taking.bad]: 'err01',
    [taking.over]: 'acty228_12',
    [taking.gone]: (_, { request }) => {
      const channel = this.#channel(request)
      fronts.float(channel?.most?.span === 'day' ? Lang.mjsf290 : Lang.acty228_13)
      fronts.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, ...addressed(request) })
    },
    [taking.nothing]: 'acty228_14',
    [taking.done]: ({ back }, { request }) => {
      const taken = back?.[0] ?? []
      const { can_get = [] } = this.#boxes.get(key_of(request)) ?? {}
      this.#keep(request, { can_get: can_get.filter(({ id }) => !taken.includes(id)) })
    },
    [taking.enough_this_week]: [
      'mjsf29',
      (_, { request }) => fronts.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, ...addressed(request) }),
    ],
  })

  on_union_jzsz_log = answer<'SC_JZSZ_LOG'>({
    [plain_outcome.refused]: null,
    [plain_outcome.done]: ({ data, total }, { request }) => {
      const channel = this.#channel(request)
      if (channel && data) this.gift_log(channel, Number(request.type)).store(Number(request.page), data, total)
    },
  })

  /** Without a guild nobody gives her anything. */
  forget_gifts(): void {
    this.#boxes.clear()
    this.#logs.clear()
    for (const { dot, answers } of this.gift_channels) if (!answers) light(dot, false)
  }

  #channel(address: GiftAddress): GiftChannel | undefined {
    return find_channel(this.gift_channels, address)
  }

  /** It belongs to the channel that was asked about, whichever she sees by now. */
  #keep(request: GiftAddress, fields: Partial<GiftBox>): void {
    const channel = this.#channel(request)
    if (!channel) return
    const box = { ...this.gifts_of(channel), ...fields }
    this.#boxes.set(key_of(request), box)
    light(channel.dot, box.can_get.length > 0 && !this.gifts_ended(channel), { kept: !!channel.kept })
  }

  #given({
    to_id,
    num,
    item_id,
    ...request
  }: GiftAddress & { to_id?: unknown; num?: unknown; item_id?: unknown }): void {
    const channel = this.#channel(request)
    if (!channel) return
    const receiver = Number(to_id)
    const gift = { item_id: Number(item_id), num: Number(num) }
    const { has_send } = this.gifts_of(channel)
    this.#keep(request, { has_send: [...has_send, receiver] })
    retrv('PackProxy').change_item([gift])
    const { name = '' } = retrv('UnionProxy').union_mlist.find(({ user_id }) => user_id === receiver) ?? {}
    fronts.float(texts.format(Lang.zxsy1086, name, gift.num, get_item_name(itemtype.ITEM, gift.item_id)))
    fronts.close_pop('UnionMJSFZLAlert')
    // The wheel's screen is seldom open: only this lights its dot for the receiver.
    if (channel === WHEEL_GIFTS) senders.web_chat({ type: WEB_CHAT.send_union, to_id: receiver, ban_history: true })
  }
}

const key_of = ({ secret, act_id }: GiftAddress): string => `${Number(secret) || 0}_${Number(act_id) || 0}`

const addressed = ({ secret, act_id }: GiftAddress): GiftAddress => ({
  ...(secret !== undefined && { secret }),
  ...(act_id !== undefined && { act_id }),
})
