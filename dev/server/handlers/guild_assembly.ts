/** The assembly of a guild: what its members have paid together, and the red packets that they send each other. */
import { gold, item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import type { GuildPacket, PacketGiver } from '#core/names/messages/guild'
import { OZ_ITEM } from '#core/names/named-items'
import {
  ASSEMBLIES,
  assembly_look,
  GOLD_OF_SLIP,
  GUILD_WISH,
  is_late,
  OVER,
  packet_opened,
  packet_sent,
  packets_look,
} from '#guild/state/assembly/rules'
import { type Held, type Run, run_of } from '../calendar'
import { day_of, day_start } from '../daily'
import type { Handlers, Visit } from '../define'
import { portrait } from '../faces'
import { give, take } from '../give'
import { by_guild, DAWN, type Guild, guild_of, mates, members } from '../guilds'
import { all_paid } from '../ledger'
import { is_resident, player_of, shuffled } from '../others'
import { pack_locks } from '../packs'
import { share } from '../ranks'
import { rows } from '../rows'
import type { Player } from '../World'
import { handlers as wishes } from './wishes'

/**
 * `assembly` accepts a run only if its `act_id` is also among `ASSEMBLIES`, so a run added here
 * has to be added there too.
 */
export const runs: Run[] = [
  { act_id: 214, name: '家族集结', text: '人到齐了，礼就厚了', days: 7, level: 20, usual: 'open' },
  { act_id: 215, name: '家族集结', text: '人到齐了，礼就厚了', days: 7, level: 20 },
  { act_id: 216, name: '家族集结', text: '人到齐了，礼就厚了', days: 7, level: 20 },
]

/** What a resident who does everything pays in a day. */
const GENEROSITY = 30
/**
 * So many packets are kept for each guild. Older ones drop out and then can't be opened or counted
 * in the ranks.
 */
const REMEMBERED = 40

/**
 * There are never more takers than `shares`, and their slips never add up to more than `total`.
 * Each taker has at least 1 slip, which the tests for "has opened it" rely on.
 */
interface Packet {
  id: number
  from: number
  content: number
  total: number
  shares: number
  time: number
  /** Slips, by who has opened it. */
  takers: Record<string, number>
}

/**
 * `last_id` only grows, so an id isn't used again after its packet has dropped out. `day` is the
 * last day on which a resident has sent one.
 */
const kept = by_guild('assembly', () => ({ last_id: 0, packets: [] as Packet[], day: 0 }))

/** The newest last. */
export const sent_packets = (guild: Guild, at: Pick<Visit, 'now'>): readonly Packet[] => kept(guild, at).packets

const assembly = (visit: Visit, id: unknown): Held | undefined => {
  // The id is that of the run, not its `act_id`. One that is no number becomes NaN.
  const run = run_of(visit, Number(id))
  return run && ASSEMBLIES.includes(run.act_id) ? run : undefined
}

/** What all members have paid since it began. */
function paid_by_all(visit: Visit, guild: Guild, run: Held): number {
  // What a resident pays is reckoned, not booked: her share from the start until now, or until the
  // end if that has passed, times `GENEROSITY`. A share of 2.5 makes 75. For players the ledger is
  // asked.
  const sum = (player: Player): number =>
    is_resident(player)
      ? Math.floor(share(player, 'assembly', run.start, Math.min(visit.now, run.end)) * GENEROSITY)
      : all_paid(player, run)
  return members(visit.world, guild).reduce((all, player) => all + sum(player), 0)
}

/** Its packs open when the guild has paid enough. */
for (const act of ASSEMBLIES)
  pack_locks.set(act, (visit, { buy_need_num }) => {
    // True means that the pack stays locked. Without a guild or a run it is locked; with 100
    // needed, 99 still locks it and 100 opens it.
    const guild = guild_of(visit)
    // The id of the run is made from the act: 214 becomes 21400.
    const run = assembly(visit, act * 100)
    return !guild || !run || paid_by_all(visit, guild, run) < buy_need_num
  })

/** The next opener finds an even part of what is left, a little more or less. */
function next_slips({ total, shares, takers, id }: Packet): number {
  // A packet of 30 slips in 6 shares with id 2: the first opener has an even part of 5, luck 62 %
  // 3 = 2, and so gets 5 - 1 + 2 = 6. The second finds 24 for 5 places, an even part of 4, luck 79
  // % 3 = 1, and gets 4.
  const taken = Object.values(takers)
  const left = total - taken.reduce((sum, num) => sum + num, 0)
  const places = shares - taken.length
  // The last opener gets all the rest, so that the slips add up to exactly `total`.
  if (places <= 1) return left
  const even = Math.floor(left / places)
  // No random number is used: the same packet with as many takers gives the same slips each time.
  const luck = (id * 31 + taken.length * 17) % 3
  // At least 1 slip has to remain for each later opener. With 3 slips for 3 places the limit is 3
  // - 3 + 1 = 1, even if luck would give 2.
  return Math.max(1, Math.min(left - places + 1, even - 1 + luck))
}

/** Each day a resident sends a packet; others open what lies there, one each hour. */
function stir(visit: Visit, guild: Guild): Packet[] {
  // Nothing runs in the background: the residents catch up whenever someone looks, so the handlers
  // call this before they read packets. Calling it again at the same moment changes nothing.
  const own = kept(guild, visit)
  const residents = mates(visit).filter(is_resident)
  const today = day_of(visit, DAWN)
  // The day is the seed of the shuffle. Without residents `from` is undefined, and no packet is
  // added.
  const [from] = shuffled(residents, today)
  // The mark of the day keeps this to one packet a day. It is dated up to two hours back, but not
  // before the day began, so residents may open it at once.
  if (own.day < today && from) {
    own.day = today
    add_packet(visit, guild, {
      from: from.user_id,
      total: 30,
      shares: 6,
      time: Math.max(day_start(visit, DAWN), visit.now - 7200),
    })
  }
  for (const packet of own.packets) {
    // The packet's id is the seed, so the order of openers stays the same from call to call while
    // the residents do. The sender doesn't open her own.
    const openers = shuffled(residents, packet.id).filter(({ user_id }) => user_id !== packet.from)
    // The last part is left for a player as long as the packet is young.
    const due = Math.min(Math.floor((visit.now - packet.time) / 3600), packet.shares - 1, openers.length)
    // After three hours, a packet of 6 shares has min(3, 5) = 3 openers due, if there are as many.
    // Those who have opened it are passed over. Players may have taken places meanwhile, so the
    // number of takers is checked again before each opening.
    for (const { user_id } of openers.slice(0, due))
      if (!packet.takers[user_id] && Object.keys(packet.takers).length < packet.shares - 1)
        packet.takers[user_id] = next_slips(packet)
  }
  return own.packets
}

function add_packet(visit: Visit, guild: Guild, packet: Pick<Packet, 'from' | 'total' | 'shares' | 'time'>): Packet {
  const own = kept(guild, visit)
  // The wishes take turns by the id of the packet. If there are none, the remainder is NaN,
  // nothing is found, and the content is 0.
  const wishes_of = rows('REDDEC').filter(({ type }) => type === GUILD_WISH)
  own.last_id++
  const made = { ...packet, id: own.last_id, takers: {}, content: wishes_of[own.last_id % wishes_of.length]?.id ?? 0 }
  own.packets.push(made)
  // Cuts from the front, where the oldest are: with 41 packets one goes. Up to 40 the count is
  // zero or negative, and `splice` removes nothing.
  own.packets.splice(0, own.packets.length - REMEMBERED)
  return made
}

const person = (visit: Visit, user_id: unknown) => {
  const player = player_of(visit.world, Number(user_id))
  return player && portrait(player)
}

function slip_of(visit: Visit, { id, from, content, total, shares, time }: Packet) {
  const sender = person(visit, from)
  // Only age makes a packet `OVER` here; one that has been emptied early still has state 0.
  const state = is_late({ time }, visit.now) ? OVER : 0
  // The packet's fields come after the sender's, so that they win where both have the same name.
  // If the sender can't be found, there is no slip, and `told` leaves the packet out.
  return sender && { ...sender, id, content, total_num: total, people_limit: shares, state, time }
}

function told(visit: Visit, packet: Packet): GuildPacket | undefined {
  const redpacket_data = slip_of(visit, packet)
  // Takers who can't be found are left out of the list, but their slips stay counted in the
  // packet.
  const all_info = Object.entries(packet.takers).flatMap(([id, num]): PacketGiver[] => {
    const taker = person(visit, id)
    return taker ? [{ ...taker, num }] : []
  })
  return redpacket_data && { redpacket_data, all_info, enemy_num: 0 }
}

function ranked(visit: Visit, sums: Map<number, number>): PacketGiver[] {
  // Largest sum first; equal sums keep the order in which they entered the map. Unknown people
  // drop out before the caller numbers the places, so the ranks have no gaps.
  return [...sums]
    .sort(([, one], [, other]) => other - one)
    .flatMap(([id, num]) => {
      const giver = person(visit, id)
      return giver ? [{ ...giver, num }] : []
    })
}

export const handlers: Handlers = {
  CS_UNION_ASSEMBLY({ act_id }, visit) {
    const run = assembly(visit, act_id)
    const guild = guild_of(visit)
    if (!run || !guild) return { state: assembly_look.closed }
    // The gifts and wishes come from the answer of another handler, which is given the run's own
    // id. Whatever that answer lacks becomes an empty list or is left out.
    const { gift_buy = [], wish_pick_data, userPayMsg } = wishes.CS_146_MAIN?.({ act_id: run.id }, visit) ?? {}
    return {
      state: assembly_look.told,
      gift_buy,
      gh_pay_total: paid_by_all(visit, guild, run),
      totalNum: members(visit.world, guild).length,
      wish_pick_data: { award_select: wish_pick_data?.award_select ?? [] },
      ...(userPayMsg && { userPayMsg }),
    }
  },

  CS_ASSEMBLY_HB_MAIN({ act_id }, visit) {
    const guild = guild_of(visit)
    if (!guild || !assembly(visit, act_id)) return { state: packets_look.closed }
    return { state: packets_look.told, data: stir(visit, guild).flatMap((packet) => told(visit, packet) ?? []) }
  },

  CS_ASSEMBLY_HB_SEND({ act_id, total_num, people_limit }, visit) {
    const guild = guild_of(visit)
    const total = Number(total_num)
    const shares = Number(people_limit)
    // Sending needs a run that is still going on, while looking and opening only need one that is
    // found.
    if (!guild || !assembly(visit, act_id)?.running) return { state: packet_sent.closed }
    // Each share needs a slip and a member to open it. In a guild of 30, 50 slips allow 30 shares
    // and 5 slips allow 5. A total that is no number is caught in the next line.
    const most = Math.min(total, members(visit.world, guild).length)
    if (!Number.isSafeInteger(total) || !Number.isSafeInteger(shares) || shares < 1 || shares > most)
      return { state: packet_sent.bad }
    const { user_id } = visit.player
    // She has to wait while a packet of hers from the last 24 hours still has a free share. The
    // residents open theirs first, which may fill it in time.
    const waits = stir(visit, guild).some(
      ({ from, time, takers, shares: parts }) =>
        from === user_id && time + OZ_COMMON.TIMESTAMP_DAY > visit.now && Object.keys(takers).length < parts,
    )
    if (waits) return { state: packet_sent.too_early }
    // The slips are taken only after every other test, so a refusal costs her nothing.
    if (!take(visit, item(OZ_ITEM.cfq, total))) return { state: packet_sent.too_few }
    const packet = add_packet(visit, guild, { from: user_id, total, shares, time: visit.now })
    const red_info = slip_of(visit, packet)
    return { state: packet_sent.done, ...(red_info && { red_info }) }
  },

  CS_ASSEMBLY_HB_RECV({ act_id, id }, visit) {
    const guild = guild_of(visit)
    if (!guild) return { state: packet_opened.no_member }
    // What a member has given is there for the others as long as the assembly is listed.
    if (!assembly(visit, act_id)) return { state: packet_opened.closed }
    // The residents have their turn first, so the packet may be fuller now than when she last saw
    // it.
    const packet = stir(visit, guild).find((each) => each.id === Number(id))
    if (!packet) return { state: packet_opened.gone }
    const { user_id } = visit.player
    const state = why_closed(packet, user_id, visit.now)
    // Only those who come too late for a share, or for the second time, are shown who got what;
    // for other refusals this is false and nothing is added.
    const data = [packet_opened.empty, packet_opened.twice].includes(state) && told(visit, packet)
    if (state !== packet_opened.done) return { state, ...(data && { data }) }
    // Reckoned before she is entered, since the number of takers decides both the places left and
    // the luck.
    const slips = next_slips(packet)
    packet.takers[user_id] = slips
    give(visit, [gold(slips * GOLD_OF_SLIP)], 'add')
    return { state, id: packet.id, all_info: told(visit, packet)?.all_info ?? [] }
  },

  CS_ASSEMBLY_HB_RANK({ act_id }, visit) {
    const guild = guild_of(visit)
    const run = assembly(visit, act_id)
    // Packets from before this run don't count. Without a guild or a run, both lists are empty.
    const packets = guild && run ? stir(visit, guild).filter(({ time }) => time >= run.start) : []
    const sent = new Map<number, number>()
    const had = new Map<number, number>()
    for (const { from, total, takers } of packets) {
      sent.set(from, (sent.get(from) ?? 0) + total)
      for (const [id, num] of Object.entries(takers)) had.set(Number(id), (had.get(Number(id)) ?? 0) + num)
    }
    return {
      sendRankDatas: ranked(visit, sent).map(({ num, ...giver }, place) => ({
        ...giver,
        rank: place + 1,
        send_num: num,
      })),
      getRankDatas: ranked(visit, had).map(({ num, ...taker }, place) => ({ ...taker, rank: place + 1, get_num: num })),
    }
  },
}

/**
 * The order decides what she is told when several reasons hold: whoever has opened a packet that
 * is now empty hears `twice`, and an empty old one is `empty`, not `late`.
 */
function why_closed(packet: Packet, user_id: number, now: number): packet_opened {
  if (packet.from === user_id) return packet_opened.own
  if (packet.takers[user_id]) return packet_opened.twice
  if (Object.keys(packet.takers).length >= packet.shares) return packet_opened.empty
  return is_late(packet, now) ? packet_opened.late : packet_opened.done
}
