/*
 * Keeps a player's standing with the guild's puppet and turns the server's answers into state, red
 * dots and screens. The main answer fills the counters and the lists of claimed awards, then asks
 * for rankings that are still unknown. Their answers supply her places and the guild's, while
 * fights and claims update the same fields locally. These changes lead to `check_unionpp_lqred`,
 * which works the dots out anew from the whole state. A fight is only settled once the main answer
 * has arrived, because the fights used are the difference from the count kept before.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { get_puppet_jifen } from '#core/battle/puppet_points'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import type { TrialPlace } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { times } from '#core/tools/times'
import { refused, refused_otherwise } from '#stage/state/settling'
import { puppet_day, ranking_look } from '../outcomes'
import { guild_rests, trial_day } from '../trials/hours'
import { DAWN, SUNDAY } from '../trials/rules'
import {
  feat_standing,
  PUPPET,
  puppet_claim,
  puppet_claims,
  puppet_day_claim,
  puppet_fight,
  puppet_guild_claim,
} from './rules'

const union = () => retrv('UnionProxy')
const DAILY_TASK = 36
/** The puppet fights from Monday to Saturday. */
const WEEKDAYS = [1, 2, 3, 4, 5, 6]
/**
 * Reply types whose fights are shown together in `UnionSDAlert`; other types get the full result
 * view.
 */
const SINGLE = 1
const ALL = 2

/** Days of this week whose places can be claimed: all of them on a Sunday, once its night is over. */
function days_over(): number {
  // Gives the day still running, so that one less is over: a `trial_day()` of 3 gives 2. Before
  // dawn on Sunday Saturday still counts as running, which gives 6 - 1 = 5. A `trial_day()` of 0
  // becomes 7 and gives 6.
  const today = times.check_time_zone(SUNDAY, 0, DAWN) ? WEEKDAYS.length : trial_day()
  return (today || WEEKDAYS.length + 1) - 1
}

/** How she and her guild stand with the puppet today. */
interface PuppetInfo {
  /** Rows of WL_BUFF: who has these heroes deals more. */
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
  /**
   * Derived from `gh_res`: the guild's total allowance less what is left of it.
   */
  all_trial_num: number
}

/** The ranking of a day. It may end before her own place. */
export interface PuppetDay {
  places: readonly TrialPlace[]
  /** Hers; 0 for none. */
  rank: number
  damage: number
}

/** The guild's puppet, which nobody can fell. */
export class Puppets {
  /**
   * Undefined until the main answer has come, and again after `forget_puppet`.
   */
  union_puppet_info: PuppetInfo | undefined = undefined
  /** Achievements that she has claimed today. */
  union_pp_awardlq: readonly number[] = []
  /** Her places on the days of this week that are over, 0 for none, and the days whose awards she has. */
  readonly union_pp_places = new Map<number, number>()
  union_pp_myranklq: number[] = []
  /** The guild's place, known once the week's fights are over, and whether she has its award. */
  union_pp_ghrank: number | undefined = undefined
  union_pp_ghrank_lq = false

  /** Is the puppet awake? */
  check_puppet_time(): boolean {
    return !!union().union_id && !guild_rests()
  }

  /**
   * The first reason that applies wins, so a guild without fights is named before her own lack of
   * them. While the state is unknown both counts are 0, and the guild's reason is given. Undefined
   * means that nothing stands in the way.
   */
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
    [ranking_look.no_member]: 'xinwu077',
    [ranking_look.told]: (reply) => {
      // Without the list of claimed awards the answer is dropped whole: state, dots and screen
      // stay as they are.
      if (!reply.awards_lq) return
      const {
        num_res = 0,
        gh_res = 0,
        personal_damage = 0,
        gh_damage = 0,
        max_damage = 0,
        personal_all_num = 0,
      } = reply
      // `hero_id` may be missing, a single id or a list; wrapping and flattening makes a list of
      // each. The best damage arrives in units of `WLM_DMG` and is kept multiplied, to compare
      // with the damage computed in `#settle`.
      this.union_puppet_info = {
        buff_id: [reply.hero_id ?? []].flat(),
        num_res,
        gh_res,
        personal_damage,
        gh_damage,
        max_damage: max_damage * OZ_COMMON.WLM_DMG,
        personal_all_num,
        all_trial_num: OZ_COMMON.UNIONPP_ALLTRIALNUM - gh_res,
      }
      this.union_pp_awardlq = reply.awards_lq ?? []
      // The server's list starts with Monday at index 0, so day 6 is read from index 5.
      this.union_pp_myranklq = WEEKDAYS.filter((day) => reply.has_lq?.[day - 1] === 1)
      this.union_pp_ghrank_lq = !!reply.rank_lq
      // Must follow the claimed days and the guild's claim above, since those decide which
      // rankings are still worth asking for.
      this.#ask_places()
      union().set_sugar_data(reply.donate_sum || 0)
      this.check_unionpp_lqred()
      fronts.scene_change('UnionPuppetScreen')
    },
  })

  /** The rankings tell her places: those for which an award may still wait are asked for once. */
  #ask_places(): void {
    const over = days_over()
    // Places of days that are not over belong to an earlier week. With two days over, entries for
    // days 3 to 6 go.
    for (const day of this.union_pp_places.keys()) if (day > over) this.union_pp_places.delete(day)
    for (let weekday = 1; weekday <= over; weekday++)
      if (!this.union_pp_places.has(weekday) && !this.union_pp_myranklq.includes(weekday))
        fronts.cs_data({ t: OZ_NETS.CS_UNIONPP_MYRANK, weekday, skip: true, unasked: true })
    // Until all six days are over the guild has no final place, so one left from before is
    // cleared. Afterwards undefined means not asked yet, while 0 means no place and is not asked
    // for again.
    if (over < WEEKDAYS.length) this.union_pp_ghrank = undefined
    else if (this.union_pp_ghrank === undefined && !this.union_pp_ghrank_lq)
      fronts.cs_data({ t: OZ_NETS.CS_UNIONPP_GHRANK, skip: true, unasked: true })
  }

  union_puppet_awardlq = answer<'SC_UNIONPP_AWARD_LQ'>({
    [puppet_claim.bad]: 'err01',
    [puppet_claim.no_member]: 'xinwu077',
    [puppet_claim.twice]: 'acty91lxdl003',
    [puppet_claim.early]: 'jiguan21',
    [puppet_claim.done]: (_, { request }) => this.#claimed([Number(request.id)]),
  })

  union_puppet_awardyjlq = answer<'SC_UNIONPP_AWARD_YJLQ'>({
    [puppet_claims.no_member]: 'xinwu077',
    [puppet_claims.nothing]: 'jiguan40',
    // One claim may cover several achievements; `lq` lists their ids.
    [puppet_claims.done]: ({ lq }) => lq && this.#claimed(lq),
  })

  /**
   * Builds a new list, as `union_pp_awardlq` is readonly. The dots are then worked out without
   * asking the server again.
   */
  #claimed(feats: readonly number[]): void {
    this.union_pp_awardlq = [...this.union_pp_awardlq, ...feats]
    this.check_unionpp_lqred()
  }

  union_puppet_myrank_lq = answer<'SC_UNIONPP_MYRANK_LQ'>({
    [puppet_day_claim.bad]: 'err01',
    [puppet_day_claim.no_member]: 'xinwu077',
    [puppet_day_claim.no_place]: 'jiguan22',
    [puppet_day_claim.twice]: 'mmwy017',
    [puppet_day_claim.taken]: 'mmwy017',
    [puppet_day_claim.done]: (_, { request }) => {
      // The day is taken from the request that this answer belongs to.
      this.union_pp_myranklq.push(Number(request.weekday))
      this.check_unionpp_lqred()
    },
  })

  union_puppet_ghrank_lq = answer<'SC_UNIONPP_GHRANK_LQ'>({
    [puppet_guild_claim.no_member]: 'xinwu077',
    [puppet_guild_claim.early]: 'jiguan22',
    [puppet_guild_claim.joined_today]: 'uniontrail29',
    [puppet_guild_claim.no_place]: 'jiguan34',
    [puppet_guild_claim.twice]: 'p0045',
    [puppet_guild_claim.done]: () => {
      this.union_pp_ghrank_lq = true
      this.check_unionpp_lqred()
    },
  })

  union_puppet_myrank = answer<'SC_UNIONPP_MYRANK'>({
    [puppet_day.bad]: 'err01',
    [puppet_day.no_member]: 'xinwu077',
    [puppet_day.empty]: [
      'jiguan22',
      (_, { request }) => this.#take_day(Number(request.weekday), { places: [], rank: 0, damage: 0 }),
    ],
    // A missing or negative rank becomes 0, which stands for no place.
    [puppet_day.told]: ({ data, my_rank, my_damage }, { request }) =>
      this.#take_day(Number(request.weekday), {
        places: data ?? [],
        rank: Math.max(0, my_rank ?? 0),
        damage: my_damage ?? 0,
      }),
  })

  #take_day(weekday: number, day: PuppetDay): void {
    // The ranking of a running day is shown but not kept: its place may still change, and
    // `#ask_places` would not ask again for a day that it finds in the map.
    if (weekday <= days_over()) {
      this.union_pp_places.set(weekday, day.rank)
      this.check_unionpp_lqred()
    }
    fronts.fresh_view(day, 'UnionPPJZPH')
  }

  union_puppet_xq = answer<'SC_UNIONPP_XQING'>({
    [ranking_look.no_member]: 'xinwu077',
    [ranking_look.told]: ({ data }) => fronts.fresh_view(data ?? [], 'UnionPPBFPH'),
  })
  union_puppet_ghrank = answer<'SC_UNIONPP_GHRANK'>({
    [ranking_look.no_member]: 'xinwu077',
    [ranking_look.told]: ({ data }) => {
      if (!data) return
      const own = data.find(({ id }) => id === union().union_id)
      // A guild missing from the list gets 0. Before the week's fights are over the ranking is
      // only displayed.
      if (days_over() === WEEKDAYS.length) this.union_pp_ghrank = own?.rank ?? 0
      this.check_unionpp_lqred()
      fronts.fresh_view(data, 'UnionPPBFPH')
    },
  })

  union_puppet_fight_cb = answer<'SC_UNIONPP_FIGHT'>({
    [puppet_fight.no_battle]: refused('fight011'),
    [puppet_fight.no_member]: refused('xinwu077'),
    [puppet_fight.tired]: refused('uniontrail80'),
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
    // Without the earlier count the number of fights used cannot be told, so nothing is settled or
    // shown.
    if (!info) return
    const { num: num_res = 0, gh_res = 0, damage: units = 0 } = reply
    // One answer may cover several fights: with 3 left before and 1 now, 2 were used. It must be
    // read before `num_res` is overwritten below.
    const used = info.num_res - num_res
    const damage = Math.round(units * OZ_COMMON.WLM_DMG)
    // The damage is counted once for each fight used, then turned into points.
    const points = get_puppet_jifen(damage * used)
    // Compared before `max_damage` is raised below, or it would never be true. Equalling the old
    // best does not count.
    const is_best = damage > info.max_damage
    info.num_res = num_res
    info.gh_res = gh_res
    info.personal_all_num += used
    // Computed from the server's remainder instead of adding `used`, so fights by other members
    // are included too.
    info.all_trial_num = OZ_COMMON.UNIONPP_ALLTRIALNUM - gh_res
    info.gh_damage += points
    info.personal_damage += points
    info.max_damage = Math.max(damage, info.max_damage)
    // The achievements are judged by the counters, so these have to be updated first.
    this.check_unionpp_lqred()
    const name = ApiTool.getAPINode('GHTRIALPUPPET', { id: PUPPET })?.name ?? Lang.jiguan26
    // One list of awards per fight. The alert gets all of them, the full result view only the
    // first.
    const won = (reply.awards_show ?? []).map((fight) => awards.costhb(fight, { numkey: 'shuliang' }))
    const result = { name, damage, mode: battle_mode.jgsl }
    if ([SINGLE, ALL].includes(reply.type)) fronts.pop_view('UnionSDAlert', { ...result, awards: won })
    else
      fronts.pop_view('FightResult2View', {
        ...result,
        need_arr: [fight_result_type.jzjiesuan],
        max_damage: is_best,
        showarr: [
          { info: Lang.puppet01, val: points },
          { info: Lang.puppet_sum, val: info.personal_damage },
        ],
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
    // While the state is unknown no achievement counts as reached, so this can be called before
    // the main answer.
    return rows.map((row) => ({
      ...row,
      ...(info ? feat_standing(row, info) : { reached: false }),
      done: this.union_pp_awardlq.includes(row.id),
    }))
  }

  /** Her places of this week. */
  puppet_places() {
    // Covers finished days only: with two days over, Monday and Tuesday. A place not yet told
    // counts as 0 and so as not reached; the dot may light once `#take_day` has stored it.
    return WEEKDAYS.slice(0, days_over()).map((weekday) => {
      const place = this.union_pp_places.get(weekday) ?? 0
      return { weekday, place, reached: place > 0, done: this.union_pp_myranklq.includes(weekday) }
    })
  }

  check_unionpp_lqred(): void {
    for (const type of [1, 2]) light(`jiazu_jgsl_award_${type}`, any_ready(this.puppet_feats(type)))
    light('jiazu_jgsl_jzrank', any_ready(this.puppet_places()))
    // Lit for a known place above 0 whose award is unclaimed; both undefined and 0 keep it dark.
    light('jiazu_jgsl_bfph', !!this.union_pp_ghrank && !this.union_pp_ghrank_lq)
  }

  /**
   * The lists of claimed awards stay until the next main answer replaces them.
   */
  forget_puppet(): void {
    this.union_puppet_info = undefined
    this.union_pp_places.clear()
    this.union_pp_ghrank = undefined
  }
}
