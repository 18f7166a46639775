/*
 * Keeps the state of one raid season: fights against bosses, and duels of her gods with those of
 * other players. Answers from the server pass with the old season through helpers such as
 * `entered` and `fought`, and `#take` stores what they return. A raid that is fought runs from
 * `ask_raid` over `fresh_kfjjc4` into battle and ends in `#raided`; a sweep goes straight from
 * `sweep_raid` to the battle answer. A duel needs `challenge_gods` first, since the later answer
 * is matched with the opponent remembered there. The health and talents of her gods lie outside
 * the season, in a record from `JingJiProxy`.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { tell_blows } from '#core/chat/tell_blows'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { frame_dots } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import type { Question, Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { leave_battle, refused, spent_today } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { god_row, RAID_HERO } from '../gods'
import { god_entry, raid_entry, raid_rivals, raid_task_claim, raid_visit } from '../outcomes'
import { GOD_RIVALS, god_duel, is_swept, raid_ask, raid_end, raid_fight, raid_task, raid_tasks } from '../raid_rules'
import { lives_at, raid_row, seen } from '../raids'
import { season_result } from '../season_rules'
import { season } from '../seasons'
import { show_swept_raid } from '../swept_raid'
import type { Wounded } from '../wounded'
import { ask_for_duel, gods_in_battle, show_enemy } from './fights'
import {
  entered,
  fought,
  type GodRival,
  gods_entered,
  gods_met,
  gods_renewed,
  NOTHING,
  type RaidSeason,
} from './raid_season'
import { fighters_of, talents_of } from './sent_gods'

const ACT = arena_act.raids
const { rebellious_raid, hsqx } = battle_mode

/**
 * Gives a bare number the shape of an award list, so that views need only one form. Zero or a
 * missing number gives an empty list, not an award of nothing; 30 gives one entry with `shuliang`
 * 30.
 */
const coins = (num?: number): Award[] => (num ? [{ type: itemtype.ITEM, id: OZ_ITEM.zuyub, shuliang: num }] : [])

/** The season of raids. */
export class Raids {
  kfjjc4: RaidSeason = NOTHING

  /**
   * Looked up under `ACT` at every use and not part of `kfjjc4`, so replacing the season leaves
   * her gods' health and points as they are.
   */
  get raid_gods(): Wounded {
    return retrv('JingJiProxy').wounded(ACT)
  }

  /** Raids that she still has today. */
  get raids_left(): number {
    // A limit of 5 with 3 raids counted leaves 2. Should the count pass the limit, the result
    // stays 0 and does not turn negative.
    return Math.max(0, players.get_vip_limit('counter_insurgency_limit') - this.kfjjc4.today)
  }

  /** The last boss that she may fight: the server tells of no other. */
  get raids_open(): number {
    // The 1 covers the time before any answer: with an empty list the first boss counts as open.
    // Stages 1, 2 and 3 give 3.
    return Math.max(1, ...this.kfjjc4.raids.map(({ stage }) => stage))
  }

  /**
   * Within this class the one place that assigns `kfjjc4`, so that the light for the tasks and the
   * timers follow every change. Callers hand over a new object; a season altered in place would be
   * taken for the same one and skipped.
   */
  #take(season: RaidSeason): void {
    if (season === this.kfjjc4) return
    this.kfjjc4 = season
    // `raid_tasks` reads `this.kfjjc4`, so the light is right only after the assignment above.
    if (ApiTool.getAPI2('KFJJC4TASK')) light('risk_kfjjc4_task', any_ready(this.raid_tasks), { kept: true })
    // Bosses whose `cold_time` has been reached need no timer. The others get one under their
    // stage as id.
    const resting = season.raids.filter(({ cold_time }) => cold_time > server_clock.s_time)
    timers.add_auto_r(resting.map(({ stage: id, cold_time: time }) => ({ type: auto_type.kfjjc4, id, time })))
  }

  /** A boss has gathered its strength. */
  raid_rested(): void {
    light(frame_dots.raids, this.raids_left > 0)
  }

  get raid_tasks() {
    // Her VIP level is no count of the season. It is laid over the counts last and so replaces
    // whatever stands under that kind.
    const counts = { ...this.kfjjc4.counts, [raid_task.vip]: retrv('GameProxy').user_vip }
    return raid_tasks(counts, this.kfjjc4.claimed)
  }

  /** There is nothing to see there. */
  readonly #closed = (): void => light('risk_kfjjc4_first', false, { kept: true })

  /**
   * The table reads `this.#closed` while the instance is being built, so that field must stay
   * declared above this one; the other way round, building a `Raids` would throw.
   */
  init_kfjjc4_main = answer<'SC_KFJJC4_MAIN'>({
    [raid_entry.closed]: 'kfjjc427',
    [raid_entry.early]: ['kfjjc428', this.#closed],
    [raid_entry.settling]: ['kfjjc442', this.#closed],
    [raid_entry.open]: (reply) => {
      // The season is stored before the scene changes, so the screen finds the new state when it
      // opens.
      this.#take(entered(this.kfjjc4, reply))
      if (reply.serverList) season(ACT).enter({ first: !!reply.is_first, servers: reply.serverList })
      fronts.scene_change('JJCKuaFu4PVEScreen')
    },
    [raid_entry.over]: () => fronts.scene_change('JJCKuaFu4PHScreen'),
  })

  /** Why she may not fight that boss now. */
  raid_refusal(stage: number): string | undefined {
    // The first reason that holds wins, and `undefined` means that she may fight. The ticket comes
    // last: she hears of a missing one only if nothing else stands in the way.
    const { no_battle, first_enter } = retrv('UnionProxy')
    const raid = this.kfjjc4.raids.find((each) => each.stage === stage)
    if (no_battle && !first_enter) return Lang.uniontrail29
    if (stage > this.raids_open) return Lang.kfjjc431
    // A stage below the last open one can still be absent from the list, and is then refused like
    // a boss who does not live.
    if (!raid || !lives_at(rebellious_raid, raid, server_clock.s_time)) return Lang.kfjjc453
    if (!this.raids_left) return Lang.kfjjc444
    return get_item_num(OZ_ITEM.pzs) ? undefined : Lang.kfjjc445
  }

  /** Without a boss, how all of them stand. */
  ask_raid(type: raid_ask, stage?: number): void {
    // Spreading `false` or `undefined` adds no field, so `unasked` goes out only with a refresh,
    // and `stage` only when it is given and not 0.
    const by_itself = type === raid_ask.refresh && { unasked: true }
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC4_FRESH, type, ...(stage && { stage }), ...by_itself })
  }

  fresh_kfjjc4 = answer<'SC_KFJJC4_FRESH'>({
    [raid_visit.closed]: 'kfjjc427',
    // Asks for the main state again; its answer chooses the screen for a season that is over.
    [raid_visit.over]: () => fronts.cs_data({ t: OZ_NETS.CS_KFJJC4_MAIN }),
    [raid_visit.done]: (reply) => {
      // Stored before the search below, which must judge the boss by this answer and not by what
      // was known when she asked.
      this.#take(seen(this.kfjjc4, reply, server_clock.s_time))
      // Refreshes, and questions after a fight, end here; only a question with `raid_ask.fight`
      // may lead into battle.
      if (reply.type !== raid_ask.fight) return
      const raid = this.kfjjc4.raids.find(({ stage }) => stage === reply.stage)
      if (raid && lives_at(rebellious_raid, raid, server_clock.s_time)) {
        fronts.close_pop('ActyJMWJQueenAlert')
        retrv('FubenProxy').start_pve_fight({ mode: rebellious_raid, stage_id: reply.stage })
      } else fronts.float(Lang.kfjjc453)
    },
  })

  kfjjc4_on_battle = answer<'SC_KFJJC4_BATTLE'>({
    // The request goes along because the stage and whether it was a sweep are read from it, not
    // from the reply.
    [raid_fight.done]: (reply, { request }) => this.#raided(reply, request),
    [raid_fight.closed]: refused('kfjjc427'),
    [raid_fight.locked]: refused('kfjjc431'),
    [raid_fight.faulty]: refused('kfjjc432'),
    [raid_fight.bad]: refused('err01'),
    [raid_fight.fallen]: [
      'kfjjc433',
      () => {
        // She leaves the battle first, then asks how all the bosses stand, as her picture of this
        // one was out of date.
        leave_battle()
        this.ask_raid(raid_ask.refresh)
      },
    ],
    [raid_fight.resting]: refused('kfjjc434'),
    // The same refusal has two wordings: one for a sweep, one for a raid that she fought herself.
    [raid_fight.spent]: (_, { request }) => {
      leave_battle()
      fronts.float(is_swept(request) ? Lang.kfjjc435 : spent_today())
    },
    [raid_fight.new_in_guild]: refused('uniontrail29'),
    [raid_fight.no_ticket]: refused('kfjjc436'),
  })

  /**
   * Settles a raid, fought or swept. The order matters: the season is stored first, so that
   * `raids_left` in the sweep's window already counts this raid.
   */
  #raided(reply: Replies['SC_KFJJC4_BATTLE'], request: Question<'SC_KFJJC4_BATTLE'>): void {
    const stage = Number(request.stage)
    // `coins` steps in only when `awards` is missing; an empty list from the server stays empty.
    const { is_kill, talent_skill: talents = 0, score = 0, item_num, awards = coins(item_num) } = reply
    // Without `self_point` nothing is settled: no season, no points, no item and no window.
    if (reply.self_point === undefined) return
    this.#take(fought(this.kfjjc4, stage, reply, server_clock.s_time))
    // The reply tells what this raid has brought, while `take` gets the sum: 120 points and 15
    // more give 135.
    this.raid_gods.take({ points: this.raid_gods.points + talents })
    retrv('PackProxy').change_item([{ item_id: OZ_ITEM.pzs, num: 1 }])
    const name = raid_row(rebellious_raid, stage)?.name ?? ''
    if (is_swept(request)) {
      // Goes through `sweep_raid` and with it through every check again, since tickets or raids
      // may have run out meanwhile.
      const again = () => this.sweep_raid(stage)
      show_swept_raid({ name, num: 1, score, talents, awards, left: this.raids_left, again })
      this.ask_raid(raid_ask.refresh)
    } else {
      const points = [
        [Lang.kfjjc514, score],
        [Lang.kfjjc040, talents],
      ] as const
      fronts.pop_view('FightResult2View', {
        ...season_result({ mode: rebellious_raid, won: !!is_kill, title: Lang.kfjjc044, points, awards }),
        need_arr: [fight_result_type.jiesuan],
        name,
      })
      this.ask_raid(raid_ask.fought, stage)
    }
    // What it counts for among the tasks of the day, only the server knows.
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC4_MAIN })
    // Here `hurt` carries the number of the boss, not a damage, and only a kill is told.
    if (is_kill) tell_blows({ hurt: stage, act_id: ACT })
  }

  /** Fells a boss again whom she has felled before. */
  sweep_raid(stage: number): void {
    // Asked right before sending, so a refusal costs no message and she reads the reason at once.
    const refusal = this.raid_refusal(stage)
    if (refusal) fronts.float(refusal)
    else fronts.cs_data({ t: OZ_NETS.CS_KFJJC4_BATTLE, stage, type: raid_end.swept })
  }

  sc_kfjj4_task = answer<'SC_KFJJC4_TASK'>({
    [raid_task_claim.done]: ({ lq_id }) => {
      // The new ids are added to the old ones in a new array. Going through `#take` also reckons
      // the light for the tasks anew.
      if (lq_id) this.#take({ ...this.kfjjc4, claimed: [...this.kfjjc4.claimed, ...lq_id] })
    },
    [raid_task_claim.twice]: 'p0045',
    [raid_task_claim.early]: 'hd064',
    [raid_task_claim.not_reached]: 'p0160',
    [raid_task_claim.bad]: 'xscb12',
    [raid_task_claim.closed]: 'xscb12',
    [raid_task_claim.unknown]: 'xscb12',
  })

  /** How often she may still have other opponents today. */
  get god_lists_left(): number {
    return Math.max(0, players.get_vip_limit('gonghui_jjc_pope_refresh_limit') - this.kfjjc4.duels.refresh_num)
  }

  /** Why her gods may challenge nobody now. */
  get god_refusal(): string | undefined {
    // Used-up battles are checked before health. Which text she reads then depends on whether she
    // can still renew the list of opponents.
    if (this.kfjjc4.duels.fought >= GOD_RIVALS.battles)
      return this.god_lists_left ? Lang.challenger_renew : Lang.kfjjc327
    // One god with health left is enough. With no fighters known at all, `some` is false and she
    // is refused too.
    return Object.values(this.raid_gods.fighters).some(({ hp }) => hp > 0) ? undefined : Lang.kfjjc055
  }

  #take_duels(duels: RaidSeason['duels']): void {
    // The comparison is needed here as well: the spread makes a new season each time, which the
    // check in `#take` could not recognise as unchanged.
    if (duels !== this.kfjjc4.duels) this.#take({ ...this.kfjjc4, duels })
  }

  on_hsqx_main = answer<'SC_HSQX_MAIN'>({
    [god_entry.faulty]: 'err01',
    [god_entry.closed]: 'nwsjjc24.0',
    [god_entry.over]: 'uniontrail127',
    [god_entry.asleep]: 'kfjjc054',
    [god_entry.open]: (reply) => {
      // The duels are taken even if `data` is missing; only her gods then stay as they were.
      this.#take_duels(gods_entered(this.kfjjc4.duels, reply))
      const { data, skill, skill_res: points = 0 } = reply
      if (!data) return
      this.raid_gods.take({
        fighters: fighters_of(data.god_info),
        revived: data.revive,
        talents: talents_of(skill),
        points,
      })
    },
  })

  /** Whose gods hers meet. */
  #rival: GodRival | undefined

  get god_report(): { to_id: number } {
    return { to_id: this.#rival?.to_id ?? 0 }
  }

  challenge_gods(rival: GodRival): void {
    // Must be set before the question goes out, because `on_hsqx_battle` drops an answer that does
    // not fit this opponent.
    this.#rival = rival
    ask_for_duel({ t: OZ_NETS.CS_HSQX_BATTLE, to_id: rival.to_id }, 'JJCKuaFu4PVEScreen')
  }

  on_hsqx_battle = answer<'SC_HSQX_BATTLE'>({
    [god_duel.faulty]: 'getway06',
    [god_duel.closed]: 'kfjjc428',
    [god_duel.spent]: 'kfjjc309',
    [god_duel.asleep]: 'kfjjc054',
    [god_duel.bad]: 'err01',
    [god_duel.short]: 'act256_6.3',
    [god_duel.beaten]: 'kfjjc062',
    [god_duel.done]: ({ to_id, skill }) => {
      const rival = this.#rival
      // An answer about somebody other than the last one challenged starts no battle.
      if (!rival || rival.to_id !== to_id) return
      show_enemy({ ...rival, rank: 0, combatData: { zl: rival.zhanli } })
      retrv('FubenProxy').start_hsqx_battle({
        act_id: ACT,
        my_zd_info: gods_in_battle(retrv('HeroProxy').teamzl, this.raid_gods),
        enemy_zd_info: gods_in_battle(rival.zhanli, { fighters: rival.gods, talents: talents_of(skill) }),
      })
    },
  })

  on_hsqx_fightcb = answer<'SC_HSQX_FIGHT_JS'>({
    [god_duel.faulty]: refused('getway06'),
    [god_duel.closed]: refused('kfjjc428'),
    [god_duel.spent]: refused('kfjjc309'),
    [god_duel.asleep]: refused('kfjjc054'),
    [god_duel.bad]: refused('err01'),
    [god_duel.short]: refused('act256_6.3'),
    [god_duel.beaten]: refused('kfjjc062'),
    // The server's verdict goes before the one that was sent; the request's `sl` counts only where
    // the reply has none.
    [god_duel.done]: (reply, { request }) => this.#gods_met(reply, (reply.sl ?? request.sl) === 'succ'),
  })

  #gods_met(reply: Replies['SC_HSQX_FIGHT_JS'], won: boolean): void {
    const { blood = {}, pvp_data, awards, extraAwards } = reply
    if (!pvp_data) return
    // Read before the duels are replaced, as the window shows the difference: 40 before and 52
    // after give 12.
    const before = this.kfjjc4.duels.num
    const duels = gods_met(this.kfjjc4.duels, pvp_data.to_id, won, reply)
    this.#take_duels(duels)
    // A god missing from `blood` has fallen. With gods 3 and 7 and only 3 listed at 60, god 3
    // keeps 60 and god 7 gets 0. This comes before the result is built, which shows the health
    // left.
    for (const id of Object.keys(this.raid_gods.fighters)) this.raid_gods.set_hp(Number(id), blood[id] ?? 0)
    const named = (fighters: GodRival['gods'] = {}) =>
      Object.entries(fighters).map(([id, fighter]) => ({ name: god_row(Number(id))?.name ?? '', ...fighter }))
    const stars = retrv('HeroProxy').get_hero_csstar(RAID_HERO)
    const result = season_result({
      mode: hsqx,
      won,
      blv: won ? pvp_data.bx_level : undefined,
      title: Lang.kfjjc044,
      points: [[Lang.kfjjc514, duels.num - before]],
      awards,
      extra: { title: texts.format(Lang.dxwj21, stars), awards: extraAwards },
      own: named(this.raid_gods.fighters),
      theirs: named(duels.rivals.find(({ to_id }) => to_id === pvp_data.to_id)?.gods),
    })
    fronts.pop_view('FightResult2View', result)
  }

  on_hsqx_fresh = answer<'SC_HSQX_FRESH'>({
    [raid_rivals.closed]: 'uniontrail127',
    [raid_rivals.early]: 'kfjjc428',
    [raid_rivals.faulty]: 'err01',
    [raid_rivals.asleep]: 'kfjjc054',
    [raid_rivals.unfought]: 'kfjjc035',
    [raid_rivals.used_up]: 'unionjj41',
    [raid_rivals.not_yet]: 'kfjjc037',
    [raid_rivals.too_poor]: jumps.offer_zijin,
    // Through `#take_duels` like the other duel answers, so the raids of the season stay
    // untouched.
    [raid_rivals.done]: (reply) => this.#take_duels(gods_renewed(this.kfjjc4.duels, reply)),
  })
}
