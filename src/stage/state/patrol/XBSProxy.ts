/*
 * Keeps how far she has come on the border patrol and its hunt, and turns the server's answers
 * into battles, payments and result views. The state is one March, which the functions of march.ts
 * replace with each answer that brings news. A patrol battle starts only when the server has
 * agreed and is paid and counted at that moment; a hunt starts at once and is paid with its
 * result. Views read the getters, which work out refusals and remaining battles from the March,
 * her limits and her tokens.
 */
import { amount } from '#battle/state/result_rows'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { show_wave_result } from '#pvp/state/wave_result'
import { has_passed, taken_of_boss, wave_left } from '#pvp/state/waves'
import { leave_battle, refused, refused_otherwise } from '../settling'
import { begun, entered, fought, hunted, hunting, type March, repeated, START } from './march'
import {
  HUNT_FROM,
  hunt_fight,
  hunt_gains,
  PATROL,
  patrol_end,
  patrol_entry,
  patrol_quick,
  patrol_start,
  WEEK,
} from './patrol_rules'

/** The task of the day for everybody who has been on patrol. */
const TASK = 48

/** What repeated battles have come to. */
export interface QuickPatrol {
  name: string
  lines: readonly string[]
  awards: readonly Award[]
}

const sum_up = (result: QuickPatrol): void => fronts.pop_view('XBSKSRESAlert', result)

/** So many tokens leave the bag. */
function pay(num: number): void {
  // A free battle passes 0 and leaves the bag alone.
  if (num) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.xbl, num }])
}

/** Battles that are repeated at once count as one, hunts each. */
function count_tasks(num = 1): void {
  fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: TASK, num })
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.xbs, add: num })
}

/** Her patrol along the border, and the hunt that it opens. */
export class XBSProxy {
  /**
   * Each change puts a new March here, so what has to be compared with the old one must be read
   * before the assignment.
   */
  patrol: March = START

  /** How far she has come. */
  get Xbs_Info() {
    return this.patrol.wave
  }

  /**
   * Battles go on being counted after the free ones are used up, so the difference is kept from
   * falling below 0.
   */
  get free_num(): number {
    return Math.max(0, players.get_vip_limit('patrol_division_free') - this.patrol.pve_num)
  }

  /** Battles that she still has today; a week has seven times as many as a day. */
  get fights_left(): number {
    // The tighter limit wins. With 10 a day, 4 fought today and 68 this week, the day leaves 6 but
    // the week only 70 - 68 = 2, so the result is 2.
    const a_day = players.get_vip_limit('patrol_division_num')
    const { pve_num, week_num } = this.patrol
    return Math.max(0, Math.min(a_day - pve_num, WEEK * a_day - week_num))
  }

  get hunt_open(): boolean {
    return this.patrol.wave.round_num >= HUNT_FROM
  }

  /**
   * Without the XBSBUFF table there is nothing to work from, and the gains are empty.
   */
  get hunt_gains() {
    return ApiTool.getAPI2('XBSBUFF') ? hunt_gains(this.patrol.wave.round_num) : {}
  }

  /** Why she may not fight the wave now. */
  get patrol_refusal(): string | undefined {
    // A token is missed only when no free battle is left. Undefined means that she may fight.
    if (!this.free_num && !get_item_num(OZ_ITEM.xbl)) return Lang.uniontrail25
    return this.fights_left ? undefined : Lang.xbs04[2]
  }

  get hunt_refusal(): string | undefined {
    if (!this.hunt_open) return Lang.xbs16
    return get_item_num(OZ_ITEM.xbl) ? undefined : Lang.jfs17
  }

  /**
   * Inside the handler the bare `entered` is the function from march.ts, not this field; `hunted`
   * below shares its name in the same way.
   */
  readonly entered = answer<'SC_XBS_MAIN'>({
    [patrol_entry.told]: (reply) => {
      this.patrol = entered(this.patrol, reply)
    },
    other: 'err01',
  })

  /** The first battles of a day take no token. */
  readonly fight_begun = answer<'SC_XBS_FIGHT_START'>({
    [patrol_start.begun]: () => {
      // Payment has to come before `begun`, which raises `pve_num` and so lowers `free_num`. With
      // one free battle left this pays 0; the other way round that battle would cost a token.
      pay(this.free_num ? 0 : 1)
      this.patrol = begun(this.patrol)
      fronts.close_pop('ActyJMWJQueenAlert')
      // The round becomes the battle's id and the wave its stage. The boss's health is copied, so
      // the battle gets an array of its own.
      const { round_num: battle_id, wave_num: stage_id, boss_hp } = this.patrol.wave
      retrv('FubenProxy').start_pve_fight({ mode: PATROL, stage_id, battle_id, boss_hp: [...boss_hp] })
    },
    [patrol_start.spent]: 'kfjjc319',
    [patrol_start.no_token]: 'uniontrail25',
  })

  readonly fight_over = answer<'SC_XBS_FIGHT_OVER'>({
    [patrol_end.done]: (reply) => this.#fought(reply),
    [patrol_end.faulty]: refused('err01'),
    [patrol_end.unknown]: refused('err01'),
    // Another battle has changed the wave.
    [patrol_end.settling]: [
      'kfjjc135',
      () => {
        // Her record of the wave no longer holds, so she leaves the battle and asks for the patrol
        // anew.
        leave_battle()
        fronts.cs_data({ t: OZ_NETS.CS_XBS_MAIN, skip: true })
      },
    ],
    [patrol_end.no_token]: refused('uniontrail25'),
    other: refused_otherwise,
  })

  #fought(reply: Replies['SC_XBS_FIGHT_OVER']): void {
    // The old wave is kept for the result view, which shows both. The battle itself is not counted
    // here, since `begun` has done so.
    const { wave: before } = this.patrol
    this.patrol = fought(this.patrol, reply)
    count_tasks()
    const { wave: now } = this.patrol
    show_wave_result({
      mode: PATROL,
      scene: 'XBSScreen',
      before,
      now,
      felled: reply.kill_num ?? 0,
      damage: reply.now_damage ?? 0,
      left: wave_left(PATROL, now),
      awards: reply.awards,
    })
  }

  readonly fought_quickly = answer<'SC_XBS_FIGHT_QUICK'>({
    [patrol_quick.done]: (reply) => {
      const { num = 0, reduse_num = 0, awards = [] } = reply
      const { wave: before } = this.patrol
      // The repeated battles are added to day and week before `fights_left` is read below. From 2
      // today, 3 repeats make 5, unless the update brings its own `pve_num`, which then wins.
      this.patrol = repeated(this.patrol, reply)
      const { wave: now } = this.patrol
      // Undefined if there is no share of the boss to tell, and then its line is left out.
      const taken = taken_of_boss(PATROL, before, now)
      // The server tells how many tokens went, so free battles are not worked out here.
      pay(reduse_num)
      count_tasks()
      fronts.fresh_view(has_passed(before, now) ? 'passed' : undefined, 'XBSScreen')
      sum_up({
        name: texts.format(Lang.kfjjc335, before.round_num, before.wave_num),
        lines: [
          ...(taken === undefined ? [] : [texts.format(Lang.kfjjc337, taken.toFixed(2))]),
          texts.format(Lang.kfjjc336, num),
          ...(reduse_num ? [texts.format(Lang.patrol_token, reduse_num)] : []),
          `${Lang.kfjjc329}${this.fights_left}`,
        ],
        awards,
      })
    },
    [patrol_quick.faulty]: 'err01',
    [patrol_quick.settling]: 'kfjjc135',
    [patrol_quick.spent]: 'uniontrail25',
    [patrol_quick.no_token]: 'xbs12',
  })

  /**
   * An answer without a boss leaves the March as it is.
   */
  readonly hunt_told = (reply: Replies['SC_XBSL_MAIN']): void => {
    this.patrol = hunting(this.patrol, reply)
  }

  /** A hunt is paid when it is over. */
  hunt(): void {
    const { boss } = this.patrol
    // Until the server has named a boss there is no stage to start.
    if (!boss) return
    fronts.close_pop('ActyJMWJQueenAlert')
    retrv('FubenProxy').start_pve_fight({ mode: battle_mode.xbsl, stage_id: boss })
  }

  readonly hunted = answer<'SC_XBSL_FIGHT'>({
    [hunt_fight.done]: (reply) => this.#hunted(reply),
    [hunt_fight.locked]: refused('xbs16'),
    [hunt_fight.closed]: refused('jfs16'),
    [hunt_fight.no_token]: refused('jfs17'),
    [hunt_fight.untried]: refused('kfjjc419'),
    other: refused_otherwise,
  })

  #hunted({ type, damage, cishu: hunts = 1, awards = [] }: Replies['SC_XBSL_FIGHT']): void {
    // Without damage there is no result: nothing is paid, counted or shown.
    if (damage === undefined) return
    // Compared before `hunted` raises the maximum. After 500, a hunt of 700 is a record; compared
    // afterwards, 700 would stand against 700 and never be one. An equal result is none either.
    const max_damage = damage > this.patrol.max_damage
    this.patrol = hunted(this.patrol, damage)
    pay(hunts)
    count_tasks(hunts)
    const dealt = `${Lang.jgsl03}：${amount(damage)}`
    // A set `type` gives the summary of repeated hunts, otherwise the result view of a single
    // battle follows.
    if (type) sum_up({ name: Lang.xbs15[1], lines: [texts.format(Lang.kfjjc336, hunts), dealt], awards })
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
