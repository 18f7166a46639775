/*
 * Keeps a member's standing in the guild's trial and turns the server's replies into state, dots
 * and views. #take replaces the whole standing, while #settle, #stands, #awarded and #take_gift
 * change parts of it after a fight, a ranking page or a claim. Changes to bosses and awards end in
 * #changed, which works out the dots again from the fields. The rules see these fields through
 * trial_standing. Which login gifts are taken is read from this device's storage, kept by user and
 * week.
 */
import { titled } from '#battle/state/result_rows'
import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { fight_result_type } from '#core/names/battle-scene'
import { MSG_TYPE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { TrialPlace } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { just_given } from '#player/state/data/just_given'
import { leave_battle, refused } from '#stage/state/settling'
import { office_name } from '../offices'
import { trial_places } from '../outcomes'
import { trial_dots } from './dots'
import { guild_rests, trial_day, trial_week } from './hours'
import {
  awards_wait,
  CLEARED,
  last_of,
  more_drops,
  STRUCK,
  streak_claim,
  type TrialStage,
  type TrialStanding,
  trial_call,
  trial_claim,
  trial_fight,
  trial_hero,
  trial_opening,
  trial_state,
} from './rules'

const union = () => retrv('UnionProxy')
const DAILY_TASK = 37
const SWEEP = 1

/** The server does not tell which login gifts she has taken: this device remembers those of the week. */
const GIFTS_TAKEN = 'UTLLXDL|'

/** Why she has no award of a boss. */
const NO_AWARD = {
  [trial_claim.bad]: 'uniontrail16',
  [trial_claim.no_member]: 'uniontrail17',
  [trial_claim.failed]: 'error',
  [trial_claim.early]: 'p0160',
  [trial_claim.early_4]: 'p0160',
  [trial_claim.nothing]: 'jiguan40',
} as const

/**
 * The stored text is the week, a bar and the days: "300|1,2" gives [1, 2] in week 300 and an empty
 * list in another week. Old entries need no clearing, as the next gift overwrites them.
 */
function gifts_taken(): number[] {
  const [week, days = ''] = (storage.get(GIFTS_TAKEN + Main.USER_ID) ?? '').split('|')
  return Number(week) === trial_week() ? days.split(',').map(Number) : []
}

/** Somebody else has felled the boss. */
const come_too_late = [
  'uniontrail84',
  () => {
    // The battle is left before the state is asked for, because the reply for an open trial
    // changes the scene to UnionTrialScreen.
    leave_battle()
    fronts.cs_data({ t: OZ_NETS.CS_UNIONTL_MAIN })
  },
] as const

export const stage_of = (id: number): TrialStage | undefined => ApiTool.getAPINode('GHTLSTAGE', { id })

/** The guild's trial of this week. */
export class Trials {
  /** The boss that stands now, and what she can still do about it. */
  uniontl_cd = { stage_id: 1, boss_hp: 0, num: 0, no_battle: 0, max_damage: 0 }
  /** 0 until somebody has opened it. */
  utl_difficulty = 0
  /** Her fights, the bosses that she has struck, and her awards: for fallen bosses, and for blows. */
  shilian_num = 0
  has_damage: readonly number[] = []
  uniontl_lq1: readonly number[] = []
  uniontl_lq2: readonly number[] = []
  /** Rows of GHTRIAL_DAILY: the login gifts that she has taken. */
  uniontl_ljdl_arr: number[] = []
  /**
   * Pages of the ranking gathered so far; page 1 starts the list afresh.
   */
  #places: readonly TrialPlace[] = []

  /** May the trials be entered? Each door tells its own hours. */
  check_shilian_time(): boolean {
    return !!union().union_id
  }

  get_trial_name(difficulty: number): string {
    return texts.format(Lang.trial_level, Lang.numword2[difficulty])
  }

  /** So many more badges she gets of a boss whose hero she has. */
  get_trial_dnum(hero: number): number {
    // Without a keepsake the star counts as 0. more_drops takes the last row whose keepsake_star
    // is not above it, so the rows must ascend: with rows for 0 and 3, a star of 2 uses the row
    // for 0.
    const star = retrv('XinWuProxy').get_hero_xinwu_info(hero)?.star ?? 0
    return more_drops(ApiTool.getAPI('GHTLDREOPNUM'), !!retrv('HeroProxy').get_hero_by_mid(hero), star)
  }

  /**
   * Made anew at each read, so it must be read again after a change. It gives the fields the names
   * by which has_fallen, clear_award and blow_award know them.
   */
  get trial_standing(): TrialStanding {
    return {
      ...this.uniontl_cd,
      fights: this.shilian_num,
      struck: this.has_damage,
      cleared_taken: this.uniontl_lq1,
      struck_taken: this.uniontl_lq2,
    }
  }

  get trial_stages(): readonly TrialStage[] {
    // Before the opening, with utl_difficulty at 0, the stages of difficulty 1 are given. Who
    // needs an open trial must test utl_difficulty too, as check_trial_red does.
    return ApiTool.getAPINodes('GHTLSTAGE', { difficulty: this.utl_difficulty || 1 }) ?? []
  }

  /** All nine have fallen: the last one can only be swept. */
  get trial_is_cleared(): boolean {
    // After the last boss #settle finds no next one, so stage_id stays there with boss_hp 0: at
    // difficulty 1 that is boss 9.
    const { stage_id, boss_hp } = this.uniontl_cd
    return !!this.utl_difficulty && stage_id === last_of(this.utl_difficulty) && !boss_hp
  }

  /** What the login has called her to, as long as it can still be done. */
  get trial_call(): trial_call | undefined {
    // A call to open lapses once a difficulty is set. A call to fight needs a difficulty, a try
    // left and no_battle at 0. In the hours of rest neither holds.
    const [kind] = union().utl_notice
    const { num, no_battle } = this.uniontl_cd
    if (!union().union_id || guild_rests()) return undefined
    if (kind === trial_call.open && !this.utl_difficulty) return kind
    return kind === trial_call.fight && this.utl_difficulty && num > 0 && !no_battle ? kind : undefined
  }

  /** Why she cannot fight now; false after something that helps has opened. */
  why_no_trial(): string | false | undefined {
    const { no_battle, num } = this.uniontl_cd
    // The order decides which reason she hears: rest comes before no_battle, and both before
    // missing tries. undefined means that she may fight.
    if (guild_rests()) return Lang.shilain39
    if (no_battle) return Lang.uniontrail29
    if (num >= 1) return undefined
    // A login gift that waits can still bring her tries, since its reply sets num. So the view of
    // the gifts opens instead of a refusal in words.
    if (!fronts.get_tishi(trial_dots.streak)) return Lang.uniontrail25
    fronts.pop_view('UnionTrialLxdlAlert')
    return false
  }

  /** The state of the trial; where she has asked for the way in, it opens. */
  union_trial_cb = answer<'SC_UNIONTL_MAIN'>({
    [trial_state.bad]: 'uniontrail16',
    [trial_state.no_member]: 'uniontrail17',
    [trial_state.low_level]: 'uniontrail19',
    [trial_state.settling]: ['uniontrail18', () => this.#changed()],
    // The state is taken in before the scene changes, so the screen finds the new standing. A
    // reply without a difficulty changes nothing.
    [trial_state.open]: (reply) => {
      if (!reply.difficulty) return
      this.#take(reply)
      fronts.scene_change('UnionTrialScreen')
    },
    // The difficulty goes to 0 before the dots are worked out, or awards of an earlier trial could
    // keep theirs lit.
    [trial_state.unopened]: () => {
      this.utl_difficulty = 0
      this.#changed()
      fronts.pop_view('UnionTrialFbLevelAlert')
    },
  })

  #take(reply: Replies['SC_UNIONTL_MAIN']): void {
    // Life below zero becomes 0, since trial_is_cleared tests it with a plain negation: -500 would
    // count as a boss still standing.
    this.uniontl_cd = {
      stage_id: reply.stage_id,
      boss_hp: Math.max(0, reply.boss_hp),
      num: reply.num,
      no_battle: reply.no_battle || 0,
      max_damage: reply.max_damage || 0,
    }
    this.utl_difficulty = reply.difficulty
    this.shilian_num = reply.shilian_num || 0
    this.has_damage = reply.has_damage ?? []
    // The keys 1 and 2 are the kinds CLEARED and STRUCK. A missing list means that nothing is
    // taken yet.
    this.uniontl_lq1 = reply.lq?.[1] ?? []
    this.uniontl_lq2 = reply.lq?.[2] ?? []
    this.uniontl_ljdl_arr = gifts_taken()
    this.#changed()
  }

  union_trial_kaiqi = answer<'SC_UNIONTL_KAIQI'>({
    [trial_opening.no_member]: 'xinwu077',
    [trial_opening.no_right]: 'jz032',
    [trial_opening.opened]: 'shilain02',
    [trial_opening.left]: 'xinwu077',
    [trial_opening.locked]: 'shilain12',
    [trial_opening.low_level]: 'shilain21',
    [trial_opening.done]: [
      'shilain37',
      ({ difficulty }) => {
        // Only a reply with a difficulty is told in the guild's chat. The difficulty is not set
        // here: the request for the state brings it with the rest of the standing.
        if (!difficulty) return
        const who = { name1: office_name(union().my_zhiwu), name2: retrv('GameProxy').user_name }
        const told = { ...who, name3: this.get_trial_name(difficulty) }
        WebTool.web_msg({ filter_zlb: true }, MSG_TYPE.union, { type: 'uniontlkaiqi', ...told })
        fronts.close_pop('UnionTrialFbLevelAlert')
        fronts.enter_by({ t: OZ_NETS.CS_UNIONTL_MAIN })
      },
    ],
    [trial_opening.closed]: 'fb204',
  })

  union_trial_shairank = answer<'SC_UNIONTL_SHAIRANK'>({
    [trial_places.no_member]: null,
    // Pages are fetched one after another, each reply asking for the next, and the view is
    // refreshed only at the end. With a total of 45 and pages of 20 the list grows to 20, 40 and
    // 45. An empty page ends it too, so a total that is never reached cannot keep it asking.
    [trial_places.told]: ({ damage_rank, boss_id, res = 0 }, { request }) => {
      if (!damage_rank) return
      const { page, total, damage } = damage_rank
      if (page <= 1) this.#stands(boss_id, res)
      this.#places = page > 1 ? [...this.#places, ...(damage ?? [])] : (damage ?? [])
      if (damage?.length && this.#places.length < total) this.ask_places(Number(request.stage_id), page + 1)
      else fronts.fresh_view(this.#places, 'UnionTrialXqAlert')
    },
  })

  /** Others have fought since she looked: that boss stands now, with so much life. */
  #stands(boss: number | undefined, life: number): void {
    // Bosses fall in order of their numbers, so a reply that names an earlier one is out of date
    // and is dropped. The same boss is let through, as its life may have changed.
    if (!boss || boss < this.uniontl_cd.stage_id) return
    this.uniontl_cd.stage_id = boss
    this.uniontl_cd.boss_hp = Math.max(0, life)
    this.#changed()
  }

  /** Who has struck that boss comes in pages. */
  ask_places(stage_id: number, page = 1): void {
    fronts.cs_data({ t: OZ_NETS.CS_UNIONTL_SHAIRANK, page, stage_id, type: 1, skip: true })
  }

  union_trial_xq = answer<'SC_UNIONTL_CYXQ'>({
    [plain_outcome.refused]: null,
    [plain_outcome.done]: ({ data }) => fronts.fresh_view(data ?? [], 'UnionTrialXqAlert'),
  })

  union_trial_fight = answer<'SC_UNIONTL_FIGHT'>({
    [trial_fight.bad]: refused('err01'),
    [trial_fight.failed]: refused('err01'),
    [trial_fight.no_tries]: refused('uniontrail80'),
    [trial_fight.unopened]: refused('uniontrail81'),
    [trial_fight.too_few]: refused('uniontrail82'),
    [trial_fight.lost]: refused('uniontrail83'),
    [trial_fight.felled]: come_too_late,
    [trial_fight.felled_meanwhile]: come_too_late,
    [trial_fight.closed]: refused('uniontrail85'),
    [trial_fight.done]: (reply) => this.#settle(reply),
    [trial_fight.invalid]: refused('fight010'),
    [trial_fight.void]: refused('fight011'),
    other: refused('err01'),
  })

  #settle(reply: Replies['SC_UNIONTL_FIGHT']): void {
    // An unknown stage or a reply without num leaves the standing as it was, and no result is
    // shown.
    const stage = stage_of(reply.stage_id)
    if (!stage || reply.num === undefined) return
    const damage = reply.damage
    // Compared before max_damage is raised below; afterwards no blow could be a best one.
    const is_best = damage > this.uniontl_cd.max_damage
    const left = Math.max(0, reply.res_hp)
    // There is a next boss only if this one has no life left and is not the last of its
    // difficulty. Boss 10 already belongs to difficulty 2, so after boss 9 nothing follows.
    const next = left || stage.id === last_of(stage.difficulty) ? undefined : stage_of(stage.id + 1)
    if (is_best) this.uniontl_cd.max_damage = damage
    this.uniontl_cd.stage_id = next?.id ?? stage.id
    // The next boss starts with its full life. If boss 3 falls, stage_id becomes 4 with the HP of
    // its row; if boss 9 falls, it stays 9 with 0.
    this.uniontl_cd.boss_hp = next?.HP ?? left
    this.uniontl_cd.num = reply.num
    this.shilian_num++
    // Each boss is listed once, however often she strikes it; blow_award asks only whether it is
    // there.
    if (!this.has_damage.includes(stage.id)) this.has_damage = [...this.has_damage, stage.id]
    this.#changed()
    // Others may have struck it, too.
    this.ask_places(stage.id)
    const swept = reply.type === SWEEP
    const won = just_given()
    // These are shown under a title of their own in showarr2. Entries of the same type and id are
    // therefore left out of awards, whatever their number, or they would appear twice.
    const more = reply.mid_jl ?? []
    const badges = swept ? this.get_trial_dnum(stage.head_id) : 0
    // The share of life lost is cut, not rounded, to two decimals and ends at 100: 900,000 damage
    // to a boss of 7,000,000 gives 1285 hundredths, so 12.85%.
    const result = {
      mode: battle_mode.ghDungoen,
      name: texts.format(Lang.uniontrail14, stage.trial_name),
      damage,
      max_damage: is_best,
      // Who is swept has no life left to lose.
      ...(!swept && { losehp: `${Math.min(100, Math.floor((10_000 * damage) / stage.HP) / 100)}%` }),
      awards: won.filter(({ type, id }) => !more.some((award) => award.type === type && award.id === id)),
      ...(badges && { showarr: [{ info: Lang.shilain32, val: texts.format(Lang.shilain33, badges) }] }),
      showarr2: titled(texts.format(Lang.uniontrail502, retrv('HeroProxy').get_hero_csstar(trial_hero())), more),
    }
    if (swept) fronts.pop_view('FightNSDUI', result)
    else fronts.pop_view('FightResult2View', { ...result, need_arr: [fight_result_type.njs] })
    // A sweep counts for these tasks just as a fight does.
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY_TASK, num: 1 })
    fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'trial', num: 1 })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.jz_trial, add: 1 })
  }

  union_trial_yjlq = answer<'SC_UNIONTL_YJLQ'>({
    ...NO_AWARD,
    // Here the reply itself lists the bosses, as one request can claim several; its type tells
    // which list they join.
    [trial_claim.done]: ({ type, lq_stage }) => lq_stage && this.#awarded(type, lq_stage),
  })

  /** The award of one boss: the request says which. */
  cleared_award_cb = answer<'SC_UNIONTL_LQTQAWARD'>({
    ...NO_AWARD,
    [trial_claim.done]: (_, { request }) => this.#awarded(CLEARED, [Number(request.stage_id)]),
  })

  struck_award_cb = answer<'SC_UNIONTL_LQSHAI'>({
    ...NO_AWARD,
    [trial_claim.done]: (_, { request }) => this.#awarded(STRUCK, [Number(request.stage_id)]),
  })

  /**
   * Once a boss is in the list its award counts as done, so #changed can put out the dot when
   * nothing else waits.
   */
  #awarded(kind: number, stages: readonly number[]): void {
    if (kind === CLEARED) this.uniontl_lq1 = [...this.uniontl_lq1, ...stages]
    else this.uniontl_lq2 = [...this.uniontl_lq2, ...stages]
    this.#changed()
  }

  /**
   * A gift refused as taken twice is marked as well, so a device that did not remember it learns
   * of it. Only a gift that is done sets num.
   */
  union_trial_lxdllq = answer<'SC_UNIONTL_LXDL_LQ'>({
    [streak_claim.bad]: 'err01',
    [streak_claim.early]: 'nineZiEx01',
    [streak_claim.twice]: ['hbang005', (_, { request }) => this.#take_gift(Number(request.day))],
    [streak_claim.done]: ({ day, num }) => {
      if (!day) return
      this.uniontl_cd.num = num
      this.#take_gift(day)
    },
  })

  #take_gift(day: number): void {
    if (!day) return
    // The set keeps a day from being stored twice when the server answers that it was taken
    // before.
    this.uniontl_ljdl_arr = [...new Set([...this.uniontl_ljdl_arr, day])]
    storage.set(GIFTS_TAKEN + Main.USER_ID, `${trial_week()}|${this.uniontl_ljdl_arr.join()}`)
    this.check_uniontl_lxdl_red()
  }

  #changed(): void {
    this.check_trial_red()
    this.check_uniontl_lxdl_red()
  }

  check_trial_red(): void {
    const { trial_standing: standing } = this
    const waits = this.trial_stages.some((stage) => awards_wait(stage, standing))
    // The difficulty is tested because trial_stages gives stages even when no trial is open.
    light(trial_dots.awards, !!this.utl_difficulty && waits)
  }

  check_uniontl_lxdl_red(): void {
    // With no trial open, or in the hours of rest, today is 0 and no day from 1 on is lit. On a
    // Wednesday at noon it is 3, so the gifts of days 1 to 3 that she has not taken are lit.
    const today = this.utl_difficulty && !guild_rests() ? trial_day() : 0
    for (const { id, day } of ApiTool.getAPI('GHTRIAL_DAILY'))
      light(`jiazu_jzsl_lxdl_${day}`, day <= today && !this.uniontl_ljdl_arr.includes(id))
  }

  /** Without a guild there is no trial. */
  forget_trial(): void {
    // This is enough for trial_is_cleared to turn false. The other fields stay until #take
    // replaces them.
    this.utl_difficulty = 0
  }
}
