/*
 * Keeps the player's state in a season of fights against waves by day, duels against other players
 * by night and trials of her gods. Entering fills that state, her energy and her gods before the
 * scene opens. Later answers about fights, opponents, boxes and claims go through functions of
 * `day_season`, whose result `#take` stores. A fight by day or by night needs two answers: the
 * first takes the tickets and starts the battle, the second settles it. Her gods' lives, talents
 * and points are not kept here but in the record that `JingJiProxy` holds for this act.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import type { Replies } from '#core/names/messages'
import type { GodsTold } from '#core/names/messages/arena'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer, entry_by_state } from '#core/net/answer'
import { refill_price } from '#core/prices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { MOST_ENERGY } from '#core/tools/energy'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { open } from '#core/tools/open'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { buy_tries } from '#core/tools/tries'
import { lineup_asks } from '#hero/state/lineups'
import { leave_battle, refused, refused_otherwise } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { DAY_TASK_DOTS, DAY_TASKS, DAY_TICKET, day_fight, day_multiple, NIGHT_TICKET, TICKETS } from '../day_rules'
import { is_cleared, stage_lives } from '../god_stages'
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
import type { Rival } from '../rivals'
import { season_result } from '../season_rules'
import { read_lists, season, season_day } from '../seasons'
import { show_wave_result } from '../wave_result'
import { has_passed, taken_of_boss, wave_left } from '../waves'
import type { Wounded } from '../wounded'
import {
  are_others_due,
  begun,
  claimed,
  type DaySeason,
  duelled,
  entered,
  fought,
  NOTHING,
  opened,
  renewed,
  repeated,
  tried,
} from './day_season'
import { light_streak } from './dots'
import { ask_for_duel, gods_in_battle, show_enemy } from './fights'
import { fighters_of, talents_of } from './sent_gods'

const ACT = arena_act.day_and_night
const { dnpve, dnpvp, hylx } = battle_mode

const stars = (): number => retrv('HeroProxy').get_hero_csstar(DAY_HERO)
/**
 * Callers give the number to spend as a positive count, and they call this only once the server
 * has answered, so a refused request costs nothing here.
 */
const pay = (item_id: number, num: number): void => retrv('PackProxy').change_item([{ item_id, num }])

/** The season of day and night. */
export class DayAndNight {
  /**
   * This class replaces it as a whole. The handlers for a day fight and for a sweep keep the old
   * object and compare it with the new one, so changing it in place would spoil what they show.
   */
  kfjjc3 = NOTHING
  /** Energy for the trials of her gods. */
  hxhn_numl = 0

  /** Only the server knows how often she may. */
  buy_energy(): void {
    const { refills: bought } = this.kfjjc3
    const act_id = retrv('Acty2Proxy').check_acty_by_type(ACT)
    const ask = { t: OZ_NETS.CS_TOWER_TYAO, item_id: OZ_ITEM.hxhn, num: 1, act_id }
    buy_tries({ item: OZ_ITEM.hxhn, limit: Infinity, bought, price: refill_price, question: Lang.dn_refill, ask })
  }

  /**
   * Raises the count of refills, on which the next price rests, together with the energy. The
   * energy is added without a cap: with 10 left, two refills give 10 + 2 * `MOST_ENERGY`.
   */
  refilled(times: number): void {
    this.kfjjc3 = { ...this.kfjjc3, refills: this.kfjjc3.refills + times }
    this.#set_energy(this.hxhn_numl + times * MOST_ENERGY)
  }

  /**
   * Entering, refills and trials all set the energy here, so that the notice goes out with each
   * change. A cost above what is left ends at zero: 5 - 8 is kept as 0.
   */
  #set_energy(num: number): void {
    this.hxhn_numl = Math.max(0, num)
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.hxhn)
  }

  /**
   * Fetched from the proxy at each use; what is taken into it here is therefore seen by others who
   * ask for the record of this act.
   */
  get day_gods(): Wounded {
    return retrv('JingJiProxy').wounded(ACT)
  }

  /** Fights by day that she still has today. */
  get day_fights(): number {
    // The limit may be below what she has already fought; with a limit of 5 and 6 fights this
    // gives 0, not -1.
    return Math.max(0, players.get_vip_limit('dayandnight_pve') - this.kfjjc3.pve_num)
  }

  /** So often all awards count today. */
  get kfjjc3_bs(): number {
    return day_multiple(season_day(ACT))
  }

  #take(season: DaySeason): void {
    // The state must be stored before the dots are lit, because `day_tasks` reads it from the
    // field.
    this.kfjjc3 = season
    // `DAY_TASKS` and `DAY_TASK_DOTS` are paired by position: the kind of task at place 1 lights
    // the dot at place 1. A change to one list needs the same change in the other.
    for (const [place, type] of DAY_TASKS.entries()) light(DAY_TASK_DOTS[place] ?? '', any_ready(this.day_tasks(type)))
  }

  /**
   * Missing god data is not skipped but passed on as an empty list and zero revivals. Talents and
   * points are left out here, as they come with other answers.
   */
  #take_gods({ god_info = [], revive = 0 }: Partial<GodsTold> = {}): void {
    this.day_gods.take({ fighters: fighters_of(god_info), revived: revive })
  }

  /**
   * Progress is counted per kind, not per task, so all rows of a kind share `now`. With a count of
   * 3, a row that needs 2 is reached and one that needs 5 is not, while both show 3.
   */
  day_tasks(kind: number) {
    const { tasks, claimed: done } = this.kfjjc3
    // The rows are fetched only if the table is there; otherwise the list is empty.
    const rows = ApiTool.getAPI2('ACTY146_TASK') ? ApiTool.getAPINodes('ACTY146_TASK', { act_id: ACT, type: kind }) : []
    return (rows ?? []).map((row) => ({
      ...row,
      now: tasks[kind] ?? 0,
      need: row.num,
      done: done.includes(row.id),
    }))
  }

  inti_kfjjc3_main = answer<'SC_KFJJC3_MAIN'>({
    [season_entry.closed]: 'p0013',
    // Called for its effect alone: the result of the check is dropped.
    [season_entry.locked]: () => void open.check_fun_open(MODULE_NAME.dayandnight),
    [season_entry.settling]: 'kfjjc301',
    [season_entry.open]: (reply) => this.#entered(reply),
    // A season that is over has no state to enter, so its ranking is asked for instead, and
    // `inti_kfjjc3_show` opens the closing scene.
    [season_entry.over]: () => fronts.enter_by({ t: OZ_NETS.CS_KFJJC3_PH }),
  })

  /**
   * An answer without a server list changes nothing and opens nothing. The scene change stands
   * last, so that the scene finds the season, the gods and the rankings already filled.
   */
  #entered(reply: Replies['SC_KFJJC3_MAIN']): void {
    if (!reply.serverList) return
    this.#take(entered(this.kfjjc3, reply))
    this.#set_energy(reply.energy)
    this.#take_gods(reply.god_data)
    this.day_gods.take({ talents: talents_of(reply.skill), points: reply.skill_res })
    const { is_first, serverList: servers, gh_awake_data: awakenings = {}, login_lq: claimed_days = [] } = reply
    season(ACT).enter({ first: !!is_first, servers, awakenings, login_days: season_day(ACT), claimed_days })
    light_streak(ACT)
    const { user_rank, gh_rank, user_huanying_rank: damage_rank, likeNum } = reply
    const own = { my_num: reply.self_point }
    // Likes are added only if the answer brings them; spreading `undefined` adds no key at all,
    // rather than one with an empty value.
    season(ACT).kfjjc_rank(read_lists({ user_rank, gh_rank, damage_rank, own, ...(likeNum && { likeNum }) }))
    // The scene is opened together with requests for both lineups, the one for the day and the one
    // for the night.
    fronts.scene_change('JJCKuaFu3MainScreen', { net: lineup_asks([lingyao_team.dnpve, lingyao_team.dnpvp]) })
  }

  /** Its ranking. Who has asked for the season finds it over. */
  inti_kfjjc3_show({ result }: Replies['SC_KFJJC3_PH']): void {
    // A missing rank becomes `NaN` and an unranked 0 stays 0; `|| undefined` turns both into "no
    // rank".
    if (result) season(ACT).kfjjc_rank(read_lists(result), Number(result.own?.rank) || undefined)
    fronts.scene_change('JJCKuaFu3ShowScreen')
  }

  /**
   * Has to stand above the answer tables that name it: fields are set up in order, and those
   * tables read it while the object is being built. Below them, construction would throw.
   */
  readonly #spent = (): void => fronts.float(players.is_top_vip ? Lang.kfjjc319 : Lang.kfjjc320)

  init_kfjjc3_pve = answer<'SC_KFJJC3_PVE'>({
    [day_fight.closed]: 'p0013',
    [day_fight.spent]: this.#spent,
    [day_fight.no_tickets]: 'kfjjc321',
    [day_fight.used_up]: 'kfjjc019',
    [day_fight.begun]: (reply) => {
      if (!reply.pve_num) return
      // Taken before the wave is read, since the battle must start from the wave in the new state,
      // not from the one she saw before.
      this.#take(begun(this.kfjjc3, reply))
      const { round_num, wave_num, boss_hp } = this.kfjjc3.wave
      pay(DAY_TICKET, TICKETS)
      fronts.close_pop('ActyJMWJQueenAlert')
      // The battle gets its own copy of the boss's lives, so that changes to that list during the
      // fight do not reach the kept state.
      retrv('FubenProxy').start_pve_fight({
        mode: dnpve,
        stage_id: wave_num,
        battle_id: round_num,
        boss_hp: [...boss_hp],
      })
    },
  })

  kfjjc3_pve_cb = answer<'SC_KFJJC3_PVE_JS'>({
    [day_result.closed]: refused('p0013'),
    [day_result.faulty]: refused('err01'),
    [day_result.void]: [
      'kfjjc322',
      () => {
        // After a void fight the kept state can't be relied on, so the season is entered again and
        // `#entered` fills it anew.
        leave_battle()
        fronts.cs_data({ t: OZ_NETS.CS_KFJJC3_MAIN })
      },
    ],
    [day_result.done]: (reply) => this.#fought_by_day(reply),
    other: refused_otherwise,
  })

  #fought_by_day(reply: Replies['SC_KFJJC3_PVE_JS']): void {
    // Compared with `undefined`, because a fight that brings 0 points must still be settled and
    // shown.
    if (reply.addPoint === undefined) return
    const { wave } = this.kfjjc3
    this.#take(fought(this.kfjjc3, reply))
    const now = this.kfjjc3.wave
    // Once the wave is passed, the new lives belong to the next one, so none are left of the old.
    // From [50, 20, 0] to [30, 0, 0] in the same wave one has been felled, the third having been
    // dead before; if the wave is passed, both living ones count.
    const lives = has_passed(wave, now) ? [] : now.boss_hp
    show_wave_result({
      mode: dnpve,
      scene: 'JJCKuaFu3PVEScreen',
      before: wave,
      now,
      felled: wave.boss_hp.filter((life, place) => life && !lives[place]).length,
      damage: reply.now_damage,
      left: wave_left(dnpve, now),
      awards: reply.awards,
      points: reply.addPoint,
    })
  }

  kfjjc3_pve_yj = answer<'SC_KFJJC3_KSTZ'>({
    [day_sweep.faulty]: 'err01',
    [day_sweep.bad]: 'err01',
    [day_sweep.closed]: 'p0013',
    [day_sweep.spent]: 'kfjjc309',
    [day_sweep.none_left]: 'kfjjc019',
    [day_sweep.used_up]: 'kfjjc327',
    [day_sweep.no_tickets]: 'kfjjc321',
    [day_sweep.unfought]: 'kfjjc359',
    [day_sweep.done]: (reply) => {
      if (!reply.num) return
      // Kept for the view, which shows differences: points going from 120 to 150 are shown as 30,
      // and the wave named there is the one she had reached before the sweep.
      const before = this.kfjjc3
      this.#take(repeated(before, reply))
      // A sweep costs as much as its fights one by one: three of them take 3 * `TICKETS`.
      pay(DAY_TICKET, TICKETS * reply.num)
      const { wave, point } = this.kfjjc3
      fronts.pop_view('JJCKuaFu3KSRESAlert', {
        num: reply.num,
        awards: reply.awards,
        points: point[0] - before.point[0],
        round_num: before.wave.round_num,
        wave_num: before.wave.wave_num,
        multiple: this.kfjjc3_bs,
        taken: taken_of_boss(dnpve, before.wave, wave),
        left: this.day_fights,
      })
    },
  })

  /** Whom she challenges. */
  #rival: Rival | undefined

  challenge_by_night(rival: Rival): void {
    // Remembered because the answer that begins the duel is read for the lineup only; who the
    // opponent is comes from here.
    this.#rival = rival
    ask_for_duel({ t: OZ_NETS.CS_KFJJC3_PVP, to_id: rival.to_id }, 'JJCKuaFu3PVPScreen')
  }

  kfjjc3_pvp_info = answer<'SC_KFJJC3_PVP'>({
    [night_duel.closed]: 'p0013',
    [night_duel.begun]: ({ combatData }) => {
      if (!combatData) return
      pay(NIGHT_TICKET, TICKETS)
      const rival = this.#rival
      // The strength on display comes from the list she chose from, while the battle below is
      // fought with the lineup in the answer.
      show_enemy({ ...rival, rank: 0, combatData: { zl: rival?.zhanli } })
      retrv('FubenProxy').init_pvp_fight({ combatData }, dnpvp)
    },
    [night_duel.spent]: this.#spent,
    [night_duel.changed]: 'kfjjc357',
  })

  /**
   * Names the opponent last challenged, by player and by entry in the list. Both are undefined
   * before the first challenge.
   */
  get night_report(): object {
    return { to_id: this.#rival?.to_id, pvp_id: this.#rival?.id }
  }

  kfjjc3_pvp_cb = answer<'SC_KFJJC3_PVP_JS'>({
    [night_result.done]: (reply, { request }) => {
      // The server's verdict goes before the one sent with the request, which counts only if the
      // answer has none.
      const sl = reply.sl ?? request.sl
      const won = sl === 'succ'
      this.#take(duelled(this.kfjjc3, Number(request.pvp_id), won))
      fronts.pop_view('FightResult2View', { mode: dnpvp, sl })
    },
    [night_result.spent]: refused('kfjjc327'),
    other: refused('err01'),
  })

  /** She needs opponents: none have come yet, or she has emptied all boxes. */
  meet_others(): void {
    if (are_others_due(this.kfjjc3)) fronts.cs_data({ t: OZ_NETS.CS_KFJJC3_PVP_SX, type: 0 })
  }

  kfjjc3_pvp_sx = answer<'SC_KFJJC3_PVP_SX'>({
    [night_rivals.closed]: 'p0013',
    [night_rivals.done]: (reply) => {
      if (!reply.data) return
      // A renewal without a cost is free and takes nothing from the bag.
      if (reply.cost_num) pay(OZ_ITEM.zyb, reply.cost_num)
      this.#take(renewed(this.kfjjc3, reply))
    },
    [night_rivals.faulty]: 'err01',
    [night_rivals.failed]: 'kfjjc355',
    [night_rivals.used_up]: 'kfjjc325',
    [night_rivals.begun]: 'kfjjc324',
    [night_rivals.too_poor]: jumps.offer_gold,
    [night_rivals.refused]: 'kfjjc355',
  })

  kfjjc3_lq = answer<'SC_KFJJC3_LQ'>({
    [plain_outcome.done]: (_, { request }) => {
      // The box is marked as opened first, because `meet_others` judges by the new state whether
      // opponents are due; after the last box it asks for them at once.
      this.#take(opened(this.kfjjc3, Number(request.pvp_id)))
      this.meet_others()
    },
    other: 'err01',
  })

  /** Her gods fight the boss of a stage. */
  start_trial(stage: number): void {
    // A stage without an entry starts at step 1 with no recorded lives.
    const { step_id = 1, blood = [] } = this.kfjjc3.stages[stage] ?? {}
    retrv('FubenProxy').start_hylx_battle({
      stage_id: stage,
      step_id,
      blood: [...blood],
      act_id: ACT,
      my_zd_info: gods_in_battle(retrv('HeroProxy').teamzl, this.day_gods),
    })
  }

  kfjjc3_pvp2_cb = answer<'SC_KFJJC3_PVP2_JS'>({
    [god_trial.faulty]: refused('err01'),
    [god_trial.no_fighter]: refused('kfjjc380'),
    [god_trial.locked]: refused('kfjjc381'),
    [god_trial.short]: refused('swjg039'),
    [god_trial.cleared]: refused('swjg041'),
    [god_trial.recovering]: refused('swjg042'),
    // The stage is taken from the request and overrides whatever the answer says about it.
    [god_trial.done]: (reply, { request }) => this.#tried({ ...reply, stage_id: Number(request.stage_id) }),
  })

  #tried(reply: Replies['SC_KFJJC3_PVP2_JS']): void {
    const { stage_id, update, userData, costNum = 0, point, awards, extraAwards } = reply
    if (!userData) return
    // Read before the state is replaced: `tried` may move her to another step, while the result
    // must show the one she has just fought.
    const step = this.kfjjc3.stages[stage_id]?.step_id ?? 1
    const blood = update?.blood ?? []
    const beaten = update?.revive_flag === 1 || is_cleared({ step_id: step, blood, revive_time: 0 })
    this.#take(tried(this.kfjjc3, reply, beaten))
    this.#take_gods(userData)
    this.#set_energy(this.hxhn_numl - costNum)
    const { fighters } = this.day_gods
    // The boss comes first and the guards after it, in the order of `blood`. Stages count from 1
    // and the names from 0, so stage 2 uses the name at place 1.
    const names = [Lang.kfjjc388[stage_id - 1], ...Lang.swjg045.map((guard: string) => Lang.kfjjc389 + guard)]
    const full = stage_lives(ACT, stage_id, step)
    // A beaten stage lists no enemies. Otherwise each life stands beside its full value, or beside
    // itself where the table has none, so that it shows as full.
    const theirs = beaten ? [] : blood.map((hp, place) => ({ name: names[place] ?? '', hp, max: full[place] ?? hp }))
    const result = season_result({
      mode: hylx,
      won: beaten,
      title: Lang.kfjjc044,
      points: [[Lang.kfjjc372, point]],
      awards,
      extra: { title: texts.format(Lang.kfjjc382, stars()), awards: extraAwards },
      own: DAY_GODS.flatMap((id) => {
        // Gods without a fighter are dropped by the empty list; the others keep the order of
        // `DAY_GODS`.
        const fighter = fighters[id]
        return fighter ? { name: god_row(id)?.name ?? '', ...fighter } : []
      }),
      theirs,
    })
    fronts.pop_view('FightResult2View', result)
  }

  kfjjc3_zyz = answer<'SC_KFJJC3_ZYZ'>({
    [god_energy.done]: (reply) => {
      if (!reply.lq_id) return
      this.#take(claimed(this.kfjjc3, reply))
      const { points } = this.day_gods
      // Without a new total her points stay as they are and nothing floats. With one, only the
      // gain is told: from 12 to 15 it says 3.
      const { talent_num = points } = reply
      this.day_gods.take({ points: talent_num })
      if (talent_num > points) fronts.float(`${Lang.kfjjc375}${talent_num - points}`)
    },
    other: entry_by_state('kfjjc374'),
  })
}
