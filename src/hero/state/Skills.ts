/*
 * Keeps the player's skill points and applies the answers that raise, awaken or advance a hero's
 * skills. The points live in `c_skill_info`, which `init_skill` fills; until then `#set_points`
 * does nothing. Later changes to the count run through `#set_points`, which adds what has fallen
 * due, takes a count that the server told, and sets a timer for the next point. Skill answers
 * write the record first and then derive cost, power and task progress from the old and new
 * values.
 */
import { retrv } from '#core/facade/proxies'
import { gold } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype, weekly_type } from '#core/names/player'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { paying } from '#core/tools/paying'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { asked_hero } from './asked_hero'
import { manual_use, skill_growth, skill_point_purchase, skill_upgrade } from './outcomes'
import {
  advance_ladder,
  BUYING_VIP,
  jx_cost,
  most_points,
  POINTS_A_LOT,
  type Points,
  points_price,
  refilled,
} from './skill_rules'
import { too_few_for } from './too_few_for'

/** The daily task of raising a skill. */
const DAILY = 7

/**
 * A raise by 3 levels counts 3 for the daily, weekly and main tasks, but 1 for `SHITU_TASK`.
 */
function tell_levels(gained: number): void {
  fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY, num: gained })
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.skill_up, add: gained })
  fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'UpSkillLevel', num: 1 })
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.h_skill, num: gained })
}

/** The skills of heroes, and the points that raise them. */
export class Skills {
  /** `buy` counts the day's purchases. */
  c_skill_info: (Points & { buy: number }) | undefined = undefined
  /** The mark that her heroes leave on the fallen. */
  teyin = 0

  init_skill(reply: Replies['SC_INIT_SKILL']): void {
    // Without `num` the whole reply is ignored, so `teyin` and the lamp total keep their values; a
    // count of 0 passes.
    if (reply.num === undefined) return
    this.teyin = reply.teyin || 0
    retrv('HeroProxy').rapt_total = reply.rapt_total || 0
    this.#take_points(reply)
  }

  /** A point is due. */
  auto_cb(): void {
    // No count is passed, so the points come from the stored time and the server clock alone.
    this.#set_points()
  }

  /** Offers points; `short` when she has just run out of them. */
  buy_skill(short = true): void {
    // Below this VIP level no purchase is offered; agreeing to the question opens the VIP view
    // instead.
    if (retrv('GameProxy').user_vip < BUYING_VIP) {
      const success = (): void => fronts.pop_view('VIPTeQuanView', { vip: BUYING_VIP })
      fronts.ask_first(Lang.j0026, success)
      return
    }
    // Before the points are loaded, this counts as no purchase today.
    const bought = this.c_skill_info?.buy ?? 0
    const lines = short ? [Lang.j0011, Lang.j00110, Lang.j00111] : [Lang.j0032, Lang.j00320]
    const price = points_price(bought)
    // After the day's last purchase more gold would not help her.
    const cost = bought < OZ_COMMON.MAX_JND_BUY ? [gold(price)] : []
    paying.ask_to_pay(cost, texts.format(lines.join('\n'), price, bought), { t: OZ_NETS.CS_BUY_SKILLPOINT })
  }

  buy_skill_cb = answer<'SC_BUY_SKILLPOINT'>({
    [skill_point_purchase.low_vip]: 'p0021',
    [skill_point_purchase.used_up]: 'skills_sold_out',
    other: 'p0007',
    [skill_point_purchase.too_poor]: jumps.offer_gold,
    [skill_point_purchase.done]: () => {
      // The points are not added here; the state is requested again, and `init_skill` takes the
      // reply.
      fronts.cs_data({ t: OZ_NETS.CS_INIT_SKILL, skip: true })
      fronts.float(texts.format(Lang.h0197, POINTS_A_LOT))
    },
  })

  skill_levelup = answer<'SC_SKILL_LVUP'>({
    [skill_growth.no_hero]: 'h0000',
    [skill_growth.locked]: 'j0006',
    [skill_growth.capped]: 'j0010',
    [skill_growth.top]: 'j0007',
    [skill_growth.too_poor]: jumps.offer_silver,
    [skill_growth.short]: 'h0078',
    other: 'p0007',
    [skill_growth.no_points]: () => {
      // The server found no points, so the local count is corrected before more are offered.
      this.#set_points(0)
      this.buy_skill()
    },
    [skill_growth.done]: [
      'j0009',
      ({ id, skill_id, skill_level, skill_awake, num }) => {
        const heroes = retrv('HeroProxy')
        const hero = heroes.heroes[id]
        const skill = hero?.skills[skill_id]
        // Written as a negated `>=` so that undefined and NaN are turned away too; `skill_level <
        // 1` would let them through.
        if (!hero || !skill || !(skill_level >= 1)) return
        // Both old values must be read before the record is overwritten. From level 5 to 8 this
        // gives 3.
        const gained = skill_level - skill.skill_level
        const was_awake = skill.skill_awake
        skill.skill_level = skill_level
        // An answer without an awakening keeps the one that the skill had.
        skill.skill_awake = skill_awake || was_awake
        this.#set_points(num || 0)
        // Booked only if the awakening rose, and worked out from the skill with its new stage
        // already in place.
        if (skill.skill_awake > was_awake) spend_items(jx_cost(skill))
        // A first awakening opens its pop-up, a further one reports the hero's power, and a plain
        // raise just has the power checked.
        if (skill.skill_awake && !was_awake) fronts.pop_view('SkillUpAlert', { skill, type: 'jx' })
        else if (skill.skill_awake > was_awake) heroes.addzl({ who: hero })
        else heroes.check_zl_tishi()
        fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'jn', skill: skill_id })
        tell_levels(gained)
      },
    ],
  })

  skill_jj = answer<'SC_SKILL_JJ'>({
    [skill_upgrade.locked]: 'j0006',
    [skill_upgrade.top]: 'j0007',
    [skill_upgrade.too_poor]: 'p0036',
    [skill_upgrade.short]: () => fronts.float(too_few_for(Lang.sicong_zb_jj)),
    [skill_upgrade.done]: ({ skill_id, skill_advance, add_level }) => {
      const skill = asked_hero()?.skills[skill_id]
      if (!skill || !(skill_advance >= 1)) return
      skill.skill_advance = skill_advance
      // The ladder is built from the skill after its new stage is set, so this must stay below
      // that line. A missing, zero or unreadable `add_level` counts as one step.
      spend_items(advance_ladder(skill).cost(0, Number(add_level) || 1))
      fronts.close_pop('SkillYjjjView')
      fronts.fresh_view({ type: 'jj', skill: skill_id, add_level }, 'SkillXQView')
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'jn', skill: skill_id })
      if (skill.skill_advance === 1) fronts.float(Lang.skilljj27)
    },
  })

  wgmj_use_cb = answer<'SC_WGMJ_USE'>({
    [manual_use.low_vip]: 'p0021',
    other: 'p0007',
    [manual_use.done]: ({ current_wugongmiji, num, current_skill_point }) => {
      // 0 is a valid count, left when the last manual is used; a missing one fails the comparison.
      if (!(current_wugongmiji >= 0)) return
      // The answer tells what is left, so the count is set and not reduced.
      awards.set_item_num(OZ_ITEM.wgmj, current_wugongmiji)
      this.#set_points(current_skill_point)
      fronts.close_pop('PackUseItemView')
      fronts.float(texts.format(Lang.h0197, POINTS_A_LOT * Math.trunc(num)))
    },
  })

  /** The server counts `cold` from now. */
  #take_points({ num, cold, buy }: Points & { buy: number }): void {
    const wait = cold || 0
    // `cold` arrives as a wait and is stored as the moment when it ends: 60 at clock time 1000
    // becomes 1060. A wait of 0 stays 0, which means that nothing is due.
    this.c_skill_info = { num: num || 0, cold: wait && server_clock.s_time + wait, buy: buy || 0 }
    this.#set_points()
  }

  /** Adds the points that have come, or takes the server's count, and waits for the next. */
  #set_points(told?: number): void {
    const info = this.c_skill_info
    if (!info) return
    const most = most_points(retrv('GameProxy').user_vip)
    // Catches up first, so that the waiting time used below is current.
    Object.assign(info, refilled(info, most, server_clock.s_time))
    // The told count replaces the local one but keeps the waiting time just worked out. The test
    // is against undefined because 0 is a real count.
    if (told !== undefined) Object.assign(info, refilled({ num: told, cold: info.cold }, most, server_clock.s_time))
    // Each call waits for one moment only; `auto_cb` comes back here and sets the next timer.
    if (info.cold) timers.add_auto_r([{ time: info.cold, type: auto_type.skill_cd }])
    fronts.notice(OZ_NOTICE.BUY_SKILLPOINT_SUCCESS)
  }
}
