import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import type { Question, Replies } from '#core/names/messages'
import type { BossStages } from '#core/names/messages/stage'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import type { Asked } from '#core/net/dispatch'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { clock } from '#core/tools/clock'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import type { Awakenings } from '#core/tools/support'
import { texts } from '#core/tools/texts'
import { lives_at, raid_row } from '#pvp/state/raids'
import { season_result } from '#pvp/state/season_rules'
import { leave_battle } from '../settling'
import { stage_label } from '../stage_lines'
import {
  boss_ask,
  boss_fight,
  bosses_open,
  quiz_answer,
  quiz_gains,
  quiz_state,
  SWEEPS,
  tickets_for,
} from './boss_rules'

const MODE = battle_mode.wsf
/** The task of the day for everybody who has fought there, and the act by which its victories are told. */
const TASK = 46
const TOLD = 190

const NOTHING: BossStages = {
  stage: 1,
  raids: [],
  felled: [],
  kills: 0,
  today_num: 0,
  week_num: 0,
  quiz: { state: quiz_state.none, answered_num: 0, buff_add: [] },
}

/** Why a boss is not fought, by what the server says. */
const REASONS: Readonly<Record<boss_fight, () => string>> = {
  [boss_fight.done]: () => '',
  [boss_fight.faulty]: () => Lang.err01,
  [boss_fight.locked]: () => Lang.fb030,
  [boss_fight.resting]: () => Lang.wsf15,
  [boss_fight.unfelled]: () => Lang.kfjjc419,
  [boss_fight.spent]: () => Lang.kfjjc444,
  [boss_fight.no_ticket]: () => Lang.wsf16,
}

/** The bosses of the reading room. */
export class Bosses {
  wsf_info: BossStages = NOTHING
  /** Stars of the hero who strengthens her guild there, by member. */
  awakenings: Awakenings = {}

  init_bosses({ own, totalAwakeStar }: Replies['SC_WSF_MAIN']): void {
    if (!own) return
    this.wsf_info = own
    this.awakenings = totalAwakeStar ?? {}
  }

  #take({ own }: { own: BossStages }): void {
    if (own) this.wsf_info = own
  }

  /** Victories over bosses, as her fund counts them. */
  get_boss_num(): number {
    return this.wsf_info.kills
  }

  get free_num(): number {
    return Math.max(0, players.get_vip_limit('wenshu_challenge_free_limit') - this.wsf_info.today_num)
  }

  /** Battles that she still has today. */
  get fights_left(): number {
    return Math.max(0, players.get_vip_limit('wenshu_challenge_limit') - this.wsf_info.today_num)
  }

  /** The last boss that she may fight. */
  get bosses_open(): number {
    return bosses_open(retrv('GameProxy').tg_jying_stage)
  }

  get quiz_gains() {
    return ApiTool.getAPI2('WENSHUBUFF') ? quiz_gains(this.wsf_info.quiz.buff_add) : {}
  }

  /** What her right answers of today have won, in words. */
  get quiz_text(): string {
    const won = this.wsf_info.quiz.buff_add.map((id) => ApiTool.getAPINode('WENSHUBUFF', { id })?.describe)
    return won.length ? Lang.wsf30 + won.join('、') : Lang.wsf31
  }

  /** Lives that a boss has left now. */
  lives_of(stage: number): number {
    const raid = this.wsf_info.raids.find((each) => each.stage === stage)
    return raid ? lives_at(MODE, raid, clock.s_time) : 0
  }

  /** So many can be felled again at once. */
  most_sweeps(stage: number): number {
    return Math.min(SWEEPS, this.lives_of(stage), this.fights_left, this.free_num + get_item_num(OZ_ITEM.wsl))
  }

  /** Why she may not fight that boss now, or not so often. */
  boss_refusal(stage: number, count = 1): string | undefined {
    const lives = this.lives_of(stage)
    const { today_num } = this.wsf_info
    if (stage > this.bosses_open)
      return texts.format(Lang.wsf29, stage_label(ApiTool.getAPINode('WENSHUSTAGE', { id: stage })?.unlock_stage ?? 0))
    if (lives < count) return lives ? Lang.wsf35 : Lang.wsf15
    if (this.fights_left < count) return Lang.kfjjc444
    const tickets = tickets_for(count, today_num, today_num + this.free_num)
    return tickets > get_item_num(OZ_ITEM.wsl) ? Lang.wsf16 : undefined
  }

  ask_boss(stage: number, type: boss_ask): void {
    fronts.cs_data({ t: OZ_NETS.CS_WSF_FRESH, stage, type })
  }

  readonly boss_seen = answer<'SC_WSF_FRESH'>({
    [boss_fight.done]: (reply, { request }) => {
      this.#take(reply)
      if (Number(request.type) !== boss_ask.fight) return
      fronts.close_pop('ActyJMWJQueenAlert')
      retrv('FubenProxy').start_pve_fight({ mode: MODE, stage_id: Number(request.stage) })
    },
    other: ({ state }) => fronts.float(REASONS[state]?.() ?? Lang.err01),
  })

  /** Tickets that a number of battles has taken leave the bag. */
  #pay(before: number, count: number): void {
    const free = players.get_vip_limit('wenshu_challenge_free_limit')
    const num = tickets_for(count, before, free)
    if (num) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.wsl, num }])
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: TASK, num: count })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.wsf, add: count })
  }

  readonly boss_fought = answer<'SC_WSF_BATTLE'>({
    [boss_fight.done]: (reply, to) => this.#fought(reply, to),
    other: ({ state }) => {
      leave_battle()
      fronts.float(REASONS[state]?.() ?? Lang.err01)
    },
  })

  #fought(reply: Replies['SC_WSF_BATTLE'], { request }: Asked<Question<'SC_WSF_BATTLE'>>): void {
    if (!reply.own) return
    const stage = Number(request.stage)
    const won = !Number(request.left)
    this.#pay(this.wsf_info.today_num, 1)
    this.#take(reply)
    const { talentNum, awards } = reply
    const points = talentNum ? [[Lang.boss_talents, talentNum] as const] : []
    fronts.pop_view('FightResult2View', {
      ...season_result({ mode: MODE, won, title: Lang.kfjjc044, points, awards }),
      name: raid_row(MODE, stage)?.name,
    })
    if (won) this.#tell(stage, 1)
  }

  /** Others see her victories drift by. */
  #tell(stage: number, count: number): void {
    const content = { hurt: stage, user_name: retrv('GameProxy').user_name, act_id: TOLD }
    for (let time = 0; time < count; time++) WebTool.web_msg(content, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
  }

  /** Fells a boss again whom she has felled before. */
  sweep_boss(stage: number, num: number): void {
    const refusal = this.boss_refusal(stage, num)
    if (refusal) fronts.float(refusal)
    else fronts.cs_data({ t: OZ_NETS.CS_WSF_YJSD, stage, num })
  }

  readonly bosses_swept = answer<'SC_WSF_YJSD'>({
    [boss_fight.done]: (reply, { request }) => {
      const { own, battle_num, totalTalentNum: talents, awards } = reply
      if (!own || !battle_num) return
      const stage = Number(request.stage)
      this.#pay(this.wsf_info.today_num, battle_num)
      this.#take(reply)
      this.#tell(stage, battle_num)
      const left = this.most_sweeps(stage)
      const result = {
        name: raid_row(MODE, stage)?.name ?? '',
        num: battle_num,
        talents,
        awards,
        left: this.fights_left,
        again: left ? () => this.sweep_boss(stage, 1) : undefined,
      }
      fronts.close_pop('JJCKuaFu4SDPreAlert')
      if (checks.check_view_state('JJCKuaFu4KSRESAlert', 'alert')) fronts.fresh_view(result, 'JJCKuaFu4KSRESAlert')
      else fronts.pop_view('JJCKuaFu4KSRESAlert', result)
    },
    other: ({ state }) => fronts.float(REASONS[state]?.() ?? Lang.err01),
  })

  readonly quiz_chosen = (reply: Replies['SC_WSF_XUANZE']): void => this.#take(reply)

  /** The next question waits until she has read what became of this one. */
  readonly quiz_answered = answer<'SC_WSF_DATI'>({
    [quiz_answer.none]: (reply) => this.#take(reply),
    [quiz_answer.right]: (reply) => {
      this.#take(reply)
      const { describe = '' } = ApiTool.getAPINode('WENSHUBUFF', { id: reply.buff }) ?? {}
      fronts.pop_view('AlertView', { param: texts.format(Lang.wsf21, describe), btn_n: 1 })
    },
    [quiz_answer.wrong]: (reply, { request }) => {
      const { choices = [] } = this.wsf_info.quiz.question ?? {}
      const [chosen, right] = [request.aid, reply.answer].map((choice) => choices[Number(choice) - 1] ?? '')
      this.#take(reply)
      const param = texts.format(Lang.wsf22, `${Lang.wsf23}${chosen}`, `${Lang.wsf24}${right}`)
      fronts.pop_view('AlertView', { param, btn_n: 1 })
    },
  })

  readonly bosses_ranked = ({ user_rank, own }: Replies['SC_WSF_RANK']): void => {
    if (user_rank) fronts.pop_asked('WSFRank', { rankList: user_rank, self: own })
  }
}
