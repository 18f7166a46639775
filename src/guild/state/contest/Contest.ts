/*
 * Holds the halls of fame by event and her likes in them, and derives the contest's tasks from the
 * guild's war record. Tasks are not stored: each read of `contest_tasks` computes them again, so
 * the dots are right only if `check_unionjj_lqred` runs after the record has changed. A hall's
 * reply replaces its list and likes together, and profiles fetched afterwards fill in single
 * entries.
 */
import { is_loaded } from '#activity/state/loaded'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { SeasonPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { apply_like, may_like } from '#core/tools/likes'
import { server_name } from '#core/tools/servers'
import type { Profile } from '#hero/state/Halls'
import { lists_of } from '#pvp/state/season_lists'
import { season } from '#pvp/state/seasons'
import { TOWER_SEASON } from '#stage/state/season_rules'
import { guild_war, HALL, war_like } from '../seasons/wars'
import {
  BEST_OF_SERVER,
  type ContestTask,
  contest_claim,
  contest_look,
  contest_score,
  contest_scores,
  contest_tasks,
  hall_look,
} from './rules'

/** Lit while a task of that kind can be claimed. */
const contest_dot = (type: contest_score): string => `jiazu_jzjj_award_${type}`

const KINDS = [contest_score.points, contest_score.seals, contest_score.guild_points, contest_score.guild_seals]

/** The tasks of the contest between guilds. */
export class Contest {
  /** By event: who was best in the last one; and the best of her server. */
  mingrent = keyed<readonly (SeasonPlace & Profile)[]>()
  /** And her likes of today. */
  mrt_like_num = keyed<{ num: number }>()

  /** What its hall of fame shows. */
  fame_of(act_id: number) {
    return {
      entries: this.mingrent[act_id] ?? [],
      may: may_like(this.mrt_like_num[act_id]),
      // `type: HALL` comes back with the request in `pvp_zan_cb`, which decides by it whether the
      // like belongs to a hall or to a season's ranking.
      like: ({ user_id = 0 }: { user_id?: Id | undefined }) => ({
        t: OZ_NETS.CS_UNIONPVP_ZAN,
        act_id,
        type: HALL,
        target_id: user_id,
        id: user_id,
      }),
      // Fetches the profile of the entry turned to, since the hall's reply looks up its first
      // entry only.
      turned: (entry: { user_id?: Id | undefined }) => this.#look_up(act_id, entry),
    }
  }

  get contest_tasks(): (ContestTask & Standing)[] {
    const record = retrv('UnionProxy').guild_war(guild_war.jzjj)
    const heroes = retrv('HeroProxy')
    // Undefined means she has not got the hero, which fails a task that names him. 0 stars means
    // she has him, which is enough unless the row's `hero_type` asks for more than 0.
    const stars_of = (mid: number) => (heroes.get_hero_by_mid(mid) ? heroes.get_hero_csstar(mid) : undefined)
    return contest_tasks(contest_scores(record), stars_of).map((task) => ({
      ...task,
      done: record.claimed.includes(task.id),
    }))
  }

  check_unionjj_lqred(): void {
    // The tasks are built from the rows of this table, so until it is loaded the dots stay as they
    // are.
    if (!is_loaded('JZJJTASK')) return
    const tasks = this.contest_tasks
    // Each kind has its own dot: with one task ready among the seals, `jiazu_jzjj_award_2` is lit
    // whatever the other kinds hold.
    for (const kind of KINDS) light(contest_dot(kind), any_ready(tasks.filter(({ type }) => type === kind)))
  }

  /** Who stood in a hall that is closed now does not stay there. */
  union_jj_mrt = answer<'SC_UNIONJJ_MRT'>({
    [hall_look.told]: ({ data = [], like_num = { num: 0 }, server }, { request }) => {
      // A request without an act id was for the server's best and is kept under 0.
      const act = Number(request.act_id ?? BEST_OF_SERVER)
      this.mingrent[act] = data
      this.mrt_like_num[act] = like_num
      if (server && act === TOWER_SEASON) retrv('PickStarProxy').jj_war_list = server.map(server_name)
      // In an empty hall `data[0]` is undefined; the parameter's default then gives user id 0, and
      // nothing is looked up.
      this.#look_up(act, data[0])
    },
    other: (_, { request }) => {
      const act = Number(request.act_id ?? BEST_OF_SERVER)
      delete this.mingrent[act]
      delete this.mrt_like_num[act]
    },
  })

  union_jj_xq = answer<'SC_UNIONJJ_XQ'>({
    [contest_look.closed]: 'znq00022',
    [contest_look.over]: 'hd147',
    [contest_look.no_member]: 'xinwu077',
    [contest_look.told]: ({ data }) => fronts.fresh_view(data, 'UnionJingJiXqAlert'),
  })

  /** The list need not tell how somebody looks: her profile does. */
  #look_up(act: number, { user_id = 0 }: { user_id?: Id | undefined } = {}): void {
    if (!user_id) return
    retrv('GameProxy').look_up(Number(user_id), (info) => {
      // Reads the list again when the profile arrives, as it may have been replaced meanwhile. An
      // entry no longer in it is not brought back, and the profile's fields win over those of the
      // list.
      this.mingrent[act] = (this.mingrent[act] ?? []).map((place) =>
        place.user_id === Number(user_id) ? { ...place, ...(info as Partial<SeasonPlace>) } : place,
      )
    })
  }

  /** A like in the rankings of a battle between guilds, or in any hall of fame. */
  pvp_zan_cb = answer<'SC_UNIONPVP_ZAN'>({
    [war_like.closed]: 'kfjjc427',
    [war_like.soon]: 'uniontrail127',
    [war_like.over]: 'uniontrail128',
    [war_like.nobody]: 'err01',
    [war_like.used_up]: 'xscb14',
    [war_like.done]: [
      'xscb18',
      ({ like_num, num = 1 }, { request }) => {
        const { target_id = 0 } = request
        const act = Number(request.act_id)
        const type = Number(request.type)
        // Types count from 1 and the lists from 0, so type 1 takes the first list. A type beyond
        // them finds none, and unless it is HALL the like is then dropped.
        const list = lists_of(act)[type - 1]
        if (type === HALL) {
          // The reply's count replaces the old one and is not added to it; if left out it is taken
          // as 1.
          this.mrt_like_num[act] = { num }
          this.mingrent[act] = apply_like(this.mingrent[act] ?? [], 'user_id', { target_id, like_num })
        } else if (list) season(act).liked(list, type, { num, target_id, like_num })
      },
    ],
    [war_like.not_listed]: 'uniontrail112',
    [war_like.joined_today]: 'uniontrail159',
  })

  union_jj_lqaward = answer<'SC_UNIONJJ_LQAWARD'>({
    [contest_claim.closed]: 'znq00022',
    [contest_claim.over]: 'hd147',
    [contest_claim.bad]: 'error',
    [contest_claim.twice]: 'p0045',
    [contest_claim.early]: 'acty14627',
    [contest_claim.done]: ({ lq }) => {
      if (!lq) return
      // Must come before the check, which reads the claimed ids from this record to tell which
      // tasks are done.
      retrv('UnionProxy').claimed_in(guild_war.jzjj, lq)
      this.check_unionjj_lqred()
    },
  })
}
