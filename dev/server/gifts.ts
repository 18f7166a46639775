/** Gifts between players, by channel: the requests are the same for all. */

import { item } from '#core/growth/cost'
import type { Replies, Requests, Told } from '#core/names/messages'
import type { GiftRecord } from '#core/names/messages/guild'
import { plain_outcome } from '#core/names/outcomes'
import {
  find_channel,
  type GiftAddress,
  type GiftChannel,
  gift_listing,
  giving,
  taking,
} from '#guild/state/gifts/channels'
import { act_run } from './calendar'
import { daily, day_of, day_start, week_start } from './daily'
import type { Visit } from './define'
import { give, take } from './give'
import { by_guild, DAWN, type Guild, guild_of, mates, members } from './guilds'
import { is_resident, player_of, shuffled } from './others'
import { share } from './ranks'

/**
 * Intersecting 'state' with the reply's own keys keeps the type valid for a reply that has no
 * state.
 */
type Answer<N extends keyof Replies> = Told<N> & Pick<Replies[N], 'state' & keyof Replies[N]>

/** What answers the requests of a channel. */
interface GiftDesk {
  list(visit: Visit, ask: Requests['CS_JZSZ_RANK']): Answer<'SC_JZSZ_RANK'>
  send(visit: Visit, ask: Requests['CS_JZSZ_SEND']): Answer<'SC_JZSZ_SEND'>
  take(visit: Visit, ask: Requests['CS_JZSZ_RECV']): Answer<'SC_JZSZ_RECV'>
}

/**
 * `taken` is the time of taking and stays unset while the gift waits. Taken gifts remain in the
 * list, because the log, the scores and the limits are counted from them.
 */
interface Gift {
  id: number
  from: number
  to: number
  item_id: number
  num: number
  time: number
  taken?: number
}

/** Older ones are forgotten. */
const REMEMBERED = 300
const LOG_PAGE = 6
/** What a resident gives in a day. */
const GENEROSITY = 4

/**
 * Filled by `add_gifts`. A channel has to be added before `gifts_asked` can find it.
 */
const channels: (GiftChannel & { desk: GiftDesk })[] = []

/** A handler file adds a channel here. Without a desk of its own, members of a guild give each other its things. */
export function add_gifts(channel: GiftChannel, desk: GiftDesk = guild_desk(channel)): void {
  channels.push({ ...channel, desk })
}

export const gifts_asked = (ask: GiftAddress) => find_channel(channels, ask)

/**
 * Channels may share a secret and differ by event: secret 1 is kept as "1_0" without an event and
 * as "1_7" with event 7.
 */
const key_of = ({ secret, act = 0 }: GiftChannel): string => `${secret}_${act}`

/**
 * One counter serves all channels of a guild, so an id is unique throughout the guild and not just
 * in its channel.
 */
const kept = by_guild('gifts', () => ({ last_id: 0, given: {} as Record<string, Gift[]> }))
/** By channel: whom she has given to today, and whether a resident has given her something. */
const today = daily('gifts_today', () => ({ given: {} as Record<string, number[]>, surprised: [] as string[] }), DAWN)

/**
 * Answers the stored list itself, oldest first. Whoever adds to it or marks a gift in it changes
 * the guild's record.
 */
function gifts_in(guild: Guild, visit: Visit, channel: GiftChannel): Gift[] {
  const { given } = kept(guild, visit)
  const key = key_of(channel)
  given[key] ??= []
  return given[key]
}

/**
 * The oldest gifts are cut off after each addition, taken or not: with 301 in the list one goes,
 * while with 5 the count is negative and `splice` removes nothing.
 */
function hand_over(guild: Guild, visit: Visit, channel: GiftChannel, gift: Omit<Gift, 'id'>): void {
  const own = kept(guild, visit)
  const all = gifts_in(guild, visit, channel)
  own.last_id++
  all.push({ ...gift, id: own.last_id })
  all.splice(0, all.length - REMEMBERED)
}

/** Since when its gifts count: those of an event since that began. Nothing while the event is not listed. */
function opened(visit: Visit, { act }: GiftChannel): number | undefined {
  // A channel without an event counts by the week, which turns at DAWN.
  return act ? act_run(visit, act)?.start : week_start(visit, DAWN)
}

/**
 * A channel without an event is never closed. An event that is listed but no longer running is
 * closed to new gifts, while what waits can still be taken, since `opened` still answers its
 * start.
 */
const is_closed = (visit: Visit, { act }: GiftChannel): boolean => !!act && !act_run(visit, act)?.running

/** Each day one of the residents gives her something. */
function surprise(guild: Guild, visit: Visit, channel: GiftChannel): void {
  const { surprised } = today(visit)
  const key = key_of(channel)
  if (surprised.includes(key)) return
  // Noted before a giver is sought, so there is one attempt a day for each channel, even in a
  // guild without residents.
  surprised.push(key)
  // The seed depends on player, day and channel alone, so the choice does not vary with the moment
  // of asking. It also sets the number: a seed of 100 leaves 1 when divided by 3, which gives 2
  // things.
  const seed = visit.player.user_id + day_of(visit, DAWN) + channel.secret
  const [from] = shuffled(mates(visit).filter(is_resident), seed)
  const [item_id = 0] = shuffled(channel.items, seed)
  if (!from) return
  hand_over(guild, visit, channel, {
    from: from.user_id,
    to: visit.player.user_id,
    item_id,
    num: 1 + (seed % 3),
    time: visit.now,
  })
}

const waiting = (guild: Guild, visit: Visit, channel: GiftChannel): Gift[] =>
  gifts_in(guild, visit, channel).filter(({ to, taken }) => to === visit.player.user_id && !taken)

/** As the other of the two is told of it. */
function record(visit: Visit, other: number, { id, item_id, num, time }: Gift): GiftRecord {
  return { id, item_id, num, time, user_id: other, name: player_of(visit.world, other)?.name ?? '' }
}

/**
 * Sums the things given, not the gifts, and whether they were taken does not matter. Residents get
 * a computed amount on top, rounded down: a share of 1.6 makes 6.
 */
function scores(guild: Guild, visit: Visit, channel: GiftChannel, since: number) {
  const given = gifts_in(guild, visit, channel).filter(({ time }) => time >= since)
  return members(visit.world, guild).map((member) => {
    const own = given.filter(({ from }) => from === member.user_id).reduce((sum, { num }) => sum + num, 0)
    const usual = is_resident(member)
      ? Math.floor(share(member, `gifts${key_of(channel)}`, since, visit.now) * GENEROSITY)
      : 0
    return { user_id: member.user_id, num: own + usual }
  })
}

/** How many more she may take; without a limit there is no end. */
function room(guild: Guild, visit: Visit, channel: GiftChannel): number {
  // `slice` accepts infinity as an end, so the caller needs no case of its own for channels
  // without a limit.
  if (!channel.most) return Number.POSITIVE_INFINITY
  const since = (channel.most.span === 'day' ? day_start : week_start)(visit, DAWN)
  // Counts gifts, not things: one gift of 3 uses one place. What still waits counts as taken at 0
  // and so falls before the span.
  const taken = gifts_in(guild, visit, channel).filter(
    (gift) => gift.to === visit.player.user_id && (gift.taken ?? 0) >= since,
  )
  return channel.most.num - taken.length
}

/**
 * The desk for members of one guild. Listing may itself create the day's gift from a resident, and
 * does so before the waiting gifts are read, so that it shows at once.
 */
const guild_desk = (channel: GiftChannel): GiftDesk => ({
  list(visit) {
    const guild = guild_of(visit)
    const since = opened(visit, channel)
    if (!guild || since === undefined) return { state: gift_listing.closed }
    if (!is_closed(visit, channel)) surprise(guild, visit, channel)
    return {
      state: gift_listing.open,
      has_give: today(visit).given[key_of(channel)] ?? [],
      can_get: waiting(guild, visit, channel).map((gift) => record(visit, gift.from, gift)),
      score: scores(guild, visit, channel, since),
    }
  },

  // Payment is the last check, because it is the first step that changes her bag. Her turn is
  // noted only after it, so a refused gift can be tried again the same day. The `take` called here
  // is the imported one that spends things, not the desk's method of that name.
  send(visit, ask) {
    const guild = guild_of(visit)
    const to = Number(ask.to_id)
    const item_id = Number(ask.item_id)
    if (!guild || !channel.items.includes(item_id)) return { state: giving.bad }
    if (is_closed(visit, channel)) return { state: giving.closed }
    if (!mates(visit).some(({ user_id }) => user_id === to)) return { state: giving.no_member }
    const { given } = today(visit)
    const key = key_of(channel)
    given[key] ??= []
    if (given[key].includes(to)) return { state: giving.twice }
    if (!take(visit, item(item_id), ask.num)) return { state: giving.too_few }
    given[key].push(to)
    hand_over(guild, visit, channel, {
      from: visit.player.user_id,
      to,
      item_id,
      num: Number(ask.num),
      time: visit.now,
    })
    return { state: giving.done }
  },

  // Without an id everything that waits is taken, as far as the limit allows. With a limit of 5, 3
  // taken and 4 waiting, the 2 oldest are handed out and the others go on waiting.
  take(visit, ask) {
    const guild = guild_of(visit)
    if (!guild) return { state: taking.bad }
    if (opened(visit, channel) === undefined) return { state: taking.over }
    const all = waiting(guild, visit, channel)
    const wanted = ask.id === undefined ? all : all.filter(({ id }) => id === Number(ask.id))
    if (!wanted.length) return { state: taking.nothing }
    const taken = wanted.slice(0, Math.max(0, room(guild, visit, channel)))
    if (!taken.length) return { state: channel.most?.span === 'week' ? taking.enough_this_week : taking.gone }
    // These are the stored records, so the mark takes them off the waiting list and counts them
    // against the limit from now on.
    for (const gift of taken) gift.taken = visit.now
    give(
      visit,
      taken.map(({ item_id, num }) => item(item_id, num)),
    )
    return { state: taking.done, back: [taken.map(({ id }) => id)] }
  },
})

/** A page of what she has given or got. */
export function gift_log(visit: Visit, ask: Requests['CS_JZSZ_LOG']) {
  const channel = gifts_asked(ask)
  const guild = guild_of(visit)
  if (!channel || !guild) return { state: plain_outcome.refused }
  const own = visit.player.user_id
  const received = Number(ask.type) === 1
  // Newest first. Gifts she has received appear once she has taken them, and those she has given
  // appear at once.
  const all = gifts_in(guild, visit, channel)
    .filter(({ from, to, taken }) => (received ? to === own && taken : from === own))
    .reverse()
  // Anything that is no number, or lies below 1, becomes page 1, and 2.7 becomes page 2. Page 2
  // shows places 6 to 11 of the list, while `total` counts all of it.
  const page = Math.max(1, Math.floor(Number(ask.page)) || 1)
  const shown = all.slice((page - 1) * LOG_PAGE, page * LOG_PAGE)
  return {
    state: plain_outcome.done,
    total: all.length,
    data: shown.map((gift) => record(visit, received ? gift.from : gift.to, gift)),
  }
}

/** Does something wait for her there? */
export function gifts_wait(visit: Visit, channel: GiftChannel): boolean {
  // Asking may create the day's gift from a resident, so the answer can be true before she has
  // opened the list.
  const guild = guild_of(visit)
  if (!guild) return false
  if (!is_closed(visit, channel)) surprise(guild, visit, channel)
  return waiting(guild, visit, channel).length > 0
}
