import { is_loaded } from '#activity/state/loaded'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import type { SeasonPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { may_like } from '#core/tools/likes'
import { guild_war } from '../seasons/wars'
import { type ContestTask, contest_claim, contest_score, contest_tasks } from './rules'

/** Lit while a task of that kind can be claimed. */
const contest_dot = (type: contest_score): string => `jiazu_jzjj_award_${type}`

const KINDS = [contest_score.points, contest_score.seals, contest_score.guild_points, contest_score.guild_seals]

/** The tasks of the contest between guilds. */
export class Contest {
  /** By event: who was best in the last one. */
  mingrent = keyed<readonly SeasonPlace[]>()
  /** And her likes of today. */
  mrt_like_num = keyed<{ num: number }>()

  /** What its hall of fame shows. */
  fame_of(act_id: number) {
    return {
      entries: this.mingrent[act_id] ?? [],
      may: may_like(this.mrt_like_num[act_id]),
      like: ({ user_id }: { user_id?: Id | undefined }) => ({ t: OZ_NETS.CS_UNIONJJ_MRT, act_id, to_id: user_id ?? 0 }),
    }
  }

  get contest_tasks(): (ContestTask & Standing)[] {
    const record = retrv('UnionProxy').guild_war(guild_war.jzjj)
    const heroes = retrv('HeroProxy')
    const stars_of = (mid: number) => (heroes.get_hero_by_mid(mid) ? heroes.get_hero_csstar(mid) : undefined)
    return contest_tasks(record, stars_of).map((task) => ({ ...task, done: record.claimed.includes(task.id) }))
  }

  check_unionjj_lqred(): void {
    if (!is_loaded('JZJJTASK')) return
    const tasks = this.contest_tasks
    for (const kind of KINDS) light(contest_dot(kind), any_ready(tasks.filter(({ type }) => type === kind)))
  }

  union_jj_mrt({ data, like_num }: Replies['SC_UNIONJJ_MRT'], act: string): void {
    if (!data) return
    this.mingrent[act] = data
    this.mrt_like_num[act] = like_num ?? { num: 0 }
  }

  union_jj_lqaward = answer<'SC_UNIONJJ_LQAWARD'>({
    [contest_claim.closed]: 'znq00022',
    [contest_claim.no_member]: 'hd147',
    [contest_claim.bad]: 'error',
    [contest_claim.twice]: 'p0045',
    [contest_claim.early]: 'acty14627',
    [contest_claim.done]: ({ lq }) => {
      if (!lq) return
      retrv('UnionProxy').claimed_in(guild_war.jzjj, lq)
      this.check_unionjj_lqred()
    },
  })
}
