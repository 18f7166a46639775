/** The tasks of the contest between guilds, and what its members have done. */
import { contest_claim, contest_look, contest_tasks } from '#guild/state/contest/rules'
import { GUILD_WARS, guild_war } from '#guild/state/seasons/wars'
import { act_run } from '../calendar'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import { portrait } from '../faces'
import { given_by, kept, scores_of } from '../guild_wars'
import { guild_of, members, office_of } from '../guilds'
import { halls, look_into_hall } from '../halls'
import { is_resident } from '../others'
import { share } from '../ranks'
import { stars_of } from '../rivals'
import { last_leaders, last_season_key, season_scores } from '../season_boards'
import type { Player } from '../World'
import { hero_of } from './heroes'

/** So many of the last contest are in its hall of fame. */
const LEADERS = 10

/** Points of a resident who does everything, each day. */
const POINTS = 480

/**
 * Both handlers start here. It gives the row, her run and her guild together, or undefined as soon
 * as one of them is missing, so a caller has a single check to make.
 */
function contest(visit: Visit) {
  const war = GUILD_WARS.get(guild_war.jzjj)
  const run = act_run(visit, guild_war.jzjj)
  const guild = guild_of(visit)
  return war && run && guild ? { war, run, guild } : undefined
}

// Registered when the module loads, so `look_into_hall` can serve this contest. Without a run
// there is no hall; `leaders` is a function, so its list is built only when called.
halls.set(guild_war.jzjj, (visit) => {
  const run = act_run(visit, guild_war.jzjj)
  return run && { key: last_season_key(run), leaders: () => last_leaders(visit, run, LEADERS) }
})

export const handlers: Handlers = {
  /** Also after its end, while the results are shown. */
  CS_UNIONJJ_LQAWARD(ask, visit) {
    const now = contest(visit)
    if (!now) return { state: contest_claim.closed }
    const { run } = now
    // A hero she lacks gives undefined instead of a number of stars.
    const owned = (mid: number) => (hero_of(visit.player, { mid }) ? stars_of(visit.player, mid) : undefined)
    const tasks = contest_tasks(scores_of(visit, now), owned)
    // An id wins over a type: with an id the full list goes to `claim` together with that id,
    // without one the list is cut to the type asked and no id is passed.
    const asked = 'id' in ask ? tasks : tasks.filter((task) => task.type === Number(ask.type))
    const { outcome, ids } = claim(visit, asked, kept(run).claimed, 'id' in ask ? ask.id : undefined)
    return { state: contest_claim[outcome], lq: ids }
  },

  CS_UNIONJJ_MRT: ({ act_id }, visit) => look_into_hall(visit, act_id),

  CS_UNIONJJ_XQ(_, visit) {
    const now = contest(visit)
    // `contest` does not tell what was missing, so her guild is looked up again to choose the
    // answer.
    if (!now) return { state: guild_of(visit) ? contest_look.closed : contest_look.no_member }
    const { run, guild } = now
    const points = (player: Player): number => {
      // A resident's points are calculated from a share of the time: 2.5 gives 1200. The time is
      // capped at the end of the run, so they stop growing while results are shown.
      if (is_resident(player))
        return Math.floor(share(player, 'contest', run.start, Math.min(visit.now, run.end)) * POINTS)
      // The visit is copied with the member in it, so that her run is read and not the visitor's.
      // A member without a run counts 0.
      const own = act_run({ ...visit, player }, run.act_id)
      return own ? season_scores(own).user_rank : 0
    }
    return {
      state: contest_look.told,
      data: members(visit.world, guild).map((player) => ({
        ...portrait(player),
        zhiwu: office_of(guild, player),
        num: points(player),
        yinzhao_num: given_by(guild, visit, run, player, 'fed'),
      })),
    }
  },
}
