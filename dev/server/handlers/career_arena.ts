import { plain_outcome } from '#core/names/outcomes'
import type { Duel } from '#team/state/careers/duel'
import { CAREER_ACT } from '#team/state/challenge/variants'
import { career_result, rival_match, rival_search } from '#team/state/outcomes'
import { use_up } from '../battle_items'
import type { Frame } from '../ChatMember'
import { act_run, type Held, per_run, takes_results } from '../calendar'
import type { Handlers, Visit } from '../define'
import { head_of, portrait, power, strength } from '../faces'
import { give } from '../give'
import { json_entries } from '../json_entries'
import { is_resident, player_of, residents } from '../others'
import { challenger, with_seal } from '../room_members'
import { next_room_id } from '../rooms'
import { type Player, shared } from '../World'
import { send_mail } from './mail'
import { begin_room_fight } from './room_fights'

const CHALLENGES = 30
/** So many duels can be watched, hers and all others'. */
const KEPT = 20
const KEPT_OF_ALL = 60
const LOST_SCORE = 20
/** For a victory over somebody as strong as she is; at least and at most. */
const EVEN_SCORE = 100
const SCORES = [50, 200] as const
const PRIZES = { won: '1#0#10000|4#1181#1|4#1183#1', lost: '1#0#10000' }
/** What each thing that she has brought adds. */
const STAKES: Readonly<Record<number, string>> = { 89100: '4#1181#2', 89101: '4#1182#1|4#1183#1' }
/** Members who look for somebody in the same seconds meet; otherwise a resident comes with the second question. */
const SEARCH = 45
const PATIENT = 2
/** Seconds after which who has not reported a duel has left it. */
const LONGEST = 60

interface Match {
  id: number
  time: number
  opponent: number
  /** The answer that both sides get. */
  found: object
}

const kept = per_run('career_arena', () => ({ won: 0, lost: 0, best: 0, match: undefined as Match | undefined }))

interface Search {
  user_id: number
  since: number
  /** How often she has asked. */
  asked: number
  /** What the other will see of her. */
  record: Frame
}

/** A duel with what was fought, and what each side got for it as soon as she has reported it. */
interface Fought extends Duel {
  detail: string
  scores: Record<number, number>
}

const book = shared('career_duels', () => ({
  searches: [] as Search[],
  /** The latest first. */
  duels: [] as Fought[],
}))

const left = (run: Held): number => CHALLENGES - kept(run).won - kept(run).lost

const is_hers = ({ user_id1, user_id2 }: Duel, { user_id }: Player): boolean => [user_id1, user_id2].includes(user_id)

/** What a list says of a duel. Its score is that player's. */
const listed = ({ detail, scores, ...duel }: Fought, user_id: number): Duel => ({
  ...duel,
  total_score: scores[user_id] ?? duel.total_score,
})

export function arena_of(visit: Visit, run: Held) {
  const missed = missed_duel(visit, run)
  const { won, lost, best } = kept(run)
  const all = book(visit.world).duels.filter(({ update_time }) => update_time >= run.start)
  const own = all.filter((duel) => is_hers(duel, visit.player)).slice(0, KEPT)
  return {
    left: left(run),
    won,
    lost,
    best,
    duels: own.map((duel) => listed(duel, visit.player.user_id)),
    all: all.map((duel) => listed(duel, duel.win_user_id)),
    missed,
  }
}

/** Who fights in a duel for a player: of her power and her career her page says nothing. */
const duellist = (player: Player, run: Held): Frame =>
  challenger(player, { id: 0, act_id: CAREER_ACT, run: run.id, stage: 0 })

/** Brings two together. */
function match(visit: Visit, run: Held, search: Search, other: Player, record: Frame): void {
  const { world, player, now: time } = visit
  const id = next_room_id(world)
  const found = {
    state: rival_match.found,
    roomInfo: { id, user_id1: player.user_id, user_id2: other.user_id },
    fight_info_arr: {
      [player.user_id]: JSON.stringify(search.record),
      [other.user_id]: JSON.stringify(record),
    },
  }
  kept(run).match = { id, time, opponent: other.user_id, found }
  const own = book(world)
  own.searches = own.searches.filter(({ user_id }) => user_id !== player.user_id && user_id !== other.user_id)
  const their_run = is_resident(other) ? undefined : act_run({ ...visit, player: other }, CAREER_ACT)
  if (their_run) kept(their_run).match = { id, time, opponent: player.user_id, found }
  begin_room_fight(world, id, { 1: player.user_id, '-1': other.user_id })
}

function score_of({ player, world }: Visit, { opponent }: Match, won: boolean): number {
  const other = player_of(world, opponent)
  if (!won || !other) return LOST_SCORE
  const [least, most] = SCORES
  return Math.min(most, Math.max(least, Math.round((EVEN_SCORE * power(other)) / Math.max(1, power(player)))))
}

/** Counts a duel of hers. */
function settle(visit: Visit, run: Held, won: boolean): { score: number; prize: string } {
  const own = kept(run)
  const score = own.match ? score_of(visit, own.match, won) : 0
  const end = won ? 'won' : 'lost'
  own.match = undefined
  own[end]++
  own.best = Math.max(own.best, score)
  return { score, prize: PRIZES[end] }
}

/** How her last duel went, if her opponent has fought it to the end. */
function fought(visit: Visit, run: Held) {
  const open = kept(run).match
  return open && book(visit.world).duels.find(({ id }) => id === open.id)
}

/**
 * Her opponent has fought it to the end without her: she hears how it went, and has her prize by mail. She may still be about to
 * report it herself, unless so many seconds have passed.
 */
function missed_duel(visit: Visit, run: Held, patience = LONGEST): string {
  const duel = fought(visit, run)
  if (!duel || duel.update_time > visit.now - patience) return ''
  const { prize } = settle(visit, run, duel.win_user_id === visit.player.user_id)
  send_mail(visit.player, { title: run.name, text: '您离开时，这一场已经分出胜负。您的那份在此。', award: prize })
  return duel.detail
}

function career_in(player: Player, run: Held): Duel['career'][string] {
  const { id, level } = Object(duellist(player, run).career_info)
  return { career_id: Number(id), level: Number(level) }
}

function log(visit: Visit, run: Held, { id, opponent }: Match, won: boolean, score: number, detail: string): void {
  const { world, player, now: update_time } = visit
  const own = book(world)
  const other = player_of(world, opponent)
  const known = own.duels.find((duel) => duel.id === id)
  if (known) {
    known.detail ||= detail
    known.scores[player.user_id] = score
  }
  if (!other || known) return
  const own_head = head_of(portrait(player))
  const other_head = head_of(portrait(other))
  own.duels.unshift({
    id,
    update_time,
    total_score: score,
    win_user_id: won ? player.user_id : opponent,
    user_id1: player.user_id,
    user_id2: opponent,
    name1: player.name,
    name2: other.name,
    avatar1: own_head.avatar,
    avatar2: other_head.avatar,
    frame_id1: own_head.frame_id,
    frame_id2: other_head.frame_id,
    zhanli1: power(player),
    zhanli2: power(other),
    career: { [player.user_id]: career_in(player, run), [opponent]: career_in(other, run) },
    detail,
    scores: { [player.user_id]: score },
  })
  own.duels.length = Math.min(own.duels.length, KEPT_OF_ALL)
}

/** Who looks for another opponent fights no more: what nobody has won yet she has lost. */
function leave_duel(visit: Visit, run: Held): void {
  const open = kept(run).match
  if (open) log(visit, run, open, false, LOST_SCORE, '')
  missed_duel(visit, run, 0)
}

export const handlers: Handlers = {
  CS_CMJJ_PP({ fight_info }, visit) {
    const run = act_run(visit, CAREER_ACT)
    if (!run?.running) return { state: rival_search.closed }
    leave_duel(visit, run)
    if (left(run) < 1) return { state: rival_search.spent }
    const { user_id } = visit.player
    const own = book(visit.world)
    const record = with_seal(duellist(visit.player, run), Object.fromEntries(json_entries(String(fight_info))))
    const search = { user_id, since: visit.now, asked: 0, record }
    own.searches = [...own.searches.filter((other) => other.user_id !== user_id), search]
    kept(run).match = undefined
    return { state: rival_search.begun, timeSlice: visit.now }
  },

  /** 4: somebody has come. */
  CS_CMJJ_PP_SUC(_, visit) {
    const run = act_run(visit, CAREER_ACT)
    if (!run?.running) return { state: rival_match.closed }
    const { world, player, now } = visit
    const { searches } = book(world)
    const search = searches.find(({ user_id }) => user_id === player.user_id)
    if (!search) return kept(run).match?.found ?? { state: rival_match.closed }
    search.asked++
    const rival = searches.find(({ user_id, since }) => user_id !== player.user_id && since > now - SEARCH)
    const member = rival && player_of(world, rival.user_id)
    if (rival && member) match(visit, run, search, member, rival.record)
    else if (search.asked >= PATIENT) {
      const own = power(player)
      const distance = (resident: Player): number => Math.abs(strength({ player: resident, now }, 1) - own)
      const [other] = residents(world).toSorted((a, b) => distance(a) - distance(b))
      if (other) match(visit, run, search, other, duellist(other, run))
    }
    return kept(run).match?.found ?? { state: rival_match.searching }
  },

  CS_CMJJ_FIGHT_AWARD({ sl, detail }, visit) {
    const run = act_run(visit, CAREER_ACT)
    const open = run && kept(run).match
    if (!takes_results(visit, run)) return { state: career_result.over }
    if (!open) return { state: career_result.spent }
    // Who had no line has fought on alone: it went as her opponent has reported.
    const duel = fought(visit, run)
    const won = duel ? duel.win_user_id === visit.player.user_id : sl === 'succ'
    const { score, prize } = settle(visit, run, won)
    log(visit, run, open, won, score, String(detail))
    const drops = use_up(visit, run, 'duel').flatMap((id) => STAKES[id] ?? [])
    return {
      state: career_result.done,
      is_succ: Number(won),
      score,
      awards: give(visit, prize, 'add'),
      drop_awards: drops.length ? give(visit, drops.join('|'), 'add') : [],
    }
  },

  CS_CMJJ_LOG_DETAIL({ room_id }, { world }) {
    const duel = book(world).duels.find(({ id }) => id === Number(room_id))
    return duel ? { state: plain_outcome.done, detail: duel.detail } : { state: plain_outcome.refused }
  },
}
