/*
 * Holds a timed race in defeating the bosses of one side story, with rankings for players and for
 * guilds, likes and prizes by mail. Points are not stored: they are reckoned from the deeds
 * counted within a phase, and guild points are summed from the players' ranking. Every list, like
 * and prize belongs to a run and mostly to a step, where 0 stands for a race without phases. The
 * functions that look up places are shared by the hall, the rank lists and the mailing, so all
 * three go by the same order.
 */
import {
  has_phases,
  PHASE,
  phases_of,
  RACE,
  race_kind,
  race_like,
  race_main,
  race_phase,
  race_rank,
  SETTLING,
  tiers_of,
} from '#activity/state/ranking/rules'
import { acty_type } from '#core/names/activity'
import type { SeasonGuild, SeasonPlace } from '#core/names/messages/arena'
import type { RaceGuild, RaceGuildPlace, RacePlace, RacePlayer } from '#core/names/messages/timed'
import { SEASON_LIKES } from '#core/tools/likes'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { head_of } from '../faces'
import { find_guild, guild_of } from '../guilds'
import { like, likes_given, likes_of } from '../likes'
import { player_of } from '../others'
import { mail_prize } from '../prizes'
import { ranking } from '../ranks'
import { season_board, server_name, zone_names } from '../rivals'

/** The side story through which it runs. */
const STORY = 2

/**
 * Common to both runs, which add their own id, name and length. mail_places is handed over as the
 * settling step, besides being called from CS_XSCB_MAIN.
 */
const EDITION = {
  act_id: RACE,
  banner: 6,
  kind: acty_type.xstz,
  showExtra: String(STORY),
  results: 3,
  level: 30,
  settle: mail_places,
  settles_after: SETTLING,
}

/** In three phases, or in one go. */
export const runs: Run[] = [
  { ...EDITION, id: 2001, name: '外传竞速', text: '谎话排着队，看谁听穿得快', days: 21, lastDay: '21' },
  { ...EDITION, id: 2002, name: '外传冲刺', text: '七天一口气，跑到底再喘', days: 7, lastDay: '1' },
]

/** Points for each boss, and those of the best resident in a phase. */
const PER_BOSS = 100
/**
 * At 100 points for each boss this equals 90 bosses.
 */
const BEST = 9000
/**
 * Limits the lists that are shown, for players and guilds alike; the guild sums are not cut by it.
 */
const PLACES = 50

const kept = per_run('story race', () => ({ been: false, mailed: 0 }))
/**
 * The first of the runs that is found counts, so the order of `runs` decides if both should be
 * there.
 */
const run_now = (visit: Visit): Held | undefined => runs.flatMap(({ id = 0 }) => run_of(visit, id) ?? [])[0]
const phase_of = ({ start, end, lastDay = '' }: Held, now: number): number =>
  race_phase({ startTime: start, endTime: end, lastDay }, now)

/**
 * The start is part of the key, so a later edition of the same race begins with a ranking of its
 * own.
 */
const key_of = ({ start }: Held, step: number): string => `story race ${start} ${step}`
const likes_key = ({ start }: Held, kind: race_kind): string => `story race likes ${start} ${kind}`

/** A race without phases has only 0. */
const time_of = ({ start, end }: Held, step: number) =>
  step ? { start: start + (step - 1) * PHASE, end: start + step * PHASE } : { start, end: end + 1 }

/** The bosses that she has defeated in that phase. */
function points({ player }: Visit, run: Held, step: number): number {
  const { start, end } = time_of(run, step)
  // Deeds since the start less deeds since the end leaves those within the phase: 12 less 5 gives
  // 7 bosses, or 700 points. For step 2 the span runs from one PHASE after the start to two; for
  // step 0 it is the whole run, with the end itself included.
  const bosses = deeds(player, `story_${STORY}`, start) - deeds(player, `story_${STORY}`, end)
  return bosses * PER_BOSS
}

const players = (visit: Visit, run: Held, step: number) =>
  season_board(visit, {
    key: key_of(run, step),
    likes: likes_key(run, race_kind.player),
    points: points(visit, run, step),
    best: BEST,
    places: PLACES,
    during: time_of(run, step),
  })

/** A guild has the points of all its members. */
function guilds(visit: Visit, run: Held, step: number): SeasonGuild[] {
  // No limit on places here: a member ranked below the shown 50 still has to count for the guild.
  const everybody = { places: Infinity, across: true, best: BEST, during: time_of(run, step) }
  const sums = new Map<number, number>()
  // Those without a guild are passed over; the others add to their guild's sum.
  for (const { union_id, point } of ranking(visit, key_of(run, step), points(visit, run, step), everybody).rows)
    if (union_id) sums.set(union_id, (sums.get(union_id) ?? 0) + point)
  const own = guild_of(visit)
  // The most points come first, and on a tie the lower guild id, so equal guilds keep the same
  // order at each request.
  return [...sums]
    .sort(([one, its], [other, others]) => others - its || one - other)
    .flatMap(([gh_id, point], place) => {
      const guild = find_guild(visit.world, gh_id)
      // A guild that can't be found is left out, but the places after it don't move up, since they
      // were numbered by the sorted list.
      if (!guild) return []
      const { name: gh_name, badge: gh_logo, frame: frame_id } = guild
      const gh_sid_name = server_name(guild.sid)
      const like_num = likes_of(visit.world, likes_key(run, race_kind.guild), gh_id)
      const is_own = Number(guild === own)
      return { gh_id, gh_name, gh_logo, frame_id, gh_sid_name, rank: place + 1, point, like_num, is_own }
    })
}

/** In the hall: who she is, without her place. */
function in_hall(entry: SeasonPlace): RacePlayer {
  const { user_id, name, gh_name, vip, noble_id, grade_id, level, like_num } = entry
  const looks = { ...head_of(entry), vip, noble_id, grade_id, level }
  return { id: user_id, user_id, name, gh_name, ...looks, like_num: Number(like_num) }
}

function place_of(entry: Omit<SeasonPlace, 'gh_name'>): RacePlace {
  const { rank, point, name, vip, noble_id, grade_id, level, sid } = entry
  const looks = { ...head_of(entry), vip, noble_id, grade_id, level }
  return { rank, num: point, name, ...looks, sid_name: server_name(sid) }
}

/**
 * The hall shows no place or points, so these are dropped while the gh_ names become plain ones.
 */
const guild_in_hall = ({ gh_id: id, gh_name: name, gh_logo: logo, frame_id, like_num }: SeasonGuild): RaceGuild => ({
  id,
  name,
  logo,
  frame_id,
  like_num: Number(like_num),
})

const guild_place = ({
  rank,
  point,
  gh_name: name,
  gh_logo: logo,
  frame_id,
  gh_sid_name: sid_name,
}: SeasonGuild): RaceGuildPlace => ({
  rank,
  num: point,
  name,
  logo,
  frame_id,
  sid_name,
})

/** What her places have brought comes by mail, five hours after each phase. */
function mail_places(visit: Visit, run: Held): void {
  const own = kept(run)
  const phases = Array.from({ length: phases_of(run.id, race_kind.player) }, (_, place) => place + 1)
  // A phased race goes through steps 1 to the last, another through step 0 alone. `mailed` counts
  // the steps already dealt with: at 1 of 3, the loop goes on with step 2. This keeps a repeated
  // call from mailing a step twice.
  for (const step of (has_phases(run) ? phases : [0]).slice(own.mailed)) {
    // Later steps end later still, so the first one that isn't due ends the whole round.
    if (visit.now < time_of(run, step).end + SETTLING) return
    own.mailed++
    const event = step ? `${run.name}第${step}期` : run.name
    mail_prize(visit.player, event, players(visit, run, step).own.rank, tiers_of(run.id, race_kind.player, step))
    const guild = guilds(visit, run, step).find(({ is_own }) => is_own)
    // A rank of 0 stands for having no guild on the list.
    mail_prize(visit.player, `${event}家族排行`, guild?.rank ?? 0, tiers_of(run.id, race_kind.guild, step))
  }
}

export const handlers: Handlers = {
  /** Before its start its lists are empty. */
  CS_XSCB_MAIN(_, visit) {
    const run = run_now(visit)
    if (!run) return { state: race_main.closed }
    const step = phase_of(run, visit.now)
    const begun = visit.now >= run.start
    const own = kept(run)
    // True just once for each run, at the first look after the start. A visit before the start
    // doesn't use it up.
    const is_first = Number(!own.been && begun)
    if (begun) own.been = true
    // Opening the hall also sends prizes that are due, so those of an early phase needn't wait for
    // the end of the run.
    mail_places(visit, run)
    return {
      state: race_main.done,
      userRankList: begun ? players(visit, run, step).list.map(in_hall) : [],
      ghRankList: begun ? guilds(visit, run, step).slice(0, PLACES).map(guild_in_hall) : [],
      likeNum: {
        [race_kind.player]: likes_given(visit, likes_key(run, race_kind.player)),
        [race_kind.guild]: likes_given(visit, likes_key(run, race_kind.guild)),
      },
      allSidData: zone_names(visit.world).map(({ sid_name: name }) => ({ name })),
      is_first,
    }
  },

  CS_XSCB_RANK({ step }, visit) {
    const run = run_now(visit)
    const phase = Number(step)
    if (!run) return { state: race_rank.closed }
    // The lowest step that may be asked for: 1 with phases, 0 without.
    const first = Number(has_phases(run))
    // A phase still to come is answered as empty, and so is a step that is missing or not a whole
    // number.
    if (visit.now < run.start || !Number.isInteger(phase) || phase < first || phase > phase_of(run, visit.now))
      return { state: race_rank.empty, step: phase }
    const { list, own } = players(visit, run, phase)
    // Kept whole here and cut only for the shown list, so that her own guild is found even below
    // place 50.
    const all = guilds(visit, run, phase)
    const hers = all.find(({ is_own }) => is_own)
    return {
      state: race_rank.done,
      step: phase,
      myRankData: place_of(own),
      myGhRankData: hers ? guild_place(hers) : {},
      personalListMsg: list.map(place_of),
      familyListMsg: all.slice(0, PLACES).map(guild_place),
    }
  },

  CS_XSCB_DZAN({ id, type }, visit) {
    const run = run_now(visit)
    if (!run) return { state: race_like.closed }
    // A run can still be found after its end, while prizes are settling; likes are over by then.
    if (!run.running) return { state: race_like.over }
    // Any type other than guild is taken as a like for a player, and the answer names the kind
    // that was used.
    const kind = Number(type) === race_kind.guild ? race_kind.guild : race_kind.player
    const target = kind === race_kind.guild ? find_guild(visit.world, id) : player_of(visit.world, Number(id))
    if (!target) return { state: race_like.nobody }
    const given = like(visit, likes_key(run, kind), id, SEASON_LIKES)
    // An empty answer from like means that no like is left to give.
    return given ? { state: race_like.done, type: kind, id: Number(id), ...given } : { state: race_like.used_up }
  },
}
