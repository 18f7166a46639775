/*
 * Runs two daily ladders, the classic one and that of the empress, with the same functions. An
 * `Arena` carries the rules, climbers and grants of its ladder, and the handlers pass the right
 * one on. A fight is opened by `challenge` and closed by a report, which `settled` turns into a
 * new place, deeds and coins. The empress arena differs in its three teams and in a store of coins
 * that fills by place and time. That store must be gathered before her place can change, since the
 * whole waiting time is counted with the present place.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { gold, item } from '#core/growth/cost'
import type { Requests } from '#core/names/messages'
import type { LadderRank } from '#core/names/messages/arena'
import type { CombatRecord, Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import { any_ready } from '#core/tools/claims'
import {
  CHANCES_PER_ITEM,
  CLASSIC,
  type DailyLadderRules,
  EMPRESS,
  LEADERS,
  last_coins,
  REST_PRICE,
  SEASON_LADDERS,
  STORE,
  stored_coins,
} from '#pvp/state/ladder_rules'
import {
  arena_fight,
  arena_result,
  arena_sweep,
  chances_use,
  empress_fight,
  leader_like,
  place_prize,
  rest_end,
} from '#pvp/state/outcomes'
import { type Claimed, type ClaimRow, claim } from '../claims'
import { arena_contest } from '../contests'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { combat, strength } from '../faces'
import { give, take } from '../give'
import { grants } from '../grants'
import { like, liked_today } from '../likes'
import { is_resident, player_of } from '../others'
import { awakenings, stored_fight, told_fights } from '../rivals'
import { rows } from '../rows'
import {
  add_chances,
  type Climber,
  catch_up,
  challenge,
  chances,
  end_challenge,
  fight_all,
  type Ladder,
  leaders,
  new_climber,
  opponents,
  place_of,
  renew_offers,
} from '../standings'
import { vip_limit } from '../vip'
import { corner, type Player } from '../World'
import { bag } from './bag'
import { heroes, heroes_at_start, lineups } from './heroes'
import { ration, tries_bought } from './tries'

/**
 * The shared ladder code needs the `Ladder` part; the handlers here also read the rules.
 */
interface Arena extends Ladder {
  rules: DailyLadderRules
}

const classic: Arena = {
  key: 'jjc',
  rules: CLASSIC,
  defence: CLASSIC.defence,
  mode: battle_mode.jjc,
  combat: ({ player }) => combat(player, CLASSIC.defence),
  news: CLASSIC.news,
  climber: corner('jjc_climber', new_climber),
  battles: grants('jjc'),
}
const empress: Arena = {
  key: 'nhjjc',
  rules: EMPRESS,
  defence: EMPRESS.defence,
  mode: battle_mode.nhjjc,
  combat: ({ player }) => three_teams(player),
  news: EMPRESS.news,
  climber: corner('nhjjc_climber', new_climber),
  battles: grants('nhjjc'),
}
/** The best place that she has ever held; 0 before the first. */
export const classic_climber = (player: Player): Climber => classic.climber(player)
export const best_place = (player: Player): number => classic_climber(player).best

/**
 * Knows the empress arena by its own number or by that of its item. Anything else, also an unknown
 * number, means the classic one, so a caller that needs an exact match has to compare again.
 */
const arena_of = (name: Num): Arena => ([EMPRESS.arena, EMPRESS.item].includes(Number(name)) ? empress : classic)

/** Places of the ranking, and letters of a declaration. */
const RANKING = 50
const LONGEST = 30

const ranking = (visit: Visit, ladder: Arena): LadderRank[] =>
  leaders(visit, ladder, RANKING).map((place) => {
    // If the holder of a place cannot be found, the visitor stands in for the strength, so the
    // list keeps all its places.
    const player = player_of(visit.world, place.user_id) ?? visit.player
    return { ...place, query: strength({ player, now: visit.now }, ladder.defence) }
  })

for (const { item: id, limit } of [CLASSIC, EMPRESS]) ration(id, { limit: ({ player }) => vip_limit(player, limit) })

/** The arena's log, or that of its battles between servers. */
const log_of = (visit: Visit, is_cross: Num | undefined) =>
  Number(is_cross) ? arena_contest.log(visit) : classic.climber(visit.player).log

/** Her place as replies tell it: below the lowest without one. */
const rank = (visit: Visit, arena: Arena): number => place_of(visit, arena) || arena.rules.lowest + 1

const top = (visit: Visit) => ({
  paiming: leaders(visit, classic),
  myDeclare: classic.climber(visit.player).declaration,
})

/** Coins and silver for a fight. */
const WIN = { [CLASSIC.arena]: 30, [EMPRESS.arena]: 40 }
const LOSS_SHARE = 3

/**
 * A loss brings a third, rounded: 10 instead of 30 in the classic arena, 13 instead of 40 in that
 * of the empress.
 */
const spoils = (arena: Arena, won: boolean) =>
  item(arena.rules.coin, Math.round((WIN[arena.rules.arena] ?? 0) / (won ? 1 : LOSS_SHARE)))

/**
 * Closes a fight in either arena. The challenge is ended first, because the rank in the reply has
 * to be the new one.
 */
function settled(visit: Visit, arena: Arena, report: Requests['CS_JJC_FIGHT_CHECK']) {
  const won = report.sl === 'succ'
  const change = end_challenge(visit, arena, report)
  // A change of 0 is a good result, so only undefined counts as a failed report.
  if (change === undefined) return { state: arena_result.faulty }
  // Fights in both arenas count for the same deeds.
  deed(visit, 'jjc')
  if (won) deed(visit, 'jjc_win')
  return {
    state: won ? arena_result.won : arena_result.lost,
    rank: rank(visit, arena),
    add_rank: change,
    awards: give(visit, spoils(arena, won), 'add'),
  }
}

/** The residents' best heroes stand in the first team, the next ones in the others. */
const TEAM = 5
const TEAMS = 3

/**
 * Gives a resident a lineup for one of the three teams, once: a team that has heroes is left
 * alone, and so are the teams of real players.
 */
function defend(player: Player, team: number, place: number): void {
  const teams = lineups(player)
  if (!is_resident(player) || teams[team]?.length) return
  const own = heroes(player)
  // Fills her heroes up to fifteen. With 4 of her own, the first 4 starting heroes are skipped and
  // up to 11 are added, and they stay hers.
  own.push(...heroes_at_start(player, TEAMS * TEAM).slice(own.length))
  // Level times stars decides, so level 40 with 3 stars stands before level 50 with 2. The sorting
  // makes a new list and leaves her own in its order.
  const best = own.toSorted((one, other) => other.level * other.star - one.level * one.star)
  // Place 0 takes the best five, place 1 the sixth to the tenth, place 2 the next five. The slices
  // do not overlap.
  teams[team] = best.slice(place * TEAM, (place + 1) * TEAM).map(({ id }) => id)
}

/** What her three teams fight with: their lineups by the number of the fight, all else in common. */
function three_teams(player: Player): CombatRecord {
  // `defend` has to come before `combat`, which would otherwise find an empty lineup for a
  // resident.
  const sides = [0, 1, 2].map((place) => {
    const team = EMPRESS.defence + place
    defend(player, team, place)
    return combat(player, team)
  })
  // Fights are numbered from 1, so team 0 goes under the key 1.
  const by_fight = (name: 'query' | 'goblin_info' | 'way_info') =>
    Object.fromEntries(sides.map((side, place) => [place + 1, side[name]]))
  // Merges the records of all teams into one; where two teams share a key, the later one stays.
  const together = (name: 'csjx' | 'cs_liudao' | 'liudao_sacred' | 'liudao_equips') =>
    Object.assign({}, ...sides.map((side) => side[name]))
  return {
    ...sides[0],
    query: by_fight('query'),
    goblin_info: by_fight('goblin_info'),
    way_info: by_fight('way_info'),
    csjx: together('csjx'),
    cs_liudao: together('cs_liudao'),
    liudao_sacred: together('liudao_sacred'),
    liudao_equips: together('liudao_equips'),
    equip_gem_title: sides.flatMap((side) => side.equip_gem_title),
  }
}

/** The coins of the empress: so many were in the store at that time. */
const store = corner('empress_store', (player) => ({ saved: 0, since: player.since }))

/**
 * Works out what is in the store now without writing it down, so it can be asked at any time.
 */
function coins(visit: Visit): number {
  const { saved, since } = store(visit.player)
  return stored_coins(place_of(visit, empress), saved, since, visit.now)
}

function gather(visit: Visit): void {
  // Order matters: the coins are counted from the old `since`, so it may move only after they are
  // saved. The other way round, the time in between would bring nothing.
  const own = store(visit.player)
  own.saved = coins(visit)
  own.since = last_coins(own.since, visit.now)
}

type Achievement = { id: number; num: number; award: Cell }
const achievements = (arena: Arena): readonly Achievement[] => rows(arena.rules.achievements)
/**
 * Puts the achievements into the form that `claim` and the dots share, all measured by the one
 * counter `fought`.
 */
const standing = (visit: Visit, arena: Arena) =>
  achievements(arena).map(({ id, num, award }) => ({
    id,
    award,
    need: num,
    now: arena.climber(visit.player).fought,
  }))

/** Rewards for the best place that she has ever had, from the lowest up. */
const prizes = (visit: Visit) => {
  // Smaller places are better: a best place of 40 reaches the row for 100 but not the one for 20.
  // The 0 of a newcomer would pass every row and is therefore ruled out.
  const { best } = classic.climber(visit.player)
  return rows('JJCRANKAWARD').map(({ id, rank: lowest, award }) => ({
    id,
    award,
    reached: best > 0 && best <= lowest,
  }))
}

/**
 * Replies have no word of their own for a second claim, so it is told like one that comes too
 * early.
 */
const state_of = ({ outcome }: Claimed) =>
  ({ done: place_prize.done, twice: place_prize.early, early: place_prize.early, bad: place_prize.failed })[outcome]

/**
 * Serves both the claim of one achievement and the claim without an id. The list in the reply is
 * the very one that `claim` works on, so it shows the new state.
 */
function claim_achievements(visit: Visit, type: Num, id?: Num) {
  const arena = arena_of(type)
  const { claimed } = arena.climber(visit.player)
  const result = claim(visit, standing(visit, arena), claimed, id)
  return { state: state_of(result), arr_chi: claimed }
}

const waiting = (all: readonly ClaimRow[], claimed: readonly number[]): boolean =>
  any_ready(all.map((row) => ({ ...row, done: claimed.includes(row.id) })))

export const dots: Dots = {
  risk_jjc_cj: (visit) => waiting(standing(visit, classic), classic.climber(visit.player).claimed),
  risk_nhjjc_cj: (visit) => waiting(standing(visit, empress), empress.climber(visit.player).claimed),
  // The dot waits until the store has reached its full amount, though coins can be fetched
  // earlier.
  risk_nhjjc_award: (visit) => coins(visit) >= STORE,
  risk_jjc_award: (visit) => waiting(prizes(visit), classic.climber(visit.player).prizes),
}

export const handlers: Handlers = {
  CS_JJC_FRESH(_, visit) {
    // Comes before all else, so that the rank, chances and opponents below are read from a ladder
    // that is up to date.
    catch_up(visit, classic)
    const own = classic.climber(visit.player)
    return {
      enemy: opponents(visit, classic),
      rank: rank(visit, classic),
      cold_time: Math.max(0, own.until - visit.now),
      total: chances(visit, classic),
      has_buy_num: tries_bought(visit, CLASSIC.item),
      arr_chi: own.claimed,
      achi_num: own.fought,
      best_rank: own.best,
      prizes: own.prizes,
      rankListData: top(visit),
    }
  },

  CS_JJC_FRESH2(_, visit) {
    renew_offers(visit, classic)
    return { enemy: opponents(visit, classic), rank: rank(visit, classic) }
  },

  CS_JJC_INFO({ to_id, type, act_team_id }, visit) {
    const other = player_of(visit.world, to_id)
    if (!other) return { state: plain_outcome.refused }
    // The lineup asked for may belong to a season ladder. Then the awakenings of that ladder's
    // hero are added, read as if the other player were the visitor.
    const season = SEASON_LADDERS.find(({ defence }) => defence === Number(act_team_id))
    const combatData = {
      ...combat(other, Number(act_team_id ?? classic.defence)),
      ...(season && { gh_awake_data: awakenings({ ...visit, player: other }, season.hero) }),
    }
    return { state: plain_outcome.done, to_id: other.user_id, type: Number(type), combatData }
  },

  CS_JJC_FIGHT({ to_id }, visit) {
    // Gives the reason for a refusal, or nothing when the fight has begun. The chances in the last
    // reply are therefore read after it.
    const refused = challenge(visit, classic, to_id)
    const own = classic.climber(visit.player)
    if (refused === 'spent') return { state: arena_fight.spent }
    if (refused === 'resting') return { state: arena_fight.resting, cold_time: own.until - visit.now }
    if (refused === 'moved') return { state: arena_fight.moved }
    return { state: arena_fight.begun, total: chances(visit, classic) }
  },

  CS_JJC_FIGHT_CHECK: (report, visit) => settled(visit, classic, report),

  CS_JJC_CLEAR_CD({ arena, type }, visit) {
    const ladder = arena_of(arena)
    const own = ladder.climber(visit.player)
    // Asked before the payment, so nobody pays for a rest that is already over.
    if (own.until <= visit.now) return { state: rest_end.needless }
    // Type 2 pays with the arena's coins, anything else with gold; the number is the same.
    if (!take(visit, Number(type) === 2 ? item(ladder.rules.coin, REST_PRICE) : gold(REST_PRICE)))
      return { state: rest_end.too_poor }
    own.until = 0
    return { state: rest_end.done }
  },

  CS_JJC_ZAN({ to_id }, visit) {
    const place = leaders(visit, classic, LEADERS).find(({ user_id }) => user_id === Number(to_id))
    if (!player_of(visit.world, to_id)) return { state: leader_like.nobody }
    if (!place) return { state: leader_like.no_leader }
    // Has to be tested before `like`, whose refusal is answered as used up.
    if (liked_today(visit, classic.key).includes(place.user_id)) return { state: leader_like.twice }
    const given = like(visit, classic.key, to_id, LEADERS)
    return given ? { state: leader_like.done, to_id: place.user_id } : { state: leader_like.used_up }
  },

  CS_JJC_XUANYAN({ declare }, { player }) {
    classic.climber(player).declaration = String(declare).slice(0, LONGEST)
    return { state: plain_outcome.done }
  },

  CS_JJC_USE({ item_id, num }, visit) {
    const arena = arena_of(item_id)
    const count = Number(num)
    // An unknown item leads to the classic arena, hence the comparison with its item. A negative
    // count would put items into the bag instead of taking them out.
    if (Number(item_id) !== arena.rules.item || !Number.isInteger(count) || count < 1)
      return { state: chances_use.faulty }
    const own = bag(visit.player)
    if ((own[arena.rules.item] ?? 0) < count) return { state: chances_use.short }
    own[arena.rules.item] = (own[arena.rules.item] ?? 0) - count
    add_chances(visit, arena, CHANCES_PER_ITEM * count)
    return { state: chances_use.done, item_id: arena.rules.item, num: count, total: chances(visit, arena) }
  },

  CS_JJC_YJTZ({ type }, visit) {
    const arena = arena_of(type)
    if (!place_of(visit, arena)) return { state: arena_sweep.no_place }
    if (chances(visit, arena) < 1) return { state: arena_sweep.spent }
    // The number of fights is known only afterwards. Each one counts as a win, for the deeds as
    // well as for the coins.
    const count = fight_all(visit, arena)
    deed(visit, 'jjc', count)
    deed(visit, 'jjc_win', count)
    const each = spoils(arena, true)
    // Gives the coins fight by fight and not as one sum, so the reply lists the awards of each
    // fight.
    return { state: arena_sweep.done, awards: Array.from({ length: count }, () => give(visit, each, 'add')).flat() }
  },

  CS_JJC_CJLQ: ({ type, award_id }, visit) => claim_achievements(visit, type, award_id),
  CS_JJC_CJYJLQ: ({ type }, visit) => claim_achievements(visit, type),

  CS_JJC_PMLQ({ award_id }, visit) {
    const own = classic.climber(visit.player).prizes
    return { state: state_of(claim(visit, prizes(visit), own, award_id)), prizes: own }
  },

  CS_JJC_PAIHANG: (_, visit) => ({ list: ranking(visit, classic) }),
  CS_JJC_LOG: ({ is_cross }, visit) => ({ list: told_fights(visit, log_of(visit, is_cross)) }),
  CS_JJC_XIANGQING: ({ id, is_cross }, visit) => stored_fight(log_of(visit, is_cross), id, 1),

  CS_NHJJC_MAIN(_, visit) {
    // Must stay before `catch_up`, which may change the ladder: the coins up to now belong to the
    // place she held until now.
    gather(visit)
    catch_up(visit, empress)
    // `cold_time` is here the moment when the rest ends, while CS_JJC_FRESH tells the time that is
    // left.
    const own = empress.climber(visit.player)
    const { saved, since } = store(visit.player)
    return {
      opponentData: opponents(visit, empress),
      rank: rank(visit, empress),
      save_coin: saved,
      coin_time: since,
      best_rank: own.best,
      battle_num: chances(visit, empress),
      cold_time: own.until,
      has_buy_num: tries_bought(visit, EMPRESS.item),
      arr_chi: own.claimed,
      achi_num: own.fought,
      rankListData: leaders(visit, empress),
    }
  },

  CS_NHJJC_LIST(_, visit) {
    renew_offers(visit, empress)
    return { opponentData: opponents(visit, empress), rank: rank(visit, empress) }
  },

  CS_NHJJC_LQ(_, visit) {
    gather(visit)
    const own = store(visit.player)
    if (!own.saved) return { state: plain_outcome.refused }
    give(visit, item(EMPRESS.coin, own.saved))
    // Only the saved coins go back to 0. `since` stays where `gather` put it, so the count goes on
    // from there.
    own.saved = 0
    return { state: plain_outcome.done, save_coin: 0, coin_time: own.since }
  },

  CS_NHJJC_ENEMY({ to_id, type }, { world }) {
    const other = player_of(world, to_id)
    if (!other) return { state: plain_outcome.refused }
    // Looking at a resident can also fill her empty teams, since `three_teams` sets them up on the
    // way.
    return { state: plain_outcome.done, to_id: other.user_id, type: Number(type), combatData: three_teams(other) }
  },

  CS_NHJJC_FIGHT({ to_id }, visit) {
    const refused = challenge(visit, empress, to_id)
    if (refused === 'spent') return { state: empress_fight.spent }
    if (refused === 'resting')
      return { state: empress_fight.resting, cold_time: empress.climber(visit.player).until - visit.now }
    return { state: refused === 'moved' ? empress_fight.moved : empress_fight.begun }
  },

  CS_NHJJC_FIGHT_JS(report, visit) {
    // The report can move her to another place, so the coins earned on the old one are saved
    // first.
    gather(visit)
    return settled(visit, empress, report)
  },

  CS_NHJJC_PH: (_, visit) => ({ list: ranking(visit, empress) }),
  CS_NHJJC_LOG: (_, visit) => ({ list: told_fights(visit, empress.climber(visit.player).log) }),
  CS_NHJJC_XIANGQING: ({ id }, { player }) => stored_fight(empress.climber(player).log, id, 2),
}
