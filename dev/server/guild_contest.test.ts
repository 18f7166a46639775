/*
 * Plays a guild contest, a shared red packet and the daily likes by calling the handlers directly,
 * as two members of one guild. Each test first opens its event for both, then sends requests at
 * nine o'clock on a Wednesday. State carries over from call to call, so the order of the calls,
 * even within one array, is part of what is tested.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { packet_opened, packet_sent } from '#guild/state/assembly/rules'
import { awakening_like, awakening_likes } from '#guild/state/awakening/rules'
import { contest_claim } from '#guild/state/contest/rules'
import { guild_war, war_duel, war_renewal } from '#guild/state/seasons/wars'
import { set_phase } from './calendar'
import { DAY, HOUR, week_start } from './daily'
import { guild_mates } from './guild_mates'
import { bag } from './handlers/bag'
import { handlers as assembly } from './handlers/guild_assembly'
import { handlers as awakening } from './handlers/guild_awakening'
import { handlers as contest } from './handlers/guild_contest'
import { handlers as wars } from './handlers/guild_wars'
import { purse } from './handlers/purse'
import { honours } from './honours'
import { type Player, seconds } from './World'

const SLIP = 1116
const PACKETS = 214

function in_guild(act_id: number) {
  // The week starts on a Monday, so nine days later is the Wednesday of the week after.
  const wednesday = week_start({ now: seconds() }) + 9 * DAY
  const { leader, other, as } = guild_mates(wednesday)
  for (const player of [leader, other]) set_phase(player, act_id, 'open', wednesday + 9 * HOUR)
  return { leader, other, at: (hour: number, player = leader) => as(player, hour * HOUR) }
}

test('the contest allows three duels, then other opponents; wins bring seals, tasks and honours, once', () => {
  const act_id = guild_war.jzjj
  const { leader, at } = in_guild(act_id)
  const rivals = () => wars.CS_UNIONPVP_MAIN2?.({ act_id }, at(9)).pvp_data ?? []
  const ask = (to_id: number) => wars.CS_UNIONPVP_INFO?.({ act_id, to_id }, at(9)).state
  const [weak, middle, strong, next] = rivals()
  // A new list is refused while the duels of this one are still to be fought; after three reported
  // results the same request is granted.
  expect(wars.CS_UNIONPVP_SX?.({ act_id }, at(9)).state).toBe(war_renewal.too_early)
  for (const rival of [weak, middle, strong]) {
    expect(ask(rival?.to_id ?? 0)).toBe(war_duel.done)
    // A duel is asked for by `to_id`, but its result names the opponent by `id`, the place in the
    // list.
    wars.CS_UNIONPVP_FIGHTJS?.({ act_id, pvp_id: rival?.id ?? 0, sl: rival === strong ? 'fail' : 'succ' }, at(9))
  }
  expect(ask(next?.to_id ?? 0)).toBe(war_duel.gone)
  // The first two count once and twice.
  expect(honours(leader)).toEqual({ badge: 60, frame: 30 })
  const claim = (id: number) => contest.CS_UNIONJJ_LQAWARD?.({ act_id, id }, at(9)).state
  // 50 points for each, and ten for the lost one: not yet 200.
  expect([claim(101), claim(999)]).toEqual([contest_claim.early, contest_claim.bad])
  expect(wars.CS_UNIONPVP_SX?.({ act_id }, at(9)).state).toBe(war_renewal.done)
  // The last of the fresh list is beaten, which lifts her over the mark that claim 101 missed
  // before.
  const [first] = rivals().slice(-1)
  expect(ask(first?.to_id ?? 0)).toBe(war_duel.done)
  wars.CS_UNIONPVP_FIGHTJS?.({ act_id, pvp_id: first?.id ?? 0, sl: 'succ' }, at(9))
  expect([claim(101), claim(101)]).toEqual([contest_claim.done, contest_claim.twice])
})

test('a red packet is shared by members, each once; nothing of it is lost or given twice', () => {
  const { leader, other, at } = in_guild(PACKETS)
  const act_id = 100 * PACKETS
  Object.assign(bag(leader), { [SLIP]: 20 })
  const send = (total_num: number, people_limit: number) =>
    assembly.CS_ASSEMBLY_HB_SEND?.({ act_id, total_num, people_limit }, at(9)) ?? {}
  // Three slips can't serve four people, and nothing for nobody is no packet. Thirty for two is
  // well formed, but she has only 20.
  expect([send(3, 4).state, send(0, 0).state, send(30, 2).state]).toEqual([
    packet_sent.bad,
    packet_sent.bad,
    packet_sent.too_few,
  ])
  // All 20 slips must still be there for this to succeed, so it also shows that the refusals took
  // none.
  const { state, red_info } = send(20, 2)
  expect([state, bag(leader)[SLIP], send(1, 1).state]).toEqual([packet_sent.done, undefined, packet_sent.too_early])
  const gold = (player: Player) => purse(player)[itemtype.YBAO] ?? 0
  const before = gold(other)
  const open = (player: Player) =>
    assembly.CS_ASSEMBLY_HB_RECV?.({ act_id, id: red_info?.id ?? 0 }, at(9, player)) ?? {}
  expect([open(leader).state, open(other).state, open(other).state]).toEqual([
    packet_opened.own,
    packet_opened.done,
    packet_opened.twice,
  ])
  // Opening again pays nothing but still answers with the shares. Each slip in a share is worth 10
  // gold, so three opened slips would have brought 30.
  const [share] = open(other).data?.all_info ?? []
  expect(gold(other) - before).toBe(10 * (share?.num ?? 0))
})

test('what the guild has awakened is liked once a day, all at once or one by one', () => {
  const { at } = in_guild(PACKETS)
  const like = () => awakening.CS_UNIONAWAKE_DZ?.({ type: 1 }, at(9)).state
  const like_all = () => awakening.CS_UNIONAWAKE_YJDZ?.({}, at(9)) ?? {}
  expect([like(), like()]).toEqual([awakening_like.done, awakening_like.used_up])
  const rest = like_all()
  // The like for type 1 is spent already, so liking all leaves it out and covers the others. The
  // last element is a second call, which finds nothing left to like.
  expect([rest.type?.includes(1), (rest.type?.length ?? 0) > 3, like_all().state]).toEqual([
    false,
    true,
    awakening_likes.used_up,
  ])
})
