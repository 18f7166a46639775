/*
 * Follows her through a season of contested palaces: entering, looking at a palace, challenging a
 * seat and settling the battle. Her standing lies in kfjjc_info, which is replaced rather than
 * changed in place; points, the login dot and the refusals read it, so it has to be set before
 * they run. A challenge is a chain of answers: the palace fills kf_fight_info, challenge_seat asks
 * for the defenders, #meet prepares the popup, and the enemy noted there is the one that #launch
 * fights. A change of phase decides whether she stays, sees the ranking or goes home.
 */
import { fair_count } from '#activity/state/rounds/fair'
import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import { still_here } from '#core/cause'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import type { Question, Replies, Told } from '#core/names/messages'
import type { PalaceSeat } from '#core/names/messages/arena'
import type { Award, CombatRecord, Num, Row } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { answer, listed } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { any_ready } from '#core/tools/claims'
import { colours } from '#core/tools/colours'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { players } from '#core/tools/players'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { lineup_asks } from '#hero/state/lineups'
import { leave_battle } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { PALACES_DOT } from '../dots'
import { REST_PRICE } from '../ladder_rules'
import { login_prize, palace_entry, palace_rest_end, palace_result, palace_sweep, seat_view } from '../outcomes'
import { MORNING, NO_SEAT, PALACE_HERO, palace_fight, palace_phase, type Seat, seat_type } from '../palace_rules'
import { season } from '../seasons'
import { streak_days } from '../streak_rules'
import { show_enemy } from './fights'
import { rest_paid } from './Ladder'
import { entered, fought, type PalaceSeason, refreshed, UNKNOWN } from './palace_season'

/** News for all servers of the season: a seat has changed its holder, or a guild holds a whole palace. */
const FROM_GUARD = 27
const WHOLE = 28
const FROM_PLAYER = 29
/** Of these palaces the first seat is news. */
const TOLD: readonly number[] = [1, 2]

/** The season in which guilds of several servers contend for the palaces of the hours. */
export class Palaces {
  /** How she stands there. */
  kfjjc_info: PalaceSeason = UNKNOWN
  /** Servers that hear of her deeds. */
  kfjjc_curlist: readonly number[] = []
  /** What her seat has paid since she last came, until she has seen it. */
  kf_award: readonly Award[] = []
  /** The palace that she looks at, and who sits there. */
  cur_tar_palace = 0
  /**
   * Set together with cur_tar_palace by the same answer, so these seats belong to that palace.
   */
  kf_fight_info: readonly PalaceSeat[] = []
  /** Whom she challenges, with the seat. */
  kfjjc_cur_enemy: Row = {}
  /** Her seat before the last battle that she has won, and since. */
  kfjjc_fight_res: Record<'pre_info' | 'now_info', Seat> = { pre_info: NO_SEAT, now_info: NO_SEAT }

  /** The season runs, and she has not been there. */
  get kfjjc_flag(): boolean {
    return !!retrv('DataProxy').get_tishi(PALACES_DOT)
  }

  /** Nobody fights at night. */
  get kfjjc_xz(): boolean {
    return server_clock.check_time_zone2(0, MORNING)
  }

  /** In place of the time until her next battle, once that is over. */
  get rested_text(): string {
    return this.kfjjc_xz ? Lang.xzz : Lang.kfjjc153
  }

  kfjjc_main_cb = answer<'SC_KFJJC_MAIN'>({
    [palace_entry.open]: (reply) => this.#entered(reply),
    other: 'kfjjc010',
  })

  #entered({ jht_flag, info: told }: Replies['SC_KFJJC_MAIN']): void {
    // An answer without info is treated as an empty one, and the defaults below then fill the
    // gaps.
    const info: Partial<typeof told> = told ?? {}
    const free_rests = players.get_vip_limit('gonghui_jjc_refresh')
    // Must come before the points are reported and the login dot is checked, as both read the new
    // state.
    this.kfjjc_info = entered(info, !!jht_flag, free_rests, server_clock.s_time)
    this.#report_points()
    this.kfjjc_curlist = Object.keys(info.list ?? {}).map(Number)
    season(arena_act.palaces).enter({
      first: !!info.is_first,
      servers: info.server_list ?? [],
      awakenings: info.gh_awake_data ?? {},
    })
    retrv('JingJiProxy').exchanges_in(arena_act.palaces, info.ex_data ?? [])
    // Replaced only by awards that are there: an answer without any leaves those that she has not
    // yet seen.
    if (info.awards?.length) this.kf_award = info.awards
    this.check_kfjjc_lxdl_red()
    // A season that is over leads straight to the ranking. Otherwise the requests for two of her
    // lineups go along with the change of scene.
    if (this.kfjjc_info.phase === palace_phase.over) fronts.scene_change('JJCKuaFuPHScreen')
    else fronts.scene_change('JJCKuaFuScreen', { net: lineup_asks([lingyao_team.kfjjc, lingyao_team.kfjjc2]) })
  }

  /** The season may end while she is there. */
  kfjjc_fresh_cb = answer<'SC_KFJJC_FRESH'>({
    [palace_entry.open]: ({ info }) => {
      if (!info) return
      const before = this.kfjjc_info.phase
      // Worked out but not stored yet, so that it can still be dropped if a battle is on the
      // screen.
      const told = refreshed(this.kfjjc_info, info)
      const { phase } = told
      // A battle that has begun is fought to its end: the next answer leads her out.
      if (phase !== before && checks.check_view_state('FightView', 'alert')) return
      // News within the same phase is stored even during a battle; only a change of phase is held
      // back there.
      this.kfjjc_info = told
      this.check_kfjjc_lxdl_red()
      // The scene changes only when the phase has changed and she is still here; the state above
      // is kept in either case.
      if (phase === before || !still_here()) return
      // Asking for the main answer is enough to move her: its handler opens the ranking once the
      // phase is over.
      if (phase === palace_phase.over) fronts.enter_by({ t: OZ_NETS.CS_KFJJC_MAIN })
      else if (phase === palace_phase.settling) {
        fronts.scene_change('JingChengScreen')
        fronts.float(Lang.kfjjc102)
      }
    },
    other: null,
  })

  kfjjc_palace = answer<'SC_KFJJC_PALACE'>({
    [palace_entry.open]: ({ palace_id, info }) => {
      if (!info?.position_List) return
      const [palace, position, whole] = this.kfjjc_info.seat
      this.cur_tar_palace = palace_id
      this.kf_fight_info = info.position_List
      // Only the position is renewed; the palace and the mark for a whole palace stay. A position
      // of 0 is taken over as told, and only a missing one keeps the old.
      this.kfjjc_info = { ...this.kfjjc_info, seat: [palace, info.my_position ?? position, whole] }
      fronts.pop_view('JJCKuaFuSelView')
    },
    other: null,
  })

  /** Why she may not fight for a seat of the palace that she looks at. */
  get seat_refusal(): string | undefined {
    // The season's phase comes first, then the night, then the palace. A palace in limit_palace is
    // closed only to a player without the hero PALACE_HERO.
    if (this.kfjjc_info.phase !== palace_phase.open) return Lang.kfjjc151
    if (this.kfjjc_xz) return Lang.kfjjc154
    const closed = this.kfjjc_info.limit_palace.includes(this.cur_tar_palace)
    return closed && !retrv('HeroProxy').get_hero_by_mid(PALACE_HERO) ? Lang.kfjjc456 : undefined
  }

  /** Asks what defends that seat; its guard goes by the palace. */
  challenge_seat({ position, type, info }: PalaceSeat): void {
    const palace_id = this.cur_tar_palace
    // A guard has no user id, so the palace's id stands in for it. A seat of another type without
    // info sends 0.
    const to_id = type === seat_type.guard ? palace_id : (info?.user_id ?? 0)
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC_FIGHT_INFO, palace_id, position, type, to_id })
  }

  kfjjc_fight_info = answer<'SC_KFJJC_FIGHT_INFO'>({
    [seat_view.told]: ({ combatData }, to) => {
      // The request tells which seat was asked about. Without combatData no popup opens.
      if (combatData) this.#meet(combatData, to.request)
    },
    other: 'kfjjc154',
  })

  /** Shows both lineups; the battle is for this seat, whichever she looks at meanwhile. */
  #meet(
    sent: CombatRecord,
    { palace_id = 0, position = 0, type = 0, to_id = 0 }: Question<'SC_KFJJC_FIGHT_INFO'>,
  ): void {
    // The strength is reckoned here from the lineup sent, and the same number is used for the
    // popup and the battle.
    const combatData = { ...sent, zl: retrv('JingJiProxy').cal_jjc_zl(sent) }
    // Compared as a number because the request may carry the position as text. If the seats have
    // changed meanwhile, none may be found, and the enemy then has no player details.
    const seat = this.kf_fight_info.find((each) => each.position === Number(position))
    // The first entry of the lineup gives a guard its name and level; an empty lineup gives hero 0
    // and level 1.
    const [first] = Object.values<Row>(sent.query ?? {})
    const { did = 0, level = 1 } = first?.hero_info ?? {}
    const guard = { name: get_hero(did)?.hero_name, level }
    // The seat's details are spread first, so that the ids and the lineup below them win where
    // names coincide.
    const enemy = {
      ...(Number(type) === seat_type.guard ? guard : seat?.info),
      palace_id,
      position,
      type,
      to_id,
      combatData,
      query: sent.query,
      zl: combatData.zl,
    }
    fronts.pop_view('JJCQueAlert', {
      team_type: lingyao_team.kfjjc3,
      // The enemy is noted only when the popup calls this, not when the lineup arrives. #launch
      // and the news to the servers both read it later.
      meet: () => {
        this.kfjjc_cur_enemy = enemy
      },
      challenge: { t: OZ_NETS.CS_KFJJC_FIGHT, palace_id, position, type, to_id },
      // Called through an arrow so that end_palace_rest keeps its object when the popup runs it.
      clear_cd: () => this.end_palace_rest(),
    })
  }

  #look_again(): void {
    // Asks for the palace looked at now; the answer refills the seats and opens the selection
    // again.
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC_PALACE, palace_id: this.cur_tar_palace })
  }

  /**
   * Reached through kfjjc_fight_check alone, which closes the popup first. Only the first case
   * starts a battle; the others tell her why not, and two of them also ask for newer data.
   */
  readonly #launch = answer<'SC_KFJJC_FIGHT'>({
    [palace_fight.begun]: ({ info }) => {
      const enemy = this.kfjjc_cur_enemy
      // The guild's name takes the place of a rank, for a seat has none.
      show_enemy({ ...enemy, rank: enemy.gh_name })
      // What this answer tells is laid over the lineup seen beforehand, so newer fields win and
      // the rest stays.
      retrv('FubenProxy').init_pvp_fight({ combatData: { ...enemy.combatData, ...info } }, battle_mode.kfjjc)
    },
    [palace_fight.changed]: ['kfjjc152', () => fronts.cs_data({ t: OZ_NETS.CS_KFJJC_FRESH })],
    [palace_fight.settling]: 'kfjjc135',
    [palace_fight.busy]: 'kfjjc136',
    [palace_fight.resting]: 'kfjjc137',
    [palace_fight.moved]: ['kfjjc138', () => this.#look_again()],
    [palace_fight.spent]: 'kfjjc019',
    [palace_fight.own_guild]: 'kfjjc134',
    [palace_fight.faulty]: 'err01',
    [palace_fight.no_hero]: 'kfjjc456',
    [palace_fight.protected]: 'kfjjc158',
  })

  kfjjc_fight_check(reply: Replies['SC_KFJJC_FIGHT']): void {
    // An answer without a state decides nothing, so the popup stays open. With any state it is
    // closed, even if the battle is refused.
    if (reply.state === undefined) return
    fronts.close_pop('JJCQueAlert')
    this.#launch(reply)
  }

  kfjjc_fight_cb = answer<'SC_KFJJC_FIGHT_JS'>({
    [palace_result.won]: (reply, to) => this.#fought(reply, to, true),
    [palace_result.void]: [
      'jjc19',
      ({ ifOccupied }) => {
        // With ifOccupied set, the seats are asked for again. Otherwise the battle is entered as
        // not won, with palace 0 and no news. She leaves the battle in both cases.
        if (ifOccupied) this.#look_again()
        else this.kfjjc_info = fought(this.kfjjc_info, 0, {}, false, server_clock.s_time)
        this.#not_settled()
      },
    ],
    [palace_result.lost]: (reply, to) => this.#fought(reply, to, false),
    // Any other outcome leaves her standing untouched and only takes her out of the battle.
    other: () => this.#not_settled(),
  })

  /** The season may have ended during the battle. */
  #not_settled(): void {
    leave_battle()
    // While the season is open a fresh answer brings her up to date; in any other phase she is
    // sent home with a message.
    if (this.kfjjc_info.phase === palace_phase.open) fronts.cs_data({ t: OZ_NETS.CS_KFJJC_FRESH })
    else {
      fronts.scene_change('JingChengScreen')
      fronts.float(Lang.kfjjc147)
    }
  }

  /** Fairs have tasks for her points. */
  #report_points(): void {
    // The whole sum of her points is reported, not the gain, so this is called after each change
    // of valkyrie_coin.
    retrv('Acty2Proxy').add_ylzl_jd(fair_count.palace_points, this.kfjjc_info.valkyrie_coin)
  }

  #fought(
    { info = {} }: Replies['SC_KFJJC_FIGHT_JS'],
    { request }: Asked<Question<'SC_KFJJC_FIGHT_JS'>>,
    won: boolean,
  ): void {
    // Her seat must be read before the next step replaces the state, or the view of the change
    // would show the new seat twice.
    const { seat } = this.kfjjc_info
    this.kfjjc_info = fought(this.kfjjc_info, Number(request.palace_id), info, won, server_clock.s_time)
    this.#report_points()
    if (won) {
      this.kfjjc_fight_res = { pre_info: seat, now_info: this.kfjjc_info.seat }
      // The request tells whether a player or a guard was beaten, and this chooses the kind of
      // news.
      this.#tell_servers(Number(request.type) === seat_type.player)
      fronts.cs_data({ t: OZ_NETS.CS_KFJJC_FRESH })
      // A seat opens the challengers, which only this answer tells.
      if (!this.kfjjc_info.jht_flag) fronts.cs_data({ t: OZ_NETS.CS_KFJJC_MAIN })
    }
    // Built from the request rather than from cur_tar_palace, so it names the palace that was
    // fought over even if she has looked at another since.
    const sdata = { t: OZ_NETS.CS_KFJJC_PALACE, palace_id: request.palace_id }
    fronts.pop_view('FightResult2View', {
      mode: battle_mode.kfjjc,
      sl: won,
      awards: info.awards,
      notice: OZ_NOTICE.CS_GET_DATA,
      sdata,
    })
  }

  #tell_servers(from_player: boolean): void {
    // By now the state holds the seat just won, so the news is about that one.
    const [palace, position, whole] = this.kfjjc_info.seat
    const row = ApiTool.getAPINode('KFJJCBUILD', { id: palace })
    const news = { palace_name: row?.name, palace_cor: colours.cal_kfpalace_cor(row?.building_quality) }
    // Seat 1 of palace 2 is told, seat 2 of palace 2 is not, and neither is seat 1 of palace 3.
    // The name of the beaten is added only for a player.
    if (position === 1 && TOLD.includes(palace))
      WebTool.web_fight(this.kfjjc_curlist, {
        ...news,
        type: from_player ? FROM_PLAYER : FROM_GUARD,
        ...(from_player && { user_name2: this.kfjjc_cur_enemy.name }),
      })
    // Independent of the check above: winning seat 1 of palace 1 and with it the whole palace
    // sends two pieces of news.
    if (whole) WebTool.web_fight(this.kfjjc_curlist, { ...news, type: WHOLE })
  }

  kfjjc_fight_yj = answer<'SC_KFJJC_FIGHT_YJ'>({
    [palace_sweep.done]: ({ info }) => {
      if (!info?.awards) return
      const { battle_num, valkyrie_coin } = this.kfjjc_info
      // One entry in awards stands for one battle: with 5 left and 3 entries, 2 remain. The points
      // told are a new total, not an addition, and a missing or zero total keeps the old one.
      this.kfjjc_info = {
        ...this.kfjjc_info,
        battle_num: battle_num - info.awards.length,
        valkyrie_coin: info.valkyrie_coin || valkyrie_coin,
      }
      this.#report_points()
      fronts.close_pop('JJCKuaFuYJSelView')
      fronts.pop_view('JJCYJTZView', info.awards)
    },
    [palace_sweep.refused]: 'kfjjc142',
    [palace_sweep.spent]: 'jjc07',
    [palace_sweep.truce]: 'kfjjc154',
  })

  /** She need not wait for her next battle: for nothing as often as her VIP level allows, then she pays. */
  end_palace_rest(): void {
    const t = OZ_NETS.CS_KFJJC_CLEAR_CD
    // With a limit of 3, a count of 2 still ends the rest for nothing, and a count of 3 opens the
    // popup. The free request carries no type.
    if (this.kfjjc_info.cold_num < players.get_vip_limit('gonghui_jjc_refresh')) fronts.cs_data({ t })
    else
      fronts.pop_view('CDAlertView', {
        param: Lang.arena_end_rest,
        xh: REST_PRICE,
        item_id: OZ_ITEM.wsb,
        // The way of paying goes out with the request and is read back from it once the server has
        // agreed.
        pay: (type) => fronts.cs_data({ t, type }),
      })
  }

  kfjjc_clear_cd = answer<'SC_KFJJC_CLEAR_CD'>({
    [palace_rest_end.done]: (_, { request }) => {
      // A free end has no type, which matches no way of paying, so nothing leaves the bag.
      rest_paid(request.type, OZ_ITEM.wsb)
      // Each end of a rest is counted, paid or free; the count is what end_palace_rest holds
      // against the VIP limit.
      this.kfjjc_info = { ...this.kfjjc_info, left_code_time: 0, cold_num: this.kfjjc_info.cold_num + 1 }
      fronts.notice(OZ_NOTICE.JJC_CD)
    },
    [palace_rest_end.needless]: 'kfjjc133',
    [palace_rest_end.too_poor]: jumps.offer_gold,
    [palace_rest_end.short]: 'kfjjc236',
  })

  kfjjc_buycishu_cb = answer<'SC_KFJJC_USE'>({
    [error_code.done]: ({ info }, { request }) => {
      const { add_num } = info ?? {}
      // Without battles gained nothing is booked, and the items stay in the bag.
      if (!add_num) return
      this.kfjjc_info = { ...this.kfjjc_info, battle_num: this.kfjjc_info.battle_num + add_num }
      // Two different numbers: num items leave the bag as requested, while add_num battles were
      // added above as told by the server.
      retrv('PackProxy').change_item([{ item_id: OZ_ITEM.kfjjcpoint, num: Number(request.num) }])
      fronts.close_pop('PackUseItemView')
      fronts.notice(OZ_NOTICE.JJC_CISHU_CHANGED)
      fronts.float(texts.format(Lang.kfjjc127, add_num))
    },
    other: 'kfjjc126',
  })

  /** The days of her login streak, and those whose award she has claimed. */
  init_lxdl({ day, award_arr = [] }: Told<'SC_KFJJC_SUPPORT'>): void {
    // Day 0 is taken as news; only a missing day is ignored. A missing award_arr means that
    // nothing has been claimed.
    if (day === undefined) return
    Object.assign(season(arena_act.palaces), { login_days: day, claimed_days: award_arr })
    this.check_kfjjc_lxdl_red()
  }

  /** Nobody claims after the season. */
  check_kfjjc_lxdl_red(): void {
    // Without the table of daily awards the dot is left as it is.
    if (!ApiTool.getAPI2('KFJJCDAILY')) return
    const { login_days, claimed_days } = season(arena_act.palaces)
    const ready = any_ready(streak_days(arena_act.palaces, login_days, claimed_days))
    // Runs again whenever the streak, the claims or the phase change, so the dot also goes out
    // when the season leaves its open phase.
    light('risk_kfjjc_lxdl', ready && this.kfjjc_info.phase === palace_phase.open)
  }

  lq_lxdl_award = answer<'SC_KFJJC_LXDL_AWARD'>({
    [login_prize.done]: ({ award_id }) => {
      if (!award_id) return
      // A new list replaces the old one, and the dot is checked afterwards because it depends on
      // the claimed days.
      season(arena_act.palaces).claimed_days = [...season(arena_act.palaces).claimed_days, award_id]
      this.check_kfjjc_lxdl_red()
    },
    [login_prize.bad]: 'nineZiEx01',
    [login_prize.over]: 'hbang005',
  })

  /** Battles of her own, and of the members of her guild. */
  kfjjc_log: Replies['SC_KFJJC_LOG']['list'] = []
  kfjjc_union_log: Replies['SC_KFJJC_LOG']['list'] = []

  show_palace_log(reply: Replies['SC_KFJJC_LOG']): void {
    const list = listed(reply.list, reply)
    // Without a list the earlier log stays and no window opens.
    if (!list) return
    this.kfjjc_log = list
    fronts.pop_view('JJCKuaFuLogAlert')
  }

  enter_palace(palace_id: Num): void {
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC_ENTER, palace_id })
  }
}
