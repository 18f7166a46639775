import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import type { Question, Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import type { Patrol } from '#core/names/messages/stage'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import type { Asked } from '#core/net/dispatch'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { has_passed, wave_left } from '#pvp/state/waves'
import { leave_battle } from '../settling'
import { HUNT_FROM, hunt_gains, PATROL, patrol_fight, WEEK } from './patrol_rules'

/** The task of the day for everybody who has been on patrol. */
const TASK = 48

const NOTHING: Patrol = {
  wave: { round_num: 1, wave_num: 1, boss_hp: [], boss_damage: 0, wave_is_ok: 0 },
  boss: 1,
  pve_num: 0,
  week_num: 0,
  max_damage: 0,
}

const REASONS: Readonly<Record<patrol_fight, () => string>> = {
  [patrol_fight.done]: () => '',
  [patrol_fight.faulty]: () => Lang.err01,
  [patrol_fight.spent]: () => Lang.xbs04[2],
  [patrol_fight.no_token]: () => Lang.xbs12,
  [patrol_fight.untried]: () => Lang.kfjjc359,
  [patrol_fight.locked]: () => Lang.xbs16,
  [patrol_fight.changed]: () => Lang.kfjjc357,
}

/** What repeated battles have come to. */
export interface QuickPatrol {
  name: string
  lines: readonly string[]
  awards: readonly Award[]
}

/** Her patrol along the border, and the hunt that it opens. */
export class XBSProxy {
  patrol: Patrol = NOTHING

  /** How far she has come. */
  get Xbs_Info() {
    return this.patrol.wave
  }

  get free_num(): number {
    return Math.max(0, players.get_vip_limit('patrol_division_free') - this.patrol.pve_num)
  }

  /** Battles that she still has today; a week has seven times as many as a day. */
  get fights_left(): number {
    const a_day = players.get_vip_limit('patrol_division_num')
    const { pve_num, week_num } = this.patrol
    return Math.max(0, Math.min(a_day - pve_num, WEEK * a_day - week_num))
  }

  get hunt_open(): boolean {
    return this.patrol.wave.round_num >= HUNT_FROM
  }

  get hunt_gains() {
    return ApiTool.getAPI2('XBSBUFF') ? hunt_gains(this.patrol.wave.round_num) : {}
  }

  /** Why she may not fight the wave now. */
  get patrol_refusal(): string | undefined {
    if (!this.fights_left) return Lang.xbs04[2]
    return this.free_num || get_item_num(OZ_ITEM.xbl) ? undefined : Lang.xbs12
  }

  get hunt_refusal(): string | undefined {
    if (!this.hunt_open) return Lang.xbs16
    return get_item_num(OZ_ITEM.xbl) ? undefined : Lang.xbs12
  }

  take({ own }: { own: Patrol }): void {
    if (own) this.patrol = own
  }

  /** Tokens that so many battles took leave the bag. */
  #count(tokens: number, battles: number): void {
    if (tokens) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.xbl, num: tokens }])
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: TASK, num: battles })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.xbs, add: battles })
  }

  readonly fight_begun = answer<'SC_XBS_FIGHT_START'>({
    [patrol_fight.done]: (reply, { request }) => {
      if (!reply.own) return
      this.take(reply)
      const { wave, boss } = this.patrol
      if (reply.paid) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.xbl, num: reply.paid }])
      fronts.close_pop('ActyJMWJQueenAlert')
      const { round_num: battle_id, wave_num: stage_id, boss_hp } = wave
      retrv('FubenProxy').start_pve_fight(
        Number(request.hunt)
          ? { mode: battle_mode.xbsl, stage_id: boss }
          : { mode: PATROL, stage_id, battle_id, boss_hp: [...boss_hp] },
      )
    },
    other: ({ state }) => fronts.float(REASONS[state]?.() ?? Lang.err01),
  })

  readonly fight_over = answer<'SC_XBS_FIGHT_OVER'>({
    [patrol_fight.done]: (reply) => this.#fought(reply),
    other: (reply) => {
      leave_battle()
      this.take(reply)
      fronts.float(REASONS[reply.state]?.() ?? Lang.err01)
    },
  })

  #fought(reply: Replies['SC_XBS_FIGHT_OVER']): void {
    if (!reply.own) return
    const { wave: before } = this.patrol
    this.take(reply)
    this.#count(0, 1)
    const { wave: now } = this.patrol
    const passed = has_passed(before, now)
    fronts.pop_view('FightResult2View', {
      mode: PATROL,
      sl: true,
      awards: reply.awards,
      need_arr: [fight_result_type.jzjiesuan],
      name: texts.format(Lang.kfjjc348, before.round_num, before.wave_num),
      benci: before.boss_hp.filter((life, place) => life && (passed || !now.boss_hp[place])).length,
      boss_damage: reply.now_damage,
      res_hp: passed ? 0 : wave_left(PATROL, now),
      notice: OZ_NOTICE.FRESH_VIEW,
      sdata: passed ? 'passed' : undefined,
      stype: 'XBSScreen',
    })
  }

  readonly fought_quickly = answer<'SC_XBS_FIGHT_QUICK'>({
    [patrol_fight.done]: (reply) => {
      if (!reply.own) return
      const { wave: before } = this.patrol
      this.take(reply)
      const { wave: now } = this.patrol
      this.#count(reply.reduse_num, reply.num)
      fronts.fresh_view(has_passed(before, now) ? 'passed' : undefined, 'XBSScreen')
      this.#sum_up({
        name: texts.format(Lang.kfjjc335, now.round_num, now.wave_num),
        lines: [
          texts.format(Lang.kfjjc336, reply.num),
          ...(reply.reduse_num ? [texts.format(Lang.patrol_token, reply.reduse_num)] : []),
        ],
        awards: reply.awards,
      })
    },
    other: ({ state }) => fronts.float(REASONS[state]?.() ?? Lang.err01),
  })

  #sum_up(result: QuickPatrol): void {
    fronts.pop_view('XBSKSRESAlert', result)
  }

  readonly hunted = answer<'SC_XBSL_FIGHT'>({
    [patrol_fight.done]: (reply, to) => this.#hunted(reply, to),
    other: ({ state }) => {
      leave_battle()
      fronts.float(REASONS[state]?.() ?? Lang.err01)
    },
  })

  #hunted(reply: Replies['SC_XBSL_FIGHT'], { request }: Asked<Question<'SC_XBSL_FIGHT'>>): void {
    const { own, damage, cishu, awards } = reply
    if (!own) return
    const max_damage = damage > this.patrol.max_damage
    this.take(reply)
    const repeated = Number(request.num) > 0
    this.#count(repeated ? cishu : 0, cishu)
    if (repeated) this.#sum_up({ name: Lang.xbs15[1], lines: [texts.format(Lang.kfjjc336, cishu)], awards })
    else
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.xbsl,
        need_arr: [fight_result_type.njs],
        sl: true,
        awards,
        damage,
        max_damage,
        name: Lang.xbs15[1],
      })
  }
}
