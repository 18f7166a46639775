/*
 * Keeps the player's record in the damage contest and handles its replies: entry, ranking, likes,
 * claimed fights, battles and talents. `on_qs_main` replaces the whole record with the server's;
 * the other handlers change single fields through `#change` until the next such reply. Servers,
 * rankings and the hall of fame are kept in the shared season of `BOSS_CONTEST` instead. Fights
 * are claimed into `left`, which opens the lineup, and each battle takes from it again.
 */
import { has_begun } from '#activity/state/entry'
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { tell_blows } from '#core/chat/tell_blows'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { lingyao_team } from '#core/names/hero'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { as_famous, read_lists, season } from '#pvp/state/seasons'
import { leave_battle } from '../settling'
import {
  BOSS_CONTEST,
  contest_award,
  contest_entry,
  contest_fight,
  contest_like,
  contest_skill,
  talent_gains,
} from './contest_rules'
import { type ContestRecord, contest_of } from './room'

/** Who stands in its hall of fame. */
const FAMOUS = 3

/**
 * Stands until the server has told the record. As `left` is 0, `contest_refusal` turns her away
 * until then.
 */
const NOTHING: ContestRecord = { claimed: 0, left: 0, max_damage: 0, talent_num: 0, use_talent_num: 0, skills: {} }

/** The lineup before the fight. */
export const open_contest = (): void => open_challenge({ id: 1, team_id: lingyao_team.qswd, mode: battle_mode.qswd })

/** The contest for damage beside the boss stages. */
export class Contest {
  qs_info: ContestRecord = NOTHING

  get talent_gains() {
    return ApiTool.getAPI2('WENSHUQSBUFF') ? talent_gains(this.qs_info.skills) : {}
  }

  /**
   * Makes a new object each time, so the shared `NOTHING` stays as it is.
   */
  #change(news: Partial<ContestRecord>): void {
    this.qs_info = { ...this.qs_info, ...news }
  }

  readonly on_qs_main = answer<'SC_WSF_QS_MAIN'>({
    [contest_entry.open]: (reply) => {
      this.qs_info = contest_of(reply)
      season(BOSS_CONTEST).servers = reply.war_list ?? []
    },
    [contest_entry.unearned]: 'wsf02',
  })

  /** Before a contest begins, its ranking is that of the last one. */
  readonly on_qs_ph = answer<'SC_WSF_QS_PH'>({
    [contest_fight.done]: ({ warZoneList, personalListMsg = [], own = {}, likeNum = { num: 0 } }) => {
      const contest = season(BOSS_CONTEST)
      if (warZoneList) contest.servers = warZoneList
      const { user_rank = [] } = read_lists({ user_rank: personalListMsg })
      // The best damage known here fills in for `my_num`, and gives way when the reply brings its
      // own.
      const counted = { my_num: this.qs_info.max_damage, ...own }
      // A missing rank gives NaN and a rank of 0 gives 0; both become undefined, which means no
      // rank.
      contest.kfjjc_rank({ user_rank, own: counted, likeNum: { 1: likeNum } }, Number(own.rank) || undefined)
      // Without a running act, or before it has begun, the first three of this ranking also become
      // the hall of fame.
      const run = retrv('Acty2Proxy').get_acty(BOSS_CONTEST)
      if (!run || !has_begun(run))
        contest.remember([{ entries: user_rank.slice(0, FAMOUS).map(as_famous), given: likeNum }])
    },
    other: entry_by_state('wsf58'),
  })

  readonly on_qs_dzan = answer<'SC_WSF_QS_DZAN'>({
    [contest_like.done]: [
      'xscb18',
      (like) => {
        // Without a number there is nothing to enter. Otherwise the like counts in the ranking and
        // in the first hall of fame alike.
        if (like.num === undefined) return
        season(BOSS_CONTEST).liked('user_rank', 1, like)
        season(BOSS_CONTEST).liked_famous(0, like)
      },
    ],
    other: entry_by_state('wsf59'),
  })

  /** Victories over the bosses bring points for her talents. */
  earn_talents(points: number): void {
    // Called when boss battles are settled; a battle that brought no points adds 0.
    this.#change({ talent_num: this.qs_info.talent_num + points })
  }

  /** Why she may not fight now. */
  get contest_refusal(): string | undefined {
    return this.qs_info.left ? undefined : Lang.wsf58[3]
  }

  /** `fight`: the claimed fights are for the one that she has asked for. */
  readonly on_qs_lq = answer<'SC_WSF_QS_LQ'>({
    [contest_fight.done]: (reply, { request }) => {
      const { add_num } = reply
      if (!add_num) return
      // Claimed 2 with 1 left and 3 more gives 5 and 4. This comes before the lineup opens, since
      // `contest_refusal` reads `left`.
      this.#change({ claimed: this.qs_info.claimed + add_num, left: this.qs_info.left + add_num })
      if (!request.fight) {
        fronts.pop_view('JJCKuaFuSLLQAlert', add_num)
        return
      }
      fronts.float(texts.format(Lang.kfjjc508, add_num))
      open_contest()
    },
    other: entry_by_state('wsf56'),
  })

  readonly on_qs_battle = answer<'SC_WSF_QS_BATTLE'>({
    [contest_fight.done]: (reply) => this.#fought(reply),
    other: (reply) => {
      // Left first, so that the reason is told outside the battle.
      leave_battle()
      entry_by_state('wsf58')(reply)
    },
  })

  #fought({ type, damage, max_damage, cishu: num = 1, awards }: Replies['SC_WSF_QS_BATTLE']): void {
    if (max_damage === undefined) return
    // Compared before the record is overwritten: with 500 before and 700 now it is true, but after
    // the change 700 would be held against 700. The result view gets this flag as its
    // `max_damage`, not a number.
    const best = damage > this.qs_info.max_damage
    this.#change({ max_damage, left: this.qs_info.left - num })
    // With a `type` no battle result is shown: the awards are worked out from the best damage, for
    // `num` fights.
    if (type) fronts.pop_view('JJCKuaFuSLYJ2Alert', { damage: max_damage, awards: contest_award(max_damage), num })
    else
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.qswd,
        need_arr: [fight_result_type.njs],
        sl: true,
        awards,
        damage,
        max_damage: best,
        name: Lang.wsf42[1],
      })
    tell_blows({ hurt: damage, act_id: BOSS_CONTEST }, num)
  }

  readonly on_qs_skillup = answer<'SC_WSF_QS_SKILLUP'>({
    [contest_skill.done]: (_, { request }) => {
      const type = Number(request.skill_type)
      const { skills } = this.qs_info
      // The level is raised here at once, from 0 to 1 for a talent not yet learned; the reply to
      // the question below then replaces the whole record.
      this.#change({ skills: { ...skills, [type]: (skills[type] ?? 0) + 1 } })
      // Only the server knows how many points it has taken.
      fronts.cs_data({ t: OZ_NETS.CS_WSF_QS_MAIN, skip: true })
    },
    [contest_skill.faulty]: 'err01',
    [contest_skill.closed]: () => fronts.float(Lang.wsf58[2]),
    [contest_skill.no_points]: 'boss_no_talents',
    [contest_skill.highest]: 'boss_talent_top',
  })
}
