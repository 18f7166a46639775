import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { refused, refused_otherwise } from '#stage/state/settling'
import { puppet_day, ranking_look } from '../outcomes'
import { guild_rests } from '../trials/hours'
import { feat_standing, PUPPET, points_of, puppet_claim, puppet_fight } from './rules'

const union = () => retrv('UnionProxy')
const DAILY_TASK = 36
const SINGLE = 1
const ALL = 2

/** How she and her guild stand with the puppet today. */
interface PuppetInfo {
  /** Who has these heroes deals more. */
  buff_id: number[]
  /** Fights left to her, and to all together. */
  num_res: number
  gh_res: number
  /** Points. */
  personal_damage: number
  gh_damage: number
  /** Her best damage. */
  max_damage: number
  /** Fights of hers, and of all. */
  personal_all_num: number
  all_trial_num: number
}

/** The guild's puppet, which nobody can fell. */
export class Puppets {
  union_puppet_info: PuppetInfo | undefined = undefined
  /** Achievements that she has claimed today. */
  union_pp_awardlq: number[] = []
  /** Her place on each day of this week that is over, 0 for none, and the days whose awards she has. */
  union_pp_places: number[] = []
  union_pp_myranklq: number[] = []
  /** The guild's place, once the week's fights are over, and whether she has its award. */
  union_pp_ghrank = 0
  union_pp_ghrank_lq = false

  /** Is the puppet awake? */
  check_puppet_time(): boolean {
    return !!union().union_id && !guild_rests()
  }

  why_no_puppet(): string | undefined {
    const { num_res = 0, gh_res = 0 } = this.union_puppet_info ?? {}
    const { no_battle, first_enter } = union()
    if (no_battle && !first_enter) return Lang.uniontrail29
    if (guild_rests()) return Lang.jiguantz04
    if (gh_res < 1) return Lang.jiguantz05
    return num_res < 1 ? Lang.jiguantz06 : undefined
  }

  /** Its state; where she has asked for the way in, it opens. */
  union_puppet_main = answer<'SC_UNIONPP_MAIN'>({
    [ranking_look.no_member]: (_, to) => void (to.request.enters && fronts.float(Lang.xinwu077)),
    [ranking_look.told]: (reply) => {
      if (!reply.hero_id) return
      const gh_res = Number(reply.gh_res)
      this.union_puppet_info = {
        buff_id: reply.hero_id.map(Number),
        num_res: Number(reply.num_res),
        gh_res,
        personal_damage: Number(reply.personal_damage),
        gh_damage: Number(reply.gh_damage),
        max_damage: Number(reply.max_damage) * OZ_COMMON.WLM_DMG,
        personal_all_num: Number(reply.personal_all_num),
        all_trial_num: OZ_COMMON.UNIONPP_ALLTRIALNUM - gh_res,
      }
      this.union_pp_awardlq = (reply.awards_lq ?? []).map(Number)
      this.union_pp_places = (reply.day_ranks ?? []).map(Number)
      this.union_pp_myranklq = (reply.has_lq ?? []).map(Number)
      this.union_pp_ghrank = Number(reply.gh_rank) || 0
      this.union_pp_ghrank_lq = !!Number(reply.rank_lq)
      union().set_sugar_data(Number(reply.donate_sum) || 0)
      this.check_unionpp_lqred()
      fronts.scene_entered('UnionPuppetScreen')
    },
  })

  union_puppet_awardlq = answer<'SC_UNIONPP_AWARD_LQ'>({
    [puppet_claim.bad]: 'err01',
    [puppet_claim.no_member]: 'xinwu077',
    [puppet_claim.twice]: 'acty91lxdl003',
    [puppet_claim.early]: 'jiguan21',
    [puppet_claim.done]: ({ lq }) => {
      if (!lq) return
      this.union_pp_awardlq.push(...lq.map(Number))
      this.check_unionpp_lqred()
    },
  })

  union_puppet_myrank_lq = answer<'SC_UNIONPP_MYRANK_LQ'>({
    [puppet_claim.bad]: 'err01',
    [puppet_claim.no_member]: 'xinwu077',
    [puppet_claim.twice]: 'mmwy017',
    [puppet_claim.early]: 'jiguan22',
    [puppet_claim.done]: ({ weekday }) => {
      if (!weekday) return
      this.union_pp_myranklq.push(Number(weekday))
      this.check_unionpp_lqred()
    },
  })

  union_puppet_ghrank_lq = answer<'SC_UNIONPP_GHRANK_LQ'>({
    [puppet_claim.bad]: 'err01',
    [puppet_claim.no_member]: 'xinwu077',
    [puppet_claim.twice]: 'p0045',
    [puppet_claim.early]: 'jiguan34',
    [puppet_claim.done]: () => {
      this.union_pp_ghrank_lq = true
      this.check_unionpp_lqred()
    },
  })

  /** The rankings keep their replies themselves. */
  union_puppet_myrank = answer<'SC_UNIONPP_MYRANK'>({
    [puppet_day.no_member]: 'xinwu077',
    [puppet_day.told]: ({ data }) => fronts.fresh_view(data ?? [], 'UnionPPJZPH'),
  })
  union_puppet_xq = answer<'SC_UNIONPP_XQING'>({
    [ranking_look.no_member]: 'xinwu077',
    [ranking_look.told]: ({ data }) => fronts.fresh_view(data ?? [], 'UnionPPBFPH'),
  })
  union_puppet_ghrank = answer<'SC_UNIONPP_GHRANK'>({
    [ranking_look.no_member]: 'xinwu077',
    [ranking_look.told]: ({ data }) => fronts.fresh_view(data ?? [], 'UnionPPBFPH'),
  })

  union_puppet_fight_cb = answer<'SC_UNIONPP_FIGHT'>({
    [puppet_fight.no_member]: refused('xinwu077'),
    [puppet_fight.no_tries]: refused('jiguantz06'),
    [puppet_fight.guild_tired]: refused('jiguantz05'),
    [puppet_fight.done]: (reply) => this.#settle(reply),
    [puppet_fight.closed]: refused('jiguantz07'),
    [puppet_fight.joined_today]: refused('uniontrail29'),
    [puppet_fight.invalid]: refused('fight010'),
    other: refused_otherwise,
  })

  #settle(reply: Replies['SC_UNIONPP_FIGHT']): void {
    const info = this.union_puppet_info
    if (!info || !reply.awards_show) return
    const num_res = Number(reply.num)
    const gh_res = Number(reply.gh_res)
    const used = info.num_res - num_res
    const damage = Math.round(Number(reply.damage) * OZ_COMMON.WLM_DMG)
    const points = points_of(damage * used)
    const is_best = damage > info.max_damage
    info.num_res = num_res
    info.gh_res = gh_res
    info.personal_all_num += used
    info.all_trial_num = OZ_COMMON.UNIONPP_ALLTRIALNUM - gh_res
    info.gh_damage += points
    info.personal_damage += points
    info.max_damage = Math.max(damage, info.max_damage)
    this.check_unionpp_lqred()
    const name = ApiTool.getAPINode('GHTRIALPUPPET', { id: PUPPET })?.name ?? Lang.jiguan26
    const won = reply.awards_show
    const result = { name, damage, mode: battle_mode.jgsl }
    if ([SINGLE, ALL].includes(Number(reply.type))) fronts.pop_view('UnionSDAlert', { ...result, awards: won })
    else
      fronts.pop_view('FightResult2View', {
        ...result,
        need_arr: [fight_result_type.jzjiesuan],
        max_damage: is_best,
        showarr: [{ info: Lang.puppet01, val: points }],
        awards: won[0] ?? [],
      })
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY_TASK, num: used })
    fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'puppet', num: used })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.jz_pp, add: used })
  }

  /** The achievements of that kind, and how they stand. */
  puppet_feats(type: number) {
    const info = this.union_puppet_info
    const rows = ApiTool.getAPINodes('GHTRIALPUPPETACHIEVE', { type }) ?? []
    return rows.map((row) => ({
      ...row,
      ...(info ? feat_standing(row, info) : { reached: false }),
      done: this.union_pp_awardlq.includes(row.id),
    }))
  }

  /** Her places of this week. */
  puppet_places() {
    return this.union_pp_places.map((place, index) => ({
      weekday: index + 1,
      place,
      reached: place > 0,
      done: this.union_pp_myranklq.includes(index + 1),
    }))
  }

  check_unionpp_lqred(): void {
    for (const type of [1, 2]) light(`jiazu_jgsl_award_${type}`, any_ready(this.puppet_feats(type)))
    light('jiazu_jgsl_jzrank', any_ready(this.puppet_places()))
    light('jiazu_jgsl_bfph', this.union_pp_ghrank > 0 && !this.union_pp_ghrank_lq)
  }

  forget_puppet(): void {
    this.union_puppet_info = undefined
  }
}
