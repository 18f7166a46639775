/*
 * Runs the pairing event: proposals between players, the couples that come of them, and the red
 * packets each couple leaves for others. All of it lies in `book`, one record shared by the whole
 * world, while the daily limits are kept per player. A proposal starts in `propose`, is answered
 * by a player or by `catch_up` for residents, and becomes a couple and a packet in `join`. Callers
 * must check for obstacles and a ring before `join`, which checks nothing itself. The remaining
 * helpers turn stored ids into the names and faces that the replies carry.
 */
import { packet_look, pair_blessing, proposal_answer, proposing } from '#activity/state/outcomes'
import { packet_claim, packet_state } from '#activity/state/packets'
import {
  PAIR_LEVEL,
  PAIRS,
  type PairUpMessage,
  type PairUpRankEntry,
  type PairUpRedPacket,
  proposal,
  SHARES,
} from '#activity/state/pairs/records'
import { acty_type } from '#core/names/activity'
import type { Award, Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { HOUR, is_running, type Run } from '../calendar'
import { cold, pair_of } from '../companionships'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { card } from '../faces'
import { befriended } from '../friendships'
import { give } from '../give'
import { is_resident, manner, player_of, residents, shuffled } from '../others'
import { mail_prize } from '../prizes'
import { profile } from '../profile'
import { rows } from '../rows'
import { find_tie, new_companionship, tie } from '../ties'
import { vip_limit } from '../vip'
import { type Player, seconds, shared, type World } from '../World'
import { bag } from './bag'
import { companion_rank } from './companion'
import { SERVERS } from './login'

export const runs: Run[] = [
  {
    act_id: PAIRS,
    name: '月下结缘',
    text: '指环有两只，话只要一句',
    banner: 3,
    kind: acty_type.xianshi,
    days: 7,
    level: PAIR_LEVEL,
    usual: 'open',
    settle: mail_place,
  },
]

/** What her place among the companions gets when the event is over. */
function mail_place(visit: Visit): void {
  // Each row of the table stands for one place, the first row for place 1.
  const tiers = rows('IF_RANK').map(({ award }, place) => ({ bottom: place + 1, award }))
  mail_prize(visit.player, '亲密排行', companion_rank(visit), tiers)
}

/**
 * `from` and `to` are user ids, and `reply_time` is set only when the proposal is accepted.
 */
interface Proposal {
  id: number
  from: number
  to: number
  time: number
  state: proposal
  reply_time?: number
}

interface Couple {
  from: number
  to: number
  time: number
}

/**
 * A couple's packet; `claims` grows by one entry for each person who opens it, in that order.
 */
type Packet = Couple & { id: number; content: number; claims: { user_id: number; time: number; awards: Award[] }[] }

/** So many couples of residents were there before anybody came. */
const COUPLES = 6

/** What lies between players, and is kept once. */
const book = shared('pairs', (world: World) => {
  const free = shuffled(residents(world), PAIRS)
  const couples = Array.from({ length: COUPLES }, (_, place): Couple => {
    // Couple 0 takes the first two residents, couple 1 the next two, so nobody is in two couples.
    const [from = 0, to = 0] = free.slice(2 * place, 2 * place + 2).map(({ user_id }) => user_id)
    // The first couple is 5 hours old, the sixth 30: newest first, the order that `join` keeps by
    // adding at the front.
    return { from, to, time: seconds() - (place + 1) * 5 * HOUR }
  })
  // Those left over after the couples are the ones who have opened packets.
  const guests = free.slice(2 * COUPLES).map(({ user_id }) => user_id)
  const packets = couples.map((couple, place): Packet => {
    // Places 2 and 5 are given out in full, if there are guests enough; the others start with 0,
    // 2, 6 and 8 claims at most.
    const taken = place % 3 === 2 ? SHARES : 2 * place
    const claims = guests
      .slice(0, taken)
      .map((user_id, at) => ({ user_id, time: couple.time + 60 * at, awards: share(at) }))
    return { ...couple, id: place + 1, content: 1 + place, claims }
  })
  // Proposals and packets draw ids from this one counter. It starts at `COUPLES` because the first
  // packets already use 1 to 6.
  return { last_id: COUPLES, proposals: [] as Proposal[], couples, packets }
})

/**
 * Spreads the amounts between 8 and 28 without chance: place 0 gives 8, place 1 gives 21, place 2
 * gives 8 + 26 % 21 = 13.
 */
const share = (place: number): Award[] => [{ type: 2, id: 0, shuliang: 8 + ((place * 13) % 21) }]

const claimed = daily('pair_packets', () => ({ num: 0, blessings: 0 }))
const BLESSINGS = 5

/**
 * Whether today's search for a resident who proposes to her has been made.
 */
const wanted = daily('pair_suitor', () => ({ met: false }))

/**
 * Picks just these fields from the card, and gives a blank face when the player cannot be found.
 */
const looks = (player: Player | undefined) => {
  const nobody = { name: '', avatar: 1, level: 1, vip: 0, noble_id: 0, grade_id: 0 }
  const { name, avatar, level, vip, noble_id, grade_id } = player ? card(player) : nobody
  return { name, avatar, level, vip, noble_id, grade_id }
}

function message(visit: Visit, { id, from, to, time, state, reply_time }: Proposal): PairUpMessage {
  // Each side sees the face of the other, whichever of the two proposed.
  const other = player_of(visit.world, from === visit.player.user_id ? to : from)
  const told = { msg_id: id, type: state, user_id: from, to_id: to, send_time: time }
  return { ...looks(other), ...told, ...(reply_time && { reply_time }) }
}

function packet_of({ world }: Visit, { id, content, from, time, claims }: Packet): PairUpRedPacket {
  const giver = player_of(world, from)
  // The ids of all who opened it, joined by commas; `packet_state` judges a claim from this form
  // of the packet.
  const get_people = claims.map(({ user_id }) => user_id).join(',')
  return { ...looks(giver), id, content, user_id: from, sid: giver?.sid ?? 0, get_people, people_limit: SHARES, time }
}

/**
 * Residents always have a ring to give, and their bags are never touched for it.
 */
const rings = (player: Player): number => (is_resident(player) ? 1 : (bag(player)[OZ_ITEM.jiezhi] ?? 0))

/** Both are companions from now on; whoever proposed gives the ring, and everybody gets something. */
function join(visit: Visit, asked: Proposal): Packet {
  const { world, now } = visit
  // The casts hold because one of the two is the visitor and the caller has already looked up the
  // other.
  const from = player_of(world, asked.from) as Player
  const to = player_of(world, asked.to) as Player
  const all = book(world)
  tie(world, from, to).companions = new_companionship(now)
  // Both callers have seen at least one ring, so the count does not fall below 0.
  if (!is_resident(from)) bag(from)[OZ_ITEM.jiezhi] = rings(from) - 1
  asked.state = proposal.accepted
  asked.reply_time = now
  const both = [from.user_id, to.user_id]
  // Every other proposal that names either of them is dropped. The accepted one stays, so that
  // whoever sent it can still be told. The array is replaced, not changed, so a list read earlier
  // is out of date after this.
  all.proposals = all.proposals.filter(
    (other) => other === asked || ![other.from, other.to].some((id) => both.includes(id)),
  )
  const couple = { from: from.user_id, to: to.user_id, time: now }
  const blessings = rows('HDREDBAG_DESC')
  const id = ++all.last_id
  // The blessing goes round with the id: with 5 rows, packet 7 gets the row at index 2.
  const packet = { ...couple, id, content: blessings[id % blessings.length]?.id ?? 1, claims: [] }
  all.couples.unshift(couple)
  all.packets.unshift(packet)
  return packet
}

/** Residents answer her, and once a day one of them proposes to her as long as she is free. */
function catch_up(visit: Visit): void {
  const { world, player, now } = visit
  const all = book(world)
  // `filter` makes a list of its own, so `join` may replace the proposals while this loop runs.
  for (const asked of all.proposals.filter(
    ({ from, state }) => from === player.user_id && state === proposal.waiting,
  )) {
    const other = player_of(world, asked.to)
    const way = other && manner(other)
    // Any other manner leaves the proposal waiting. After one acceptance `pair_of` stops the next
    // willing resident from joining her too.
    if (way === 'unwilling') asked.state = proposal.declined
    else if (way === 'willing' && !pair_of(world, player) && rings(player)) join(visit, asked)
  }
  // `met` is not set here, so someone who is paired now, or comes before the event runs, can still
  // be proposed to later in the day.
  if (wanted(visit).met || pair_of(world, player) || !is_running(visit, PAIRS)) return
  // Set before the search, so a day without a fitting suitor is not tried again.
  wanted(visit).met = true
  const suitor = shuffled(residents(world), player.user_id).find(
    (other) => other.sid === player.sid && manner(other) === 'willing' && !pair_of(world, other),
  )
  if (suitor) propose(visit, suitor.user_id, player.user_id, now)
}

/**
 * Stores the proposal without any check; `CS_153_SEND` and `catch_up` make theirs beforehand.
 */
function propose({ world }: Visit, from: number, to: number, time: number): Proposal {
  const all = book(world)
  const asked = { id: ++all.last_id, from, to, time, state: proposal.waiting }
  all.proposals.push(asked)
  return asked
}

type Obstacle = 'herself' | 'paired' | 'taken' | 'resting' | 'other_rests'

/** How the answer to a proposal names them. */
const REFUSALS = {
  herself: proposal_answer.void,
  paired: proposal_answer.paired,
  taken: proposal_answer.taken,
  resting: proposal_answer.resting,
  other_rests: proposal_answer.void,
}

/** Why these two cannot become companions. */
function obstacle(visit: Visit, other: Player): Obstacle | undefined {
  const { world, player, now } = visit
  if (other === player) return 'herself'
  if (pair_of(world, player)) return 'paired'
  if (pair_of(world, other)) return 'taken'
  if (cold(player).until > now) return 'resting'
  return cold(other).until > now ? 'other_rests' : undefined
}

const couple_names = ({ world }: Visit, { from, to }: Couple) => {
  const launch = player_of(world, from)
  const accept = player_of(world, to)
  // The server named is that of the one who proposed.
  const sid_name = SERVERS.find(({ id }) => id === launch?.sid)?.name ?? ''
  return { sid_name, launch_name: launch?.name ?? '', accept_name: accept?.name ?? '' }
}

function rank_entry(visit: Visit, couple: Couple, place: number): PairUpRankEntry {
  // The face shown is that of the one who accepted; the proposer appears by name only.
  const { avatar, level, vip } = looks(player_of(visit.world, couple.to))
  const seen = { accept_avatar: avatar, accept_level: level, accept_vip: vip }
  return { ...couple_names(visit, couple), ...seen, rank: place + 1, time: couple.time }
}

const opened = (visit: Visit, packet: Packet) => ({
  ...packet_of(visit, packet),
  opposite_name: couple_names(visit, packet).accept_name,
  list: packet.claims.map(({ user_id, ...claim }) => ({
    ...looks(player_of(visit.world, user_id)),
    user_id,
    ...claim,
  })),
})

const find_packet = ({ world }: Visit, id: Num): Packet | undefined =>
  book(world).packets.find((packet) => packet.id === Number(id))

export const handlers: Handlers = {
  CS_153_MAIN({ type }, visit) {
    const { user_id } = visit.player
    // Must come before the proposals are read: a resident's yes replaces the array, and a list
    // taken earlier would still hold the dropped ones.
    catch_up(visit)
    const { proposals } = book(visit.world)
    // Only the one who proposed gets this; an accepted proposal is left out of both lists below.
    const agreed = proposals.find(({ from, state }) => from === user_id && state === proposal.accepted)
    // Received proposals appear while they wait; sent ones also after they were declined, so that
    // she learns of it.
    const told = (whose: 'from' | 'to') =>
      proposals
        .filter((asked) => asked[whose] === user_id && asked.state !== proposal.accepted)
        .filter(({ state }) => whose === 'from' || state === proposal.waiting)
        .map((asked) => message(visit, asked))
    return {
      state: true,
      resultOne: told('to'),
      resultTwo: told('from'),
      ...(type && { type: Number(type) }),
      ...(agreed && { agreeData: message(visit, agreed) }),
    } as object
  },

  CS_153_SEND({ to_id }, visit) {
    const { world, player, now } = visit
    const other = player_of(world, to_id)
    if (!is_running(visit, PAIRS)) return { state: proposing.closed }
    if (!other) return { state: proposing.nobody }
    const refusal = obstacle(visit, other)
    if (refusal) return { state: proposing[refusal] }
    if (!befriended(find_tie(world, player, other))) return { state: proposing.no_friend }
    if (!rings(player)) return { state: proposing.no_ring }
    // The state does not matter here: a declined proposal blocks a new one to the same person
    // until it is cleared through `CS_153_HANDLE`.
    const waits = book(world).proposals.some(({ from, to }) => from === player.user_id && to === other.user_id)
    if (waits) return { state: proposing.twice }
    return { state: proposing.done, result: message(visit, propose(visit, player.user_id, other.user_id, now)) }
  },

  CS_153_HANDLE({ msg_id, is_agree }, visit) {
    const { world, player } = visit
    const all = book(world)
    const asked = all.proposals.find(({ id }) => id === Number(msg_id))
    const done = { msg_id: Number(msg_id) }
    const forget = (): void => {
      all.proposals = all.proposals.filter((other) => other !== asked)
    }
    // No answer given means that the sender has read the news. Only her own proposal is removed,
    // and only once it is no longer waiting; the reply is the same either way.
    if (is_agree === undefined) {
      if (asked?.from === player.user_id && asked.state !== proposal.waiting) forget()
      return { state: proposal_answer.news_seen, ...done }
    }
    const suitor = asked && player_of(world, asked.from)
    // Only the one who was asked may answer.
    if (!suitor || asked.to !== player.user_id) return { state: proposal_answer.unknown, ...done }
    if (!is_running(visit, PAIRS)) return { state: proposal_answer.closed, ...done }
    if (asked.state !== proposal.waiting) return { state: proposal_answer.answered, ...done }
    if (!Number(is_agree)) {
      // A resident reads no news, so the proposal goes at once. A player's stays as declined until
      // she has seen it.
      if (is_resident(suitor)) forget()
      else asked.state = proposal.declined
      return { state: proposal_answer.declined, ...done }
    }
    // From here on a refusal leaves the proposal waiting, so she can accept later if the obstacle
    // passes.
    const refusal = obstacle(visit, suitor)
    if (refusal) return { state: REFUSALS[refusal], ...done }
    if (profile(player).user_lv < PAIR_LEVEL) return { state: proposal_answer.too_young, ...done }
    // The ring was there when a player proposed, but may have been spent since.
    if (!rings(suitor)) return { state: proposal_answer.no_ring, ...done }
    const packet = join(visit, asked)
    // `join` keeps the accepted proposal for its sender, which a resident does not need.
    if (is_resident(suitor)) forget()
    return { state: proposal_answer.accepted, ...done, opposite_name: suitor.name, red_inf: packet_of(visit, packet) }
  },

  CS_153_RANK({ type }, visit) {
    const { user_id } = visit.player
    const { couples } = book(visit.world)
    // Without a type the couples come as stored, the newest first.
    if (!Number(type)) return { result: couples.map((couple, place) => rank_entry(visit, couple, place)) }
    // `toSorted` copies, so the shared list keeps its order. The place is fixed after sorting, and
    // the oldest couple is first.
    const oldest = couples.toSorted((a, b) => a.time - b.time).map((couple, place) => ({ couple, place }))
    const own = oldest.find(({ couple: { from, to } }) => from === user_id || to === user_id)
    const result = oldest.map(({ couple, place }) => rank_entry(visit, couple, place))
    return { type: Number(type), result, ...(own && { myData: rank_entry(visit, own.couple, own.place) }) }
  },

  CS_153_HBMAIN: (_, visit) =>
    ({
      state: true,
      self_user: { lq_num: claimed(visit).num },
      red_packet: book(visit.world).packets.map((packet) => packet_of(visit, packet)),
    }) as object,

  CS_153_HBLQ({ id }, visit) {
    const { player, now } = visit
    const packet = find_packet(visit, id)
    const today = claimed(visit)
    if (!packet) return { state: packet_claim.bad }
    if (!is_running(visit, PAIRS)) return { state: packet_claim.over }
    const standing = packet_state(packet_of(visit, packet), player.user_id)
    // A function, so that the reply after a claim is built from the packet with her own share in
    // it.
    const told = () => ({ id: packet.id, red_inf: packet_of(visit, packet) })
    if (standing !== 'open')
      return { state: standing === 'claimed' ? packet_claim.opened_before : packet_claim.empty, ...told() }
    // How many packets she may open in a day depends on her VIP level.
    const most = vip_limit(player, 'intimate_friend_redbag')
    if (today.num >= most) return { state: packet_claim.none_left_today }
    today.num++
    // Must be reckoned before the claim is added, since the count of earlier claims sets the
    // amount. Packet 7 with none yet gives place 7: 8 + 91 % 21 = 15.
    const awards = share(packet.claims.length + packet.id)
    packet.claims.push({ user_id: player.user_id, time: now, awards })
    give(
      visit,
      awards.map(({ type, id: thing, shuliang }) => ({ type, id: thing, num: shuliang })),
      'add',
    )
    return { state: packet_claim.opened, ...told() }
  },

  CS_153_HBINFO({ id }, visit) {
    const packet = find_packet(visit, id)
    return packet ? { state: packet_look.told, ...opened(visit, packet) } : { state: packet_look.gone }
  },

  CS_153_HBZFU({ id, content_id }, visit) {
    const packet = find_packet(visit, id)
    const today = claimed(visit)
    const row = rows('HDREDBAG_DESC').find((each) => each.id === Number(content_id))
    // Checked before the day's count, so a wrong id uses up no blessing.
    if (!packet || !row) return { state: pair_blessing.bad }
    if (today.blessings >= BLESSINGS) return { state: pair_blessing.used_up }
    today.blessings++
    return { state: pair_blessing.done, content_id: row.id }
  },
}
