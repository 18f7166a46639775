/** The park: a game of pairs. Cards lie face down here too, until somebody turns them. */

import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import {
  BONUS_KEYS,
  deal,
  FIRST_TREASURE,
  LIMIT,
  PAIRS,
  PARK,
  Pairs,
  park_award,
  SWEEP,
  treasure_on,
} from '#games/state/park/cards'
import {
  card_judging,
  card_turning,
  park_end,
  park_entry,
  park_ranking,
  park_start,
  park_sweep,
} from '#games/state/park/outcomes'
import { act_run, type Held, per_run, type Run } from '../calendar'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, owned, take } from '../give'
import { household } from '../household'
import { mail_prize } from '../prizes'
import { ranking } from '../ranks'
import { hero_of } from './heroes'
import { send_mail, tell_of_mail } from './mail'

/**
 * mail_places stands further down; that works because function declarations are hoisted.
 */
export const runs: Run[] = [
  {
    act_id: PARK,
    name: '花牌园',
    text: '十六张牌，八对老相识',
    banner: 9,
    kind: acty_type.xianshi,
    days: 7,
    results: 2,
    settle: mail_places,
  },
]

/** The game that she plays, as far as the server has seen it. */
interface Game {
  /**
   * The card at each place; the two of a pair have the same number.
   */
  cards: number[]
  /** Found ones, and those that lie open. */
  found: number[]
  /**
   * Places, two at most; judging them empties the list.
   */
  open: number[]
  /**
   * In seconds, while the answers count in milliseconds.
   */
  since: number
  combo: number
  longest: number
  score: number
}

const kept = per_run('park', () => ({ best: 0, game: undefined as Game | undefined }))

/** So many seconds after its end nobody waits for a game any more. */
const PATIENCE = 60

/** Two heroes who know everybody's cards, and what each of them adds for who has her. */
const FRIENDS = [128, 139]
const BONUS = 100

/** About what the best of the residents reach, and what places get. */
const BEST = 900
const PLACES = [
  { bottom: 1, award: '2#0#500|4#974#1' },
  { bottom: 3, award: '2#0#300|4#965#3' },
  { bottom: 10, award: '2#0#150|4#965#1' },
  { bottom: 50, award: '2#0#50' },
]

/**
 * Gives nothing once play is over, though act_run may still find the run. The ranking and the end
 * of a game therefore ask act_run themselves.
 */
const running = (visit: Visit): Held | undefined => {
  const run = act_run(visit, PARK)
  return run?.running ? run : undefined
}

/**
 * The start of the run is part of the name, so that each run has a ranking of its own.
 */
const board = (visit: Visit, run: Held) =>
  ranking(visit, `park ${run.start}`, kept(run).best, { places: 50, best: BEST })

/**
 * An unfinished game is settled first because it may still raise best, by which she is ranked.
 * With a best of 0 she gets no prize.
 */
function mail_places(visit: Visit, run: Held): void {
  settle(visit, run)
  if (kept(run).best) mail_prize(visit.player, run.name, board(visit, run).own.rank, PLACES)
}

const tickets = (visit: Visit): number => owned(visit, { type: itemtype.ITEM, id: OZ_ITEM.sticket })

const told_tickets = (visit: Visit) => ({ item_id: OZ_ITEM.sticket, item_num: tickets(visit) })

function told_ranking(visit: Visit) {
  const run = act_run(visit, PARK)
  if (!run) return {}
  const { rows: listMsg, own: myRankData } = board(visit, run)
  return { listMsg, myRankData }
}

/** The level of her treasure on that card. */
const treasure_of = ({ player }: Visit, card: number): number =>
  household(player).treasures[treasure_on(card)]?.level ?? 0

/**
 * Closes the game and works out the award, which the caller gives or mails. The bonus counts for
 * best and award but not for the score told: 700 points with one of the FRIENDS are told as 700
 * and count as 800.
 */
function finish(visit: Visit, run: Held, game: Game) {
  const own = kept(run)
  const bonus = FRIENDS.map((mid) => (hero_of(visit.player, { mid }) ? BONUS : 0))
  const total = bonus.reduce((sum, each) => sum + each, game.score)
  // Cleared here, so that a later request finds no game to pay again.
  own.game = undefined
  own.best = Math.max(own.best, total)
  deed(visit, 'sweet')
  const told = {
    game_time: 1000 * Math.min(LIMIT, visit.now - game.since),
    max_score: own.best,
    score: game.score,
    hero_score: Object.fromEntries(BONUS_KEYS.map((key, place) => [key, bonus[place] ?? 0])),
  }
  return { told, award: park_award(total) }
}

function end(visit: Visit, run: Held, game: Game) {
  const { told, award } = finish(visit, run, game)
  give(visit, award, 'add')
  return told
}

/** A game that she has not seen to its end, as after a reload, brings its award by mail. */
function settle(visit: Visit, run: Held): void {
  const { game } = kept(run)
  if (!game) return
  const { told, award } = finish(visit, run, game)
  send_mail(visit.player, { title: run.name, text: `您中途离场的那一局得了${told.score}分，奖励请查收。`, award })
  tell_of_mail(visit)
}

/** Nobody plays it any more, and no page has said so. */
function settle_old(visit: Visit, run: Held): void {
  const { game } = kept(run)
  // A younger game may still be in play on an open page and is left alone.
  if (game && visit.now > game.since + LIMIT + PATIENCE) settle(visit, run)
}

export const handlers: Handlers = {
  CS_SWEET_MAIN(_, visit) {
    const run = running(visit)
    if (!run) return { state: park_entry.over, ...told_ranking(visit) }
    settle_old(visit, run)
    const { rows: list } = board(visit, run)
    // Up to twelve of the ranking, with times made from their places: 90 seconds for the first,
    // 101 for the second, 112 for the third.
    const danmu_data = list
      .slice(0, 12)
      .map(({ name, point }, place) => ({ name, score: point, game_time: 1000 * (90 + 11 * place) }))
    return { state: park_entry.open, ticket_num: tickets(visit), danmu_data, max_score: kept(run).best }
  },

  CS_SWEET_INIT(_, visit) {
    const run = running(visit)
    if (!run) return { state: park_start.over }
    // Must come before the new game replaces the old one, whose award would otherwise be lost. It
    // happens even if she then has no ticket.
    settle(visit, run)
    if (!take(visit, item(OZ_ITEM.sticket))) return { state: park_start.no_ticket }
    const game = { found: [], open: [], since: visit.now, combo: 0, longest: 0, score: 0 }
    // The cards are not part of the answer; CS_SWEET_CLICK tells them one at a time.
    kept(run).game = { ...game, cards: deal(chance.next) }
    return { state: park_start.done, ...told_tickets(visit), start_time: 1000 * visit.now }
  },

  CS_SWEET_CLICK({ inx }, visit) {
    const run = running(visit)
    const game = run && kept(run).game
    const place = Number(inx)
    const card = game?.cards[place]
    if (!run) return { state: card_turning.over }
    // Two open cards must be judged before a third can be turned.
    if (!game || !card || game.found.includes(place) || game.open.length > 1) return { state: card_turning.lost }
    // Turning a lone open card again gives the same answer without listing its place twice.
    if (!game.open.includes(place)) game.open.push(place)
    return { state: card_turning.done, inx: place, noble_id: FIRST_TREASURE + card }
  },

  CS_SWEET_XIAOCHU({ inx }, visit) {
    const run = running(visit)
    const game = run && kept(run).game
    const places = String(inx).split('|').map(Number)
    // A missing second place becomes -1, where no card lies, so it cannot make a pair.
    const [first = -1, second = -1] = places
    if (!run) return { state: card_judging.over }
    const turned = game && first !== second && places.every((place) => game.open.includes(place))
    // Allows five seconds beyond LIMIT for a request that arrives late.
    if (!game || !turned || visit.now - game.since > LIMIT + 5) return { state: card_judging.lost }
    const card = game.cards[first] ?? 0
    // The game lists found places, Pairs counts pairs: 6 places become 3.
    const pairs = Object.assign(new Pairs(), { ...game, found: game.found.length / 2 })
    const alike = card === game.cards[second]
    // pair and miss change the counts inside pairs, so one of them must run before the values are
    // copied back below.
    const points = alike ? pairs.pair(treasure_of(visit, card)) : undefined
    if (!alike) pairs.miss()
    game.open = []
    if (alike) game.found.push(first, second)
    // found is left out because it is a list in the game and a number in pairs.
    Object.assign(game, { combo: pairs.combo, longest: pairs.longest, score: pairs.score })
    // With the last pair end closes and pays the game, and its told values replace the running
    // score in the answer.
    const last = pairs.found === PAIRS
    return {
      state: last ? card_judging.last : alike ? card_judging.pair : card_judging.miss,
      inx: places.join('|'),
      noble_score: points?.treasure ?? 0,
      basic_score: points?.clear ?? 0,
      point_score: points?.combo ?? 0,
      cons_num: pairs.combo,
      max_cons_num: pairs.longest,
      ...(last ? end(visit, run, game) : { score: pairs.score }),
    }
  },

  CS_SWEET_OVER(_, visit) {
    // Asks act_run and not running, so that a game begun before play closed can still be ended and
    // paid. After the last pair no game is left, and the answer is over.
    const run = act_run(visit, PARK)
    const game = run && kept(run).game
    return game ? { state: park_end.time_up, ...end(visit, run, game) } : { state: park_end.over }
  },

  CS_SWEET_YJTZ(_, visit) {
    const run = running(visit)
    if (!run) return { state: park_sweep.over }
    const { best } = kept(run)
    // Uses as many tickets as she has, up to SWEEP at once.
    const num = Math.min(SWEEP, tickets(visit))
    if (!best) return { state: park_sweep.unplayed }
    if (!num || !take(visit, item(OZ_ITEM.sticket, num))) return { state: park_sweep.no_ticket }
    deed(visit, 'sweet', num)
    // Each ticket pays the award of her best score without a game. All are given, but the answer
    // shows only the first.
    const won = Array.from({ length: num }, () => give(visit, park_award(best), 'add'))
    return { state: park_sweep.done, ...told_tickets(visit), sd_num: num, score: best, awards: won[0] ?? [] }
  },

  CS_SWEET_RANK: (_, visit) => ({ state: park_ranking.told, ...told_ranking(visit) }),
}
