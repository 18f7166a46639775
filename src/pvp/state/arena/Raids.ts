import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { frame_dots } from '#core/names/dots'
import type { Question, Replies } from '#core/names/messages'
import type { RaidSeason } from '#core/names/messages/arena'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import type { Asked } from '#core/net/dispatch'
import { NetLoader } from '#core/net/NetLoader'
import { answer } from '#core/system/answer'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { any_ready } from '#core/tools/claims'
import { clock } from '#core/tools/clock'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { leave_battle } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { GOD_RIVALS, god_duel, raid_ask, raid_fight, raid_tasks } from '../counter_rules'
import { god_row, RAID_GODS } from '../gods'
import { raid_entry, raid_rivals, raid_task_claim } from '../outcomes'
import { lives_at, raid_row } from '../raids'
import { season_result } from '../season_rules'
import { season } from '../seasons'
import type { Wounded } from '../wounded'
import { count_fights, gods_in_battle, show_enemy } from './fights'

const ACT = arena_act.raids
const { rebellious_raid, hsqx } = battle_mode

const NOTHING: RaidSeason = {
  point: [0, 0],
  today: 0,
  stage: 1,
  raids: [],
  felled: [],
  counts: {},
  claimed: [],
  power: 0,
  gods: {},
  revive: 0,
  skill: {},
  skill_res: 0,
  duels: { rivals: [], fought: 0, succ: 0, fail: 0, num: 0, refresh_num: 0 },
}

const pay = (): void => retrv('PackProxy').change_item([{ item_id: OZ_ITEM.pzs, num: 1 }])

/** Why a boss is not fought, by what the server says. */
const reason = (state: raid_fight): string =>
  ({
    [raid_fight.closed]: Lang.kfjjc427,
    [raid_fight.locked]: Lang.kfjjc431,
    [raid_fight.faulty]: Lang.kfjjc432,
    [raid_fight.unfelled]: Lang.kfjjc419,
    [raid_fight.fallen]: Lang.kfjjc433,
    [raid_fight.resting]: Lang.kfjjc434,
    [raid_fight.spent]: Lang.kfjjc444,
    [raid_fight.new_in_guild]: Lang.uniontrail29,
    [raid_fight.no_ticket]: Lang.kfjjc436,
    [raid_fight.done]: '',
  })[state] ?? Lang.err01

/** The season of raids. */
export class Raids {
  kfjjc4: RaidSeason = NOTHING

  get raid_gods(): Wounded {
    return retrv('JingJiProxy').wounded(ACT)
  }

  /** Raids that she still has today. */
  get raids_left(): number {
    return Math.max(0, players.get_vip_limit('counter_insurgency_limit') - this.kfjjc4.today)
  }

  /** The last boss that she may fight. */
  get raids_open(): number {
    return 1 + Math.max(0, ...this.kfjjc4.felled)
  }

  #take({ season: news }: { season: RaidSeason }): void {
    this.kfjjc4 = news
    const { gods, revive, skill, skill_res, raids } = news
    this.raid_gods.take({ fighters: gods, revived: revive, talents: skill, points: skill_res })
    if (ApiTool.getAPI2('KFJJC4TASK')) light('risk_kfjjc4_task', any_ready(this.raid_tasks))
    const resting = raids.filter(({ cold_time }) => cold_time > clock.s_time)
    timers.add_auto_r(resting.map(({ stage: id, cold_time: time }) => ({ type: auto_type.kfjjc4, id, time })))
  }

  /** A boss has gathered its strength. */
  raid_rested(): void {
    light(frame_dots.raids, this.raids_left > 0)
  }

  get raid_tasks() {
    return raid_tasks(this.kfjjc4.counts, this.kfjjc4.claimed)
  }

  init_kfjjc4_main = answer<'SC_KFJJC4_MAIN'>({
    [raid_entry.closed]: 'kfjjc427',
    [raid_entry.early]: 'kfjjc428',
    [raid_entry.open]: (reply) => {
      if (!reply.season) return
      this.#take(reply)
      season(ACT).enter({ first: !!reply.is_first, servers: reply.serverList })
      fronts.scene_entered('JJCKuaFu4PVEScreen')
    },
    [raid_entry.over]: () => fronts.scene_entered('JJCKuaFu4PHScreen'),
  })

  /** Why she may not fight that boss now. */
  raid_refusal(stage: number): string | undefined {
    const { no_battle, first_enter } = retrv('UnionProxy')
    const raid = this.kfjjc4.raids.find((each) => each.stage === stage)
    if (no_battle && !first_enter) return Lang.uniontrail29
    if (stage > this.raids_open) return Lang.kfjjc431
    if (!raid || !lives_at(rebellious_raid, raid, clock.s_time)) return Lang.kfjjc453
    if (!this.raids_left) return Lang.kfjjc444
    return get_item_num(OZ_ITEM.pzs) ? undefined : Lang.kfjjc445
  }

  ask_raid(stage: number, type: raid_ask): void {
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC4_FRESH, stage, type })
  }

  fresh_kfjjc4 = answer<'SC_KFJJC4_FRESH'>({
    [raid_fight.done]: (reply, { request }) => {
      if (!reply.season) return
      this.#take(reply)
      if (Number(request.type) !== raid_ask.fight) return
      pay()
      fronts.close_pop('ActyJMWJQueenAlert')
      retrv('FubenProxy').start_pve_fight({ mode: rebellious_raid, stage_id: Number(request.stage) })
    },
    other: ({ state }) => fronts.float(reason(state)),
  })

  kfjjc4_on_battle = answer<'SC_KFJJC4_BATTLE'>({
    [raid_fight.done]: (reply, to) => this.#raided(reply, to),
    other: ({ state }) => {
      leave_battle()
      fronts.float(reason(state))
    },
  })

  #raided(reply: Replies['SC_KFJJC4_BATTLE'], { request }: Asked<Question<'SC_KFJJC4_BATTLE'>>): void {
    if (!reply.season) return
    this.#take(reply)
    const stage = Number(request.stage)
    const won = !Number(request.left)
    if (Number(request.type) === raid_ask.sweep) {
      pay()
      this.#show_sweep(stage, reply)
    } else {
      const { score, talents, awards } = reply
      const points = [
        [Lang.kfjjc514, score],
        [Lang.kfjjc040, talents],
      ] as const
      fronts.pop_view('FightResult2View', {
        ...season_result({ mode: rebellious_raid, won, title: Lang.kfjjc044, points, awards }),
        name: raid_row(rebellious_raid, stage)?.name,
      })
    }
    if (!won) return
    const content = { hurt: stage, user_name: retrv('GameProxy').user_name, act_id: ACT }
    WebTool.web_msg(content, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
  }

  /** A window that is still open shows the next one. */
  #show_sweep(stage: number, { score, talents, awards }: Replies['SC_KFJJC4_BATTLE']): void {
    const result = {
      name: raid_row(rebellious_raid, stage)?.name ?? '',
      score,
      talents,
      awards,
      left: this.raids_left,
      again: () => this.sweep_raid(stage),
    }
    fronts.close_pop('JJCKuaFu4SDPreAlert')
    if (checks.check_view_state('JJCKuaFu4KSRESAlert', 'alert')) fronts.fresh_view(result, 'JJCKuaFu4KSRESAlert')
    else fronts.pop_view('JJCKuaFu4KSRESAlert', result)
  }

  /** Fells a boss again whom she has felled before. */
  sweep_raid(stage: number): void {
    const refusal = this.raid_refusal(stage)
    if (refusal) fronts.float(refusal)
    else fronts.cs_data({ t: OZ_NETS.CS_KFJJC4_BATTLE, stage, type: raid_ask.sweep })
  }

  sc_kfjj4_task = answer<'SC_KFJJC4_TASK'>({
    [raid_task_claim.done]: (reply) => {
      if (reply.season) this.#take(reply)
    },
    [raid_task_claim.twice]: 'p0045',
    [raid_task_claim.early]: 'hd064',
    [raid_task_claim.not_reached]: 'p0160',
    other: 'xscb12',
  })

  /** How often she may still have other opponents today. */
  get god_lists_left(): number {
    return Math.max(0, players.get_vip_limit('gonghui_jjc_pope_refresh_limit') - this.kfjjc4.duels.refresh_num)
  }

  /** Why her gods may challenge nobody now. */
  get god_refusal(): string | undefined {
    if (this.kfjjc4.duels.fought >= GOD_RIVALS.battles)
      return this.god_lists_left ? Lang.challenger_renew : Lang.kfjjc327
    return Object.values(this.raid_gods.fighters).some(({ hp }) => hp > 0) ? undefined : Lang.kfjjc055
  }

  /** Whose gods hers meet. */
  #rival = 0

  get god_report(): { to_id: number } {
    return { to_id: this.#rival }
  }

  /** The list takes taps again once the request has ended, however it does. */
  challenge_gods(to_id: number): void {
    const cb = (): void => fronts.fresh_view('free', 'JJCKuaFu4PVEScreen')
    NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: OZ_NETS.CS_HSQX_BATTLE, to_id }, cb })
  }

  on_hsqx_battle = answer<'SC_HSQX_BATTLE'>({
    [god_duel.faulty]: 'getway06',
    [god_duel.closed]: 'kfjjc428',
    [god_duel.spent]: 'kfjjc309',
    [god_duel.asleep]: 'kfjjc054',
    [god_duel.fallen]: 'kfjjc055',
    [god_duel.beaten]: 'kfjjc062',
    [god_duel.done]: (reply, { request }) => this.#meet_gods(reply, Number(request.to_id)),
  })

  #meet_gods(reply: Replies['SC_HSQX_BATTLE'], to_id: number): void {
    const rival = reply.season?.duels.rivals.find((each) => each.to_id === to_id)
    if (!rival) return
    this.#take(reply)
    this.#rival = to_id
    show_enemy({ ...rival, rank: 0, combatData: { zl: rival.zhanli } })
    retrv('FubenProxy').start_hsqx_battle({
      act_id: ACT,
      my_zd_info: gods_in_battle(this.kfjjc4.power, this.raid_gods),
      enemy_zd_info: gods_in_battle(rival.zhanli, { fighters: rival.gods, talents: reply.skill }),
    })
  }

  on_hsqx_fightcb = answer<'SC_HSQX_FIGHT_JS'>({
    [god_duel.done]: (reply, { request }) => this.#gods_met(reply, Number(request.to_id), request.sl === 'succ'),
    other: () => {
      leave_battle()
      fronts.float(Lang.err01)
    },
  })

  #gods_met(reply: Replies['SC_HSQX_FIGHT_JS'], to_id: number, won: boolean): void {
    if (!reply.season) return
    const before = this.kfjjc4.duels.num
    this.#take(reply)
    const { rivals, num } = this.kfjjc4.duels
    const rival = rivals.find((each) => each.to_id === to_id)
    const standing = (fighters: RaidSeason['gods'] = {}) =>
      RAID_GODS.flatMap((id) => {
        const fighter = fighters[id]
        return fighter ? { name: god_row(id)?.name ?? '', ...fighter } : []
      })
    const result = season_result({
      mode: hsqx,
      won,
      blv: won ? rival?.bx_level : undefined,
      title: Lang.kfjjc044,
      points: [[Lang.kfjjc514, num - before]],
      awards: reply.awards,
      own: standing(this.raid_gods.fighters),
      theirs: standing(rival?.gods),
    })
    fronts.pop_view('FightResult2View', result)
    count_fights(1, Number(won))
  }

  on_hsqx_fresh = answer<'SC_HSQX_FRESH'>({
    [raid_rivals.closed]: 'uniontrail127',
    [raid_rivals.early]: 'kfjjc428',
    [raid_rivals.unfought]: 'kfjjc035',
    [raid_rivals.used_up]: 'unionjj41',
    [raid_rivals.too_poor]: () => jumps.open_shop_inquiry(),
    [raid_rivals.done]: (reply) => {
      if (reply.season) this.#take(reply)
    },
    other: 'err01',
  })
}
