/*
 * Runs the gold red packets, which the game, residents and players put in and of which each taker
 * finds one share. No timer is at work: CS_HONGBAO_MAIN and CS_HONGBAO_LQ call catch_up first, and
 * it does whatever has fallen due in the book that the world shares. Openings are counted by day
 * against a VIP limit, and packets sent are counted by run against what payments have earned.
 */
import { cut, GOLD_PACKETS, packet_sending, type RedPacketRecord, SYSTEM } from '#activity/state/gold/packets'
import { packet_claim } from '#activity/state/packets'
import { gold } from '#core/growth/cost'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { DAY, type Held, HOUR, per_run, type Run, run_of } from '../calendar'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { card } from '../faces'
import { give } from '../give'
import { all_paid } from '../ledger'
import { player_of, residents, shuffled } from '../others'
import { rows } from '../rows'
import { vip_limit } from '../vip'
import { seconds, shared, type World } from '../World'

export const runs: Run[] = [{ act_id: GOLD_PACKETS, name: '满城红包', days: 7, level: 10 }]

interface Packet {
  id: number
  from: number
  content: number
  time: number
  total: number
  /** What is in it, in the order in which it is found. */
  shares: number[]
  /**
   * User ids in the order of opening. The taker at one place got the share at the same place, so
   * ids may only be added at the end.
   */
  takers: number[]
}

/** The game puts in a packet every four hours, and a resident one between them. */
const EVERY = 4 * HOUR
const GAME = { total: 500, people: 20 }
const PLAYER = { total: 100, people: 10 }
/** Seconds between two residents who open a packet. */
const PACE = 11 * 60
/** So much real money earns a packet to send. */
const EARNED_BY = 30

/**
 * The first round lies five intervals, or 20 hours, back, so the first catch_up has rounds to put
 * in and the list does not begin empty.
 */
const book = shared('gold_packets', () => ({ last_id: 0, due: seconds() - 5 * EVERY, packets: [] as Packet[] }))

function put_in(world: World, from: number, time: number): Packet {
  const all = book(world)
  const { total, people } = from === SYSTEM ? GAME : PLAYER
  const id = ++all.last_id
  // Wishes go round with the id: with 8 rows, packet 10 takes the one at place 2. An empty table
  // gives 1.
  const wishes = rows('REDDEC')
  const packet: Packet = {
    id,
    from,
    content: wishes[id % wishes.length]?.id ?? 1,
    time,
    total,
    shares: cut(total, people),
    takers: [],
  }
  all.packets.unshift(packet)
  return packet
}

/** What the game and the residents have done since somebody was here: they give, and open what there is. */
function catch_up({ world, now }: Visit): void {
  const all = book(world)
  // Missed rounds are put in with the time at which they were due, not the present one. Moving due
  // along in the shared book keeps a round from being put in twice.
  for (; all.due <= now; all.due += EVERY) {
    put_in(world, SYSTEM, all.due)
    const [giver] = shuffled(residents(world), all.due)
    // This time may still lie ahead, two hours after the round; there() hides the packet until
    // then.
    if (giver) put_in(world, giver.user_id, all.due + EVERY / 2)
  }
  // A packet can be opened for one day but stays to be looked at for two.
  all.packets = all.packets.filter(({ time }) => now - time < 2 * DAY)
  for (const packet of all.packets) {
    // This is the number of takers there should be by now, players included: 25 minutes after the
    // start it is 2. For a packet that lies ahead it is negative, and nobody is added.
    const come = Math.min(packet.shares.length, Math.floor((now - packet.time) / PACE))
    const others = shuffled(residents(world), packet.id).filter(({ user_id }) => !packet.takers.includes(user_id))
    // When no resident is left who has not opened it, 0 fills the place, so that takers and shares
    // stay in step.
    while (packet.takers.length < come) packet.takers.push(others.pop()?.user_id ?? 0)
  }
}

const NOBODY = { name: '', avatar: 1, level: 0, vip: 0, noble_id: 0, grade_id: 0 }

function looks({ world }: Visit, user_id: number) {
  const player = player_of(world, user_id)
  const { name, avatar, level, vip, noble_id, grade_id } = player ? card(player) : NOBODY
  return { name, avatar, level, vip, noble_id, grade_id }
}

const told = (visit: Visit, { id, from, content, time, total, shares, takers }: Packet): RedPacketRecord => ({
  ...looks(visit, from),
  id,
  user_id: from,
  content,
  time,
  total,
  get_people: takers.join(','),
  people_limit: shares.length,
})

const today = daily('gold_packets_today', () => ({ opened: 0 }))
const kept = per_run('gold packets', () => ({ sent: 0 }))

/** How many packets her payments have earned. */
function earned({ player }: Visit, run: Held): number {
  const paid = all_paid(player, run)
  // Payments of 70 earn two packets, and the remaining 10 count towards the third.
  return Math.floor(paid / EARNED_BY)
}

/** Those that lie in the future are not there yet. */
const there = (visit: Visit): Packet[] => book(visit.world).packets.filter(({ time }) => time <= visit.now)
const find = (visit: Visit, id: Num): Packet | undefined => there(visit).find((packet) => packet.id === Number(id))
const run_now = (visit: Visit): Held | undefined => run_of(visit, GOLD_PACKETS * 100)

export const handlers: Handlers = {
  CS_HONGBAO_MAIN(_, visit) {
    const run = run_now(visit)
    catch_up(visit)
    const self_user = {
      lq_num: today(visit).opened,
      get_num: run ? earned(visit, run) : 0,
      send_num: run ? kept(run).sent : 0,
    }
    return {
      state: run ? plain_outcome.done : plain_outcome.refused,
      red_packet: there(visit).map((packet) => told(visit, packet)),
      self_user,
    }
  },

  CS_HONGBAO_LQ({ id }, visit) {
    const { player, now } = visit
    catch_up(visit)
    const packet = find(visit, id)
    const own = today(visit)
    if (!run_now(visit)?.running) return { state: packet_claim.over }
    if (!packet) return { state: packet_claim.bad }
    // This is a function because the opening below adds a taker, and the answer has to show the
    // packet as it is after that.
    const as_it_is = () => ({ id: packet.id, red_inf: told(visit, packet) })
    if (packet.takers.includes(player.user_id)) return { state: packet_claim.opened_before, ...as_it_is() }
    if (now - packet.time > DAY) return { state: packet_claim.expired }
    // The next share is the one at the number of takers. Past the last there is none, and the
    // packet is empty.
    const share = packet.shares[packet.takers.length]
    if (!share) return { state: packet_claim.empty }
    const most = vip_limit(player, 'redbag_get')
    if (own.opened >= most) return { state: packet_claim.none_left_today }
    // All refusals lie above this line, so a refused opening uses up none of the day's openings.
    own.opened++
    packet.takers.push(player.user_id)
    give(visit, [gold(share)], 'wait')
    return { state: packet_claim.opened, ...as_it_is() }
  },

  // No catch_up runs here, so the takers are those written down when the book was last brought up
  // to date.
  CS_HONGBAO_CK({ id }, visit) {
    const packet = find(visit, id)
    if (!packet) return {}
    const all_info = packet.takers.map((user_id, place) => {
      const { name, avatar } = looks(visit, user_id)
      return { user_id, name, avatar, diamond_num: packet.shares[place] ?? 0 }
    })
    return { red_inf: told(visit, packet), all_info }
  },

  CS_HONGBAO_FS(_, visit) {
    const run = run_now(visit)
    if (!run?.running) return { state: packet_sending.over }
    // Both numbers belong to the same run. With two packets earned, the third ask is refused.
    if (kept(run).sent >= earned(visit, run)) return { state: packet_sending.none_left }
    kept(run).sent++
    // A packet dated now is visible at once, and residents start to open it 11 minutes later.
    return { state: packet_sending.sent, red_inf: told(visit, put_in(visit.world, visit.player.user_id, visit.now)) }
  },
}
