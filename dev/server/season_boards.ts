/** The rankings of the arenas' seasons over all servers, the likes given there, and the prizes of their places. */
import type {
  LikeInSeason,
  SeasonGuild,
  SeasonLists,
  SeasonPlace,
  SentLists,
  SentPlace,
} from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import { SEASON_LIKES } from '#core/tools/likes'
import { arena_act } from '#pvp/state/arena_acts'
import { lists_of, type SeasonList } from '#pvp/state/season_lists'
import { BOSS_CONTEST } from '#stage/state/bosses/contest_rules'
import { act_run, DAY, type Held, per_run } from './calendar'
import type { Visit } from './define'
import { strength } from './faces'
import { find_guild, guild_of } from './guilds'
import { like, likes_given, likes_of } from './likes'
import { player_of } from './others'
import { mail_prize } from './prizes'
import { guild_sums, ranking } from './ranks'
import { figure, season_board, server_name, war_zone } from './rivals'
import { rows } from './rows'
import { type Ladder, leaders, place_of } from './standings'

type Scores = Record<Exclude<SeasonList, 'gh_rank'>, number>

/** Her points, her greatest damage and so on, as the rankings of a season go by them. Its arena raises them. */
export const season_scores = per_run(
  'season_scores',
  (): Scores => ({ user_rank: 0, damage_rank: 0, pve_rank: 0, kfjjc_jhrank: 0 }),
)

/** What the best of the residents may have. */
const USUAL: Scores = { user_rank: 5200, damage_rank: 48_000_000, pve_rank: 96_000_000, kfjjc_jhrank: 2600 }
const BEST: Readonly<Record<number, Scores>> = {
  [arena_act.palaces]: { ...USUAL, user_rank: 90_000, kfjjc_jhrank: 9000 },
  [arena_act.duels]: { ...USUAL, pve_rank: 2400 },
  // The points of its contest.
  [arena_act.patrols]: { ...USUAL, pve_rank: 2400 },
  // The greatest damage.
  [BOSS_CONTEST]: { ...USUAL, user_rank: 6_000_000 },
}
const best_of = ({ act_id }: Held): Scores => BEST[act_id] ?? USUAL
const PLACES = 50

/** Seasons whose first list goes by a ladder, not by points. */
export const season_ladders = new Map<number, (run: Held) => Ladder>()

function ladder_board(visit: Visit, ladder: Ladder) {
  const { world, player, now } = visit
  const list = leaders(visit, ladder, PLACES).flatMap(({ user_id, rank, type, declare }): SeasonPlace | [] => {
    const other = player_of(world, user_id)
    if (!other) return []
    const seen = figure(other)
    return {
      ...seen,
      gonghui_name: seen.gh_name,
      sid_name: server_name(other.sid),
      rank,
      type,
      declare,
      point: strength({ player: other, now }, ladder.defence),
      like_num: likes_of(world, ladder.key, user_id),
      is_own: Number(user_id === player.user_id),
    }
  })
  return { list, own: { rank: place_of(visit, ladder), point: strength(visit, ladder.defence) } }
}

const key_of = ({ act_id, start }: Held, list: SeasonList): string => `season ${act_id} ${start} ${list}`

const ladder_of = (run: Held): Ladder | undefined => season_ladders.get(run.act_id)?.(run)

/** Names the likes of a list: those of a ladder are the same wherever it is shown. */
const likes_key = (run: Held, list: SeasonList): string =>
  (list === 'user_rank' ? ladder_of(run)?.key : undefined) ?? key_of(run, list)

function player_board(
  visit: Visit,
  run: Held,
  list: keyof Scores,
): { list: SeasonPlace[]; own: { rank: number; point: number } } {
  const ladder = list === 'user_rank' ? ladder_of(run) : undefined
  if (ladder) return ladder_board(visit, ladder)
  return season_board(visit, { key: key_of(run, list), points: season_scores(run)[list], best: best_of(run)[list] })
}

/** A guild has the points of all its members. */
function guild_board(visit: Visit, run: Held): SeasonGuild[] {
  const { world } = visit
  const own = guild_of(visit)
  const likes = key_of(run, 'gh_rank')
  const everybody = { places: Infinity, across: true, best: best_of(run).user_rank }
  const players = ranking(visit, key_of(run, 'user_rank'), season_scores(run).user_rank, everybody)
  return [...guild_sums(players.rows)]
    .sort(([one, its], [other, others]) => others - its || one - other)
    .slice(0, PLACES)
    .flatMap(([gh_id, point], place) => {
      const guild = find_guild(world, gh_id)
      if (!guild) return []
      const { name: gh_name, badge: gh_logo, frame: frame_id, sid } = guild
      const gh_sid_name = server_name(sid)
      const is_own = Number(guild === own)
      const like_num = likes_of(world, likes, gh_id)
      return { gh_id, gh_name, gh_logo, frame_id, gh_sid_name, rank: place + 1, point, like_num, is_own }
    })
}

/** Her guild's; nothing for who has none, or one that is not listed. */
export const guild_place = (visit: Visit, run: Held): number | undefined =>
  guild_board(visit, run).find(({ is_own }) => is_own)?.rank

/** The lists of a season that runs or whose results are shown. */
export function season_lists(visit: Visit, act: Num): SeasonLists {
  const run = act_run(visit, act)
  if (!run || visit.now < run.start) return {}
  const lists = lists_of(run.act_id)
  const players = lists.filter((list) => list !== 'gh_rank')
  const gh_rank = guild_board(visit, run)
  const guild = guild_of(visit)
  const gh_num = gh_rank.find(({ is_own }) => is_own)?.point ?? 0
  const { damage_rank: max_damage, pve_rank: pve_num, kfjjc_jhrank: num } = season_scores(run)
  const first = player_board(visit, run, 'user_rank')
  const { rank, point: my_num } = first.own
  const board_of = (list: keyof Scores) => (list === 'user_rank' ? first : player_board(visit, run, list))
  return {
    ...Object.fromEntries(players.map((list) => [list, board_of(list).list])),
    gh_rank,
    own: {
      rank,
      my_num,
      max_damage,
      pve_num,
      num,
      ...(guild && { gh_name: guild.name, logo: guild.badge, frame_id: guild.frame, gh_num }),
    },
    likeNum: Object.fromEntries(lists.map((list, place) => [place + 1, likes_given(visit, likes_key(run, list))])),
  }
}

export const with_total = <Place extends { point: number }>({ point, ...place }: Place) => ({
  ...place,
  total_num: point,
})

/** The duel season has its own name for likes. */
export const in_duels = ({ like_num, ...place }: SentPlace): SentPlace => ({ ...place, likeTotal: Number(like_num) })

/** The same as the arenas tell them. */
export function arena_lists(visit: Visit, act: Num): SentLists {
  const { user_rank, gh_rank, damage_rank, pve_rank, kfjjc_jhrank, ...others } = season_lists(visit, act)
  return {
    ...others,
    ...(user_rank && { user_rank: user_rank.map(with_total) }),
    ...(gh_rank && { gh_rank: gh_rank.map(with_total) }),
    ...(damage_rank && { damage_rank: damage_rank.map(with_total) }),
    ...(pve_rank && { pve_rank: pve_rank.map(with_total) }),
    ...(kfjjc_jhrank && { kfjjc_jhrank: kfjjc_jhrank.map(with_total) }),
  }
}

/** While the season runs, its players and guilds get some hearts a day in each list; or why not. */
export function heart_in_season(visit: Visit, act: Num, type: Num, target: Num) {
  const run = act_run(visit, act)
  if (!run) return 'closed'
  if (!run.running) return 'over'
  const list = lists_of(run.act_id)[Number(type) - 1]
  const known = list === 'gh_rank' ? find_guild(visit.world, target) : player_of(visit.world, target)
  if (!list || !known) return 'nobody'
  return like(visit, likes_key(run, list), target, SEASON_LIKES) ?? 'used_up'
}

/** The states that every answer to a like has, whatever their numbers. */
type LikeStates<State> = Readonly<Record<'closed' | 'over' | 'nobody' | 'used_up' | 'done', State>>

/** The same as an answer with these states. */
export function like_in_season<State extends number>(
  visit: Visit,
  { act_id, type, target_id }: Omit<LikeInSeason, 'id'>,
  states: LikeStates<State>,
) {
  const given = heart_in_season(visit, act_id, type, target_id)
  if (typeof given === 'string') return { state: states[given] }
  return { state: states.done, type: Number(type), target_id: Number(target_id), ...given }
}

/** A season and the days on which its results are shown. */
const ROUND = 9 * DAY

/** Names the ranking of the season before that one, and its likes. */
export const last_season_key = (run: Held): string => key_of({ ...run, start: run.start - ROUND }, 'user_rank')

/** Who led it. */
export const last_leaders = (visit: Visit, run: Held, places: number): SeasonPlace[] =>
  season_board(visit, { key: last_season_key(run), points: 0, best: best_of(run).user_rank, places }).list

/** The servers that meet in a season; those of the best two of the last one are marked. */
export function season_zone(visit: Visit, run: Held) {
  const [first, second] = ranking(visit, last_season_key(run), 0, {
    places: 2,
    across: true,
    best: best_of(run).user_rank,
  }).rows
  return war_zone(visit.world).map(({ sid }) => ({
    sid,
    has_first: Number(sid === first?.sid),
    has_second: Number(sid === second?.sid && sid !== first?.sid),
  }))
}

/** The hall of the season before this one, or before the next one while none is listed. */
export const season_hall =
  (act: number, places: number, list: keyof Scores = 'user_rank') =>
  (visit: Visit) => {
    const run = act_run(visit, act)
    const key = `season ${act} ${run ? run.start - ROUND : 'last'} ${list}`
    const { [list]: best } = BEST[act] ?? USUAL
    return { key, leaders: () => season_board(visit, { key, points: 0, best, places }).list }
  }

/** What her place brings comes by mail after the end. */
export function mail_season_prize(visit: Visit, run: Held): void {
  const tiers = rows('ACTY146_RANK').filter(({ act_id }) => act_id === run.act_id)
  mail_prize(visit.player, run.name, player_board(visit, run, 'user_rank').own.rank, tiers)
}
