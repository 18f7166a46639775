import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import type { Question, Replies } from '#core/names/messages'
import type { DaySeason } from '#core/names/messages/arena'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import type { Asked } from '#core/net/dispatch'
import { NetLoader } from '#core/net/NetLoader'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { clock } from '#core/tools/clock'
import { light } from '#core/tools/dots'
import { MOST_ENERGY, regained } from '#core/tools/energy'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import { buy_tries } from '#core/tools/tries'
import { leave_battle, refused, refused_otherwise } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import {
  DAY_SUPPORT,
  DAY_TASKS,
  DAY_TICKET,
  day_fight,
  NIGHT_TICKET,
  OTHERS_PRICE,
  REFILLS,
  refill_price,
  TICKETS,
} from '../day_rules'
import { stage_lives } from '../god_stages'
import { DAY_GODS, DAY_HERO, god_row } from '../gods'
import {
  day_result,
  day_sweep,
  god_energy,
  god_trial,
  night_duel,
  night_result,
  night_rivals,
  season_entry,
} from '../outcomes'
import { season_result, star_bonus } from '../season_rules'
import { season } from '../seasons'
import { after_battle, has_passed, read_lives, wave_left, wave_of } from '../waves'
import type { Wounded } from '../wounded'
import { gods_in_battle, show_enemy } from './fights'

const ACT = arena_act.day_and_night
const { dnpve, dnpvp, hylx } = battle_mode

const NOTHING: DaySeason = {
  wave: { round_num: 1, wave_num: 1, boss_hp: [], boss_damage: 0, wave_is_ok: 0 },
  pve_num: 0,
  point: [0, 0],
  rivals: [],
  step: 0,
  succ: 0,
  fail: 0,
  refresh_num: 0,
  power: 0,
  gods: {},
  revive: 0,
  skill: {},
  skill_res: 0,
  god_point: 0,
  stages: {},
  tasks: {},
  claimed: [],
  energy: { num: 0, time: 0 },
  refills: 0,
  multiple: 1,
}

const stars = (): number => retrv('HeroProxy').get_hero_csstar(DAY_HERO)
const pay = (item_id: number, num: number): void => retrv('PackProxy').change_item([{ item_id, num }])

/** The season of day and night. */
export class DayAndNight {
  kfjjc3: DaySeason = NOTHING

  /** Energy for the trials of her gods. */
  get hxhn_numl(): number {
    const { energy } = this.kfjjc3
    return energy.time ? regained(energy, clock.s_time).num : energy.num
  }

  buy_energy(): void {
    const { refills: bought } = this.kfjjc3
    buy_tries({ item: OZ_ITEM.hxhn, limit: REFILLS, bought, price: refill_price, question: Lang.dn_refill })
  }

  refilled(times: number): void {
    const { energy, refills } = this.kfjjc3
    const { num, time } = regained(energy, clock.s_time)
    this.kfjjc3 = { ...this.kfjjc3, energy: { num: num + times * MOST_ENERGY, time }, refills: refills + times }
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.hxhn)
  }

  get day_gods(): Wounded {
    return retrv('JingJiProxy').wounded(ACT)
  }

  /** Fights by day that she still has today. */
  get day_fights(): number {
    return Math.max(0, players.get_vip_limit('dayandnight_pve') - this.kfjjc3.pve_num)
  }

  #take({ season: news }: { season: DaySeason }): void {
    this.kfjjc3 = news
    const { gods, revive, skill, skill_res } = news
    this.day_gods.take({ fighters: gods, revived: revive, talents: skill, points: skill_res })
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.hxhn)
    for (const [place, type] of DAY_TASKS.entries()) light(`risk_kfjjc3_lxdl_${place}`, any_ready(this.day_tasks(type)))
  }

  day_tasks(kind: number) {
    const { tasks, claimed } = this.kfjjc3
    const rows = ApiTool.getAPI2('ACTY146_TASK') ? ApiTool.getAPINodes('ACTY146_TASK', { act_id: ACT, type: kind }) : []
    return (rows ?? []).map((row) => ({
      ...row,
      now: tasks[kind] ?? 0,
      need: row.num,
      done: claimed.includes(row.id),
    }))
  }

  inti_kfjjc3_main = answer<'SC_KFJJC3_MAIN'>({
    [season_entry.closed]: 'p0013',
    [season_entry.locked]: () => void open.check_fun_open(MODULE_NAME.dayandnight),
    [season_entry.settling]: 'kfjjc301',
    [season_entry.open]: (reply) => {
      if (!reply.season) return
      this.#take(reply)
      const { is_first, serverList: servers, gh_awake_data: awakenings, login_days, login_lq: claimed_days } = reply
      season(ACT).enter({ first: !!is_first, servers, awakenings, login_days, claimed_days })
      const lineups = [lingyao_team.dnpve, lingyao_team.dnpvp]
      fronts.scene_entered('JJCKuaFu3MainScreen', {
        net: lineups.map((team_id) => ({ t: OZ_NETS.CS_QUEUE_INFO, team_id, skip: true })),
      })
    },
    [season_entry.over]: () => fronts.scene_entered('JJCKuaFu3ShowScreen'),
  })

  readonly #day_refusals = answer<'SC_KFJJC3_PVE'>({
    [day_fight.spent]: () => fronts.float(players.get_vip_limit('dayandnight_pve') ? Lang.kfjjc319 : Lang.kfjjc320),
    [day_fight.no_tickets]: 'kfjjc321',
    [day_fight.closed]: () => fronts.float(Lang.kfjjc317 + Lang.kfjjc318),
    [day_fight.begun]: null,
    other: 'p0013',
  })

  init_kfjjc3_pve(reply: Replies['SC_KFJJC3_PVE']): void {
    this.#day_refusals(reply)
    if (reply.state !== day_fight.begun || !reply.season) return
    this.#take(reply)
    const { round_num, wave_num, boss_hp } = this.kfjjc3.wave
    pay(DAY_TICKET, TICKETS)
    fronts.close_pop('ActyJMWJQueenAlert')
    retrv('FubenProxy').start_pve_fight({
      mode: dnpve,
      stage_id: wave_num,
      battle_id: round_num,
      boss_hp: [...boss_hp],
    })
  }

  kfjjc3_pve_cb = answer<'SC_KFJJC3_PVE_JS'>({
    [day_result.closed]: refused('p0013'),
    [day_result.faulty]: refused('err01'),
    [day_result.void]: (reply) => {
      leave_battle()
      if (reply.season) this.#take(reply)
      fronts.float(Lang.kfjjc322)
    },
    [day_result.done]: (reply, to) => this.#fought_by_day(reply, to),
    other: refused_otherwise,
  })

  #fought_by_day(reply: Replies['SC_KFJJC3_PVE_JS'], { request }: Asked<Question<'SC_KFJJC3_PVE_JS'>>): void {
    if (!reply.season) return
    const { wave, point } = this.kfjjc3
    this.#take(reply)
    const { wave: now, point: gained } = this.kfjjc3
    const passed = has_passed(wave, now)
    const left = passed ? wave.boss_hp.map(() => 0) : now.boss_hp
    const name = texts.format(Lang.kfjjc348, wave.round_num, wave.wave_num)
    fronts.pop_view('FightResult2View', {
      mode: dnpve,
      sl: true,
      awards: reply.awards,
      need_arr: [fight_result_type.jzjiesuan],
      name,
      benci: wave.boss_hp.filter((life, place) => life && !left[place]).length,
      boss_damage: reply.now_damage,
      res_hp: passed ? 0 : wave_left(dnpve, after_battle(dnpve, wave, read_lives(request.blood))),
      add_jf: gained[0] - point[0],
      notice: OZ_NOTICE.FRESH_VIEW,
      sdata: passed ? 'passed' : undefined,
      stype: 'JJCKuaFu3PVEScreen',
    })
  }

  kfjjc3_pve_yj = answer<'SC_KFJJC3_KSTZ'>({
    [day_sweep.closed]: 'p0013',
    [day_sweep.spent]: 'kfjjc309',
    [day_sweep.night]: () => fronts.float(Lang.kfjjc317 + Lang.kfjjc318),
    [day_sweep.no_tickets]: 'kfjjc321',
    [day_sweep.unfought]: 'kfjjc359',
    [day_sweep.done]: (reply) => {
      if (!reply.season) return
      const before = this.kfjjc3
      this.#take(reply)
      pay(DAY_TICKET, TICKETS * reply.num)
      const { wave, point, multiple } = this.kfjjc3
      const boss = wave_of(dnpve, before.wave).monsters.length === 1
      fronts.pop_view('JJCKuaFu3KSRESAlert', {
        num: reply.num,
        awards: reply.awards,
        points: point[0] - before.point[0],
        round_num: wave.round_num,
        wave_num: wave.wave_num,
        multiple,
        left: boss ? wave_left(dnpve, wave) : undefined,
      })
    },
    other: 'err01',
  })

  /** Whom she challenges. */
  #rival = 0

  challenge_by_night(to_id: number): void {
    const cb = (): void => fronts.fresh_view('free', 'JJCKuaFu3PVPScreen')
    NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: OZ_NETS.CS_KFJJC3_PVP, to_id }, cb })
  }

  kfjjc3_pvp_info = answer<'SC_KFJJC3_PVP'>({
    [night_duel.closed]: 'p0013',
    [night_duel.begun]: (reply, { request }) => {
      const { combatData, gh_awake_data, inspire_num } = reply
      if (!combatData) return
      this.#rival = Number(request.to_id)
      pay(NIGHT_TICKET, TICKETS)
      const rival = this.kfjjc3.rivals.find(({ to_id }) => to_id === this.#rival)
      show_enemy({ ...rival, rank: 0, combatData: { zl: rival?.zhanli } })
      retrv('FubenProxy').init_pvp_fight({ combatData: { ...combatData, gh_awake_data, inspire_num } }, dnpvp)
    },
    [night_duel.no_tickets]: 'kfjjc321',
    [night_duel.changed]: 'kfjjc357',
  })

  get night_report(): object {
    return { to_id: this.#rival }
  }

  kfjjc3_pvp_cb = answer<'SC_KFJJC3_PVP_JS'>({
    [night_result.done]: (reply, { request }) => {
      if (!reply.season) return
      this.#take(reply)
      fronts.pop_view('FightResult2View', { mode: dnpvp, sl: request.sl })
    },
    [night_result.spent]: refused('kfjjc327'),
    other: refused('err01'),
  })

  kfjjc3_pvp_sx = answer<'SC_KFJJC3_PVP_SX'>({
    [night_rivals.done]: (reply) => {
      if (!reply.season) return
      pay(OZ_ITEM.zyb, OTHERS_PRICE)
      this.#take(reply)
    },
    [night_rivals.used_up]: 'kfjjc325',
    [night_rivals.short]: () => fronts.float(texts.format(Lang.jjc94, get_item_name(itemtype.ITEM, OZ_ITEM.zyb))),
    other: 'kfjjc355',
  })

  kfjjc3_lq = answer<'SC_KFJJC3_LQ'>({
    [plain_outcome.done]: (reply) => {
      if (reply.season) this.#take(reply)
    },
    other: 'err01',
  })

  /** Her gods fight the boss of a stage. */
  start_trial(stage: number): void {
    const { power, stages } = this.kfjjc3
    const { step_id = 1, blood = [] } = stages[stage] ?? {}
    retrv('FubenProxy').start_hylx_battle({
      stage_id: stage,
      step_id,
      blood: [...blood],
      act_id: ACT,
      my_zd_info: gods_in_battle(power, this.day_gods),
    })
  }

  kfjjc3_pvp2_cb = answer<'SC_KFJJC3_PVP2_JS'>({
    [god_trial.faulty]: refused('err01'),
    [god_trial.no_fighter]: refused('kfjjc380'),
    [god_trial.short]: refused('swjg039'),
    [god_trial.cleared]: refused('swjg041'),
    [god_trial.recovering]: refused('swjg042'),
    [god_trial.done]: (reply, { request }) => {
      if (!reply.season) return
      const stage = Number(request.stage_id)
      const step = this.kfjjc3.stages[stage]?.step_id ?? 1
      this.#take(reply)
      const { beaten, point, awards } = reply
      const { fighters } = this.day_gods
      const blood = beaten ? [] : (this.kfjjc3.stages[stage]?.blood ?? [])
      const names = [Lang.kfjjc388[stage - 1], ...Lang.swjg045.map((guard: string) => Lang.kfjjc389 + guard)]
      const full = stage_lives(ACT, stage, step)
      fronts.pop_view('FightResult2View', {
        ...season_result({
          mode: hylx,
          won: beaten,
          title: Lang.kfjjc044,
          points: [[Lang.kfjjc372, point]],
          awards,
          extra: {
            title: texts.format(Lang.kfjjc382, stars()),
            item: star_bonus(DAY_SUPPORT, stars())?.extra_item ?? '',
          },
          own: DAY_GODS.flatMap((id) => {
            const fighter = fighters[id]
            return fighter ? { name: god_row(id)?.name ?? '', ...fighter } : []
          }),
          theirs: blood.map((hp, place) => ({ name: names[place] ?? '', hp, max: full[place] ?? hp })),
        }),
      })
    },
  })

  kfjjc3_zyz = answer<'SC_KFJJC3_ZYZ'>({
    [god_energy.done]: (reply) => {
      if (!reply.season) return
      const before = this.kfjjc3.skill_res
      this.#take(reply)
      const won = this.kfjjc3.skill_res - before
      if (won > 0) fronts.float(`${Lang.kfjjc375}${won}`)
    },
    other: ({ state }) => fronts.float(Lang.kfjjc374[state] ?? Lang.err01),
  })
}
