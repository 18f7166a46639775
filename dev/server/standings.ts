/** Ranked ladders: the order of everybody on them is kept once for the world, so that two members see the same one. */
import type { battle_mode } from '#core/battle/battle_mode'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { LadderPlace } from '#core/names/messages/arena'
import type { CombatRecord, Num } from '#core/names/messages/fields'
import { daily, day_of } from './daily'
import type { Visit } from './define'
import { owned, take } from './give'
import type { grants } from './grants'
import { honours } from './honours'
import { type Attacker, fight_attack } from './ladder_attacks'
import { liked_today, likes_of } from './likes'
import { everybody, is_resident, manner, player_of, shuffled } from './others'
import { profile } from './profile'
import { type FightLog, figure, keep_fight, new_log, server_name } from './rivals'
import { type Player, shared, type World } from './World'

/** What a player keeps of her climb. */
export interface Climber {
  /** The best place that she has reached; 0 before the first. */
  best: number
  /** Before that time she may not challenge again. */
  until: number
  /** Challenges that she has fought. */
  fought: number
  /** Ids of achievements and of rank rewards that she has claimed. */
  claimed: number[]
  prizes: number[]
  declaration: string
  /** Whom she may challenge. */
  offered: number[]
  renewals: number
  /** The last day on which somebody has attacked her. */
  attacked: number
  log: FightLog
}

export const new_climber = (): Climber => ({
  best: 0,
  until: 0,
  fought: 0,
  claimed: [],
  prizes: [],
  declaration: '',
  offered: [],
  renewals: 0,
  attacked: 0,
  log: new_log(),
})

/** What she has used of a day's challenges, and what things have added to them, by the ladder's key. */
const today = daily('ladder_days', (): Record<string, { used: number; added: number }> => ({}))

export interface Ladder {
  /** Names its order, and its likes. */
  key: string
  /** Players of all servers stand on it, not those of one. */
  across?: boolean
  /** The lineup that defends a place. */
  defence: number
  mode: battle_mode
  /** What she defends her place with. */
  combat(visit: Visit): CombatRecord
  /** Each challenge takes one of these things; without it there are so many a day. */
  ticket?: number
  /** The red dot that tells her of an attack. */
  news?: string
  climber(player: Player): Climber
  battles: ReturnType<typeof grants<object>>
}

/** After a lost battle she rests for so long, in seconds. */
const REST = 300
const OFFERS = 3
/** She may challenge somebody of so many who stand above her. */
const REACH = 9
const LEADERS = 10

const orders = shared('standings', (): Record<string, number[]> => ({}))

/** Before anybody has played, the residents stand by their levels. */
function order_of(world: World, { key, across }: Ladder, { sid }: Player): number[] {
  const name = across ? key : `${key} ${sid}`
  const all = orders(world)
  all[name] ??= everybody(world, across ? undefined : sid)
    .filter(is_resident)
    .sort((one, other) => profile(other).user_lv - profile(one).user_lv)
    .map(({ user_id }) => user_id)
  return all[name]
}

/** Her place, from 1; 0 as long as she has won none. */
export const place_of = ({ world, player }: Visit, ladder: Ladder): number =>
  order_of(world, ladder, player).indexOf(player.user_id) + 1

/** The winner takes the place of whom she has beaten, who gets hers. Somebody new pushes all below her down. */
function overtake(order: number[], winner: number, loser: number): void {
  const to = order.indexOf(loser)
  const from = order.indexOf(winner)
  if (from < 0) order.splice(to, 0, winner)
  else if (to < from) {
    order[to] = winner
    order[from] = loser
  }
}

/** Three who stand above her, one near, one farther and one far; who stands at the top meets those below. */
function draw(visit: Visit, ladder: Ladder): number[] {
  const { world, player } = visit
  const order = order_of(world, ladder, player)
  const place = place_of(visit, ladder) || order.length + 1
  const above = order.slice(Math.max(0, place - 1 - REACH), place - 1)
  const pool = above.length < OFFERS ? order.slice(0, OFFERS + 1).filter((id) => id !== player.user_id) : above
  const seed = player.user_id + day_of(visit) + ladder.climber(player).renewals
  const share = pool.length / OFFERS
  const chosen = Array.from({ length: OFFERS }, (_, third) => {
    const [one] = shuffled(pool.slice(Math.floor(third * share), Math.floor((third + 1) * share)), seed)
    return one
  })
  return order.filter((id) => chosen.includes(id))
}

export function renew_offers(visit: Visit, ladder: Ladder): void {
  const own = ladder.climber(visit.player)
  own.renewals++
  own.offered = draw(visit, ladder)
}

function told_place(visit: Visit, ladder: Ladder, id: number): LadderPlace | [] {
  const { world, player } = visit
  const other = player_of(world, id)
  if (!other) return []
  return {
    ...figure(other),
    sid_name: server_name(other.sid),
    type: 2,
    rank: order_of(world, ladder, player).indexOf(id) + 1,
    huizhang_exp: is_resident(other) ? 0 : honours(other).badge,
    declare: is_resident(other) ? '' : ladder.climber(other).declaration,
    likeTotal: likes_of(world, ladder.key, id),
    todayLike: Number(liked_today(visit, ladder.key).includes(id)),
  }
}

/** The first places. */
export const leaders = (visit: Visit, ladder: Ladder, count = LEADERS): LadderPlace[] =>
  order_of(visit.world, ladder, visit.player)
    .slice(0, count)
    .flatMap((id) => told_place(visit, ladder, id))

/** Whom she may challenge. */
export function opponents(visit: Visit, ladder: Ladder): LadderPlace[] {
  const own = ladder.climber(visit.player)
  if (!own.offered.length) own.offered = draw(visit, ladder)
  return own.offered.flatMap((id) => told_place(visit, ladder, id))
}

const DAILY = 5

function day_on(visit: Visit, { key }: Ladder): { used: number; added: number } {
  const days = today(visit)
  days[key] ??= { used: 0, added: 0 }
  return days[key]
}

/** Challenges that she has left. */
export function chances(visit: Visit, ladder: Ladder): number {
  if (ladder.ticket) return owned(visit, { type: itemtype.ITEM, id: ladder.ticket })
  const { used, added } = day_on(visit, ladder)
  return DAILY + added - used
}

export function add_chances(visit: Visit, ladder: Ladder, count: number): void {
  day_on(visit, ladder).added += count
}

function use_chances(visit: Visit, ladder: Ladder, count: number): void {
  if (ladder.ticket) take(visit, item(ladder.ticket), count)
  else day_on(visit, ladder).used += count
  ladder.climber(visit.player).fought += count
}

/** Whom she may attack: who was offered, and who has attacked her, for revenge. */
function may_attack({ offered, log }: Climber, id: number): boolean {
  return offered.includes(id) || log.fights.some(({ other, defended }) => other === id && defended)
}

/** She spends a challenge on somebody whom she may attack; or why not. */
export function challenge(visit: Visit, ladder: Ladder, id: Num): 'spent' | 'resting' | 'moved' | undefined {
  const own = ladder.climber(visit.player)
  if (chances(visit, ladder) < 1) return 'spent'
  if (own.until > visit.now) return 'resting'
  if (!may_attack(own, Number(id))) return 'moved'
  use_chances(visit, ladder, 1)
  ladder.battles.grant(visit.player, Number(id), {})
  return undefined
}

/** A battle between two of the ladder: the winner takes the higher place, and both find it in their logs. */
function settle(visit: Visit, ladder: Ladder, attacker: Player, defender: Player, won: boolean, detail: string): void {
  const { world, now } = visit
  const order = order_of(world, ladder, visit.player)
  const standing = (player: Player): number => order.indexOf(player.user_id) + 1 || order.length + 1
  const before = [attacker, defender].map(standing)
  if (won) overtake(order, attacker.user_id, defender.user_id)
  for (const [side, player] of [attacker, defender].entries()) {
    if (is_resident(player)) continue
    const own = ladder.climber(player)
    const place = standing(player)
    const defended = player === defender
    if (order.includes(player.user_id)) own.best = Math.min(own.best || place, place)
    if (defended && ladder.news) profile(player).dots[ladder.news] = 1
    keep_fight(own.log, {
      other: defended ? attacker.user_id : defender.user_id,
      defended,
      won: won !== defended,
      change: (before[side] ?? place) - place,
      time: now,
      detail,
    })
  }
}

/** The end of the battle that `challenge` has begun: how many places she has won. Nothing without one. */
export function end_challenge(
  visit: Visit,
  ladder: Ladder,
  { to_id, sl, detail = '' }: { to_id: Num; sl: string; detail?: string },
): number | undefined {
  const { world, player, now } = visit
  const other = player_of(world, to_id)
  if (!other || !ladder.battles.settle(player, to_id)) return undefined
  const own = ladder.climber(player)
  const won = sl === 'succ'
  settle(visit, ladder, player, other, won, String(detail))
  const day_over = !ladder.ticket && chances(visit, ladder) < 1
  own.until = won || day_over ? 0 : now + REST
  if (won) own.offered = draw(visit, ladder)
  return own.log.fights[0]?.change ?? 0
}

/** Fights all challenges that she has left; they change no place. Answers how many they were. */
export function fight_all(visit: Visit, ladder: Ladder): number {
  const count = chances(visit, ladder)
  use_chances(visit, ladder, count)
  return count
}

/** Once a day somebody who stands below her attacks her place. */
function attack(visit: Visit, ladder: Ladder): void {
  const { world, player } = visit
  const own = ladder.climber(player)
  const place = place_of(visit, ladder)
  if (!place || own.attacked === day_of(visit)) return
  own.attacked = day_of(visit)
  const below = order_of(world, ladder, player).slice(place, place + REACH)
  const attacker = below.flatMap((id) => player_of(world, id) ?? []).find((other) => manner(other) === 'willing')
  if (!attacker) return
  const [one, other] = [attacker, player].map((side) => ({
    player: side,
    rank: order_of(world, ladder, player).indexOf(side.user_id) + 1,
    combat: ladder.combat({ ...visit, player: side }),
  })) as [Attacker, Attacker]
  const { won, detail } = fight_attack(ladder.mode, one, other, visit.now)
  settle(visit, ladder, attacker, player, won, detail)
}

/** She hears of all who have attacked her, until she has looked into her log. */
export function catch_up(visit: Visit, ladder: Ladder): void {
  attack(visit, ladder)
  const { news } = ladder
  if (news && profile(visit.player).dots[news]) visit.add('SC_TISHI_STATE', { flags: { [news]: true } })
}
