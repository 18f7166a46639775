import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import type { Question, Replies } from '#core/names/messages'
import type { PalaceSeason, PalaceSeat } from '#core/names/messages/arena'
import type { Award, Num, Row } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { type Asked, still_here } from '#core/net/dispatch'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { clock } from '#core/tools/clock'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { leave_battle } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { PALACES_DOT } from '../dots'
import { login_prize, palace_entry, palace_rest_end, palace_result, palace_sweep } from '../outcomes'
import {
  HEROES_PALACES,
  MORNING,
  NO_SEAT,
  PALACE_HERO,
  palace_fight,
  palace_phase,
  REST_PRICE,
  type Seat,
} from '../palace_rules'
import { season } from '../seasons'
import { streak_days } from '../streak_rules'
import { count_fights, show_enemy } from './fights'

/** News for all servers of the season: a seat has changed its holder, or a guild holds a whole palace. */
const FROM_GUARD = 27
const WHOLE = 28
const FROM_PLAYER = 29
/** Of these palaces the first seat is news. */
const TOLD: readonly number[] = [1, 2]

const NOTHING: PalaceSeason = {
  phase: palace_phase.open,
  end: 0,
  palace_info: {},
  seat: [...NO_SEAT],
  battle_num: 0,
  left_code_time: 0,
  cold_num: 0,
  valkyrie_coin: 0,
  inspire_num: 0,
  seated: 0,
}

/** The season in which guilds of several servers contend for the palaces of the hours. */
export class Palaces {
  /** How she stands there. */
  kfjjc_info = NOTHING
  /** What her seat has paid since she last came, until she has seen it. */
  kf_award: readonly Award[] = []
  /** The palace that she looks at, and who sits there. */
  cur_tar_palace = 0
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
    return clock.check_time_zone2(0, MORNING)
  }

  /** In place of the time until her next battle, once that is over. */
  get rested_text(): string {
    return this.kfjjc_xz ? Lang.xzz : Lang.kfjjc153
  }

  kfjjc_main_cb = answer<'SC_KFJJC_MAIN'>({
    [palace_entry.open]: (reply) => this.#entered(reply),
    other: 'kfjjc010',
  })

  #entered(reply: Replies['SC_KFJJC_MAIN']): void {
    if (!reply.season) return
    this.kfjjc_info = reply.season
    season(arena_act.palaces).enter({
      first: !!reply.first,
      servers: reply.server_list,
      awakenings: reply.gh_awake_data,
      login_days: reply.day,
      claimed_days: reply.award_arr,
    })
    if (reply.awards?.length) this.kf_award = reply.awards
    this.check_kfjjc_lxdl_red()
    const lineups = [lingyao_team.kfjjc, lingyao_team.kfjjc2].map((team_id) => ({
      t: OZ_NETS.CS_QUEUE_INFO,
      team_id,
      skip: true,
    }))
    if (reply.season.phase === palace_phase.over) fronts.scene_entered('JJCKuaFuPHScreen')
    else fronts.scene_entered('JJCKuaFuScreen', { net: lineups })
  }

  /** The season may end while she is there. */
  kfjjc_fresh_cb({ season: news }: Replies['SC_KFJJC_FRESH']): void {
    if (!news) return
    const before = this.kfjjc_info.phase
    this.kfjjc_info = news
    if (news.phase === before || !still_here()) return
    if (news.phase === palace_phase.over) fronts.enter_by({ t: OZ_NETS.CS_KFJJC_MAIN })
    else if (news.phase === palace_phase.settling) {
      fronts.scene_change('JingChengScreen')
      fronts.float(Lang.kfjjc102)
    }
  }

  kfjjc_palace({ palace_id, position_List }: Replies['SC_KFJJC_PALACE']): void {
    if (!position_List) return
    this.cur_tar_palace = palace_id
    this.kf_fight_info = position_List
    fronts.pop_asked('JJCKuaFuSelView')
  }

  /** Why she may not fight for a seat of the palace that she looks at. */
  get seat_refusal(): string | undefined {
    if (this.kfjjc_info.phase !== palace_phase.open) return Lang.kfjjc151
    if (this.kfjjc_xz) return Lang.kfjjc154
    const closed = HEROES_PALACES.includes(this.cur_tar_palace)
    return closed && !retrv('HeroProxy').get_hero_by_mid(PALACE_HERO) ? Lang.kfjjc456 : undefined
  }

  /** Asks what defends that seat; its guard has no number. */
  challenge_seat({ position, holder }: PalaceSeat): void {
    const to_id = holder?.user_id ?? 0
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC_FIGHT_INFO, palace_id: this.cur_tar_palace, position, to_id })
  }

  kfjjc_fight_info(reply: Replies['SC_KFJJC_FIGHT_INFO'], to: Asked<Question<'SC_KFJJC_FIGHT_INFO'>>): void {
    const { state, combatData } = reply
    if (state !== palace_fight.begun || !combatData) {
      this.#refused({ state }, to)
      return
    }
    if (!still_here(to)) return
    const { palace_id, position, to_id } = to.request
    const seat = this.kf_fight_info.find((each) => each.position === Number(position))
    const { did = 0, level = 1 } = combatData.query?.[0]?.hero_info ?? {}
    const face = Number(to_id) ? seat?.holder : { name: get_hero(did)?.hero_name, level }
    const enemy = {
      ...face,
      palace_id,
      position,
      to_id,
      combatData,
      query: combatData.query,
      zl: combatData.zl,
    }
    fronts.pop_view('JJCQueAlert', {
      team_type: lingyao_team.kfjjc3,
      meet: () => {
        this.kfjjc_cur_enemy = enemy
      },
      challenge: { t: OZ_NETS.CS_KFJJC_FIGHT, palace_id, position, to_id },
      clear_cd: () => this.end_palace_rest(),
    })
  }

  readonly #refusals = answer<'SC_KFJJC_FIGHT'>({
    [palace_fight.moved]: ['kfjjc152', () => this.#look_again()],
    [palace_fight.settling]: () => fronts.float(this.kfjjc_xz ? Lang.kfjjc154 : Lang.kfjjc135),
    [palace_fight.resting]: 'kfjjc137',
    [palace_fight.spent]: 'kfjjc019',
    [palace_fight.own_guild]: 'kfjjc134',
    [palace_fight.no_hero]: 'kfjjc456',
    [palace_fight.protected]: 'kfjjc158',
    other: 'err01',
  })

  #refused(reply: { state: palace_fight }, _to: unknown): void {
    this.#refusals(reply as Replies['SC_KFJJC_FIGHT'])
  }

  #look_again(): void {
    fronts.close_pop('JJCQueAlert')
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC_PALACE, palace_id: this.cur_tar_palace })
  }

  kfjjc_fight_check(reply: Replies['SC_KFJJC_FIGHT'], to: Asked<Question<'SC_KFJJC_FIGHT'>>): void {
    const enemy = this.kfjjc_cur_enemy
    if (reply.state !== palace_fight.begun || !enemy.combatData) {
      this.#refused(reply, to)
      return
    }
    const { inspire_num, gh_awake_data } = reply
    fronts.close_pop('JJCQueAlert')
    show_enemy({ ...enemy, rank: enemy.gonghui_name })
    retrv('FubenProxy').init_pvp_fight(
      { combatData: { ...enemy.combatData, inspire_num, gh_awake_data } },
      battle_mode.kfjjc,
    )
  }

  kfjjc_fight_cb = answer<'SC_KFJJC_FIGHT_JS'>({
    [palace_result.won]: (reply, to) => this.#fought(reply, to, true),
    [palace_result.moved]: [
      'kfjjc138',
      ({ season: news }) => {
        if (news) this.kfjjc_info = news
        leave_battle()
        this.#look_again()
      },
    ],
    [palace_result.lost]: (reply, to) => this.#fought(reply, to, false),
    other: ['kfjjc147', leave_battle],
  })

  #fought(
    { season: news, awards }: Replies['SC_KFJJC_FIGHT_JS'],
    { request }: Asked<Question<'SC_KFJJC_FIGHT_JS'>>,
    won: boolean,
  ): void {
    if (!news) return
    const before = this.kfjjc_info.seat
    this.kfjjc_info = news
    if (won) {
      this.kfjjc_fight_res = { pre_info: before, now_info: news.seat }
      this.#tell_servers(!!Number(request.to_id))
    }
    const sdata = { t: OZ_NETS.CS_KFJJC_PALACE, palace_id: request.palace_id }
    fronts.pop_view('FightResult2View', {
      mode: battle_mode.kfjjc,
      sl: won,
      awards,
      notice: OZ_NOTICE.CS_GET_DATA,
      sdata,
    })
    count_fights(1, Number(won))
  }

  #tell_servers(from_player: boolean): void {
    const [palace, position, whole] = this.kfjjc_info.seat
    const row = ApiTool.getAPINode('KFJJCBUILD', { id: palace })
    const news = { palace_name: row?.name }
    const servers = season(arena_act.palaces).servers.map(({ sid }) => Number(sid))
    if (position === 1 && TOLD.includes(palace))
      WebTool.web_fight(servers, {
        ...news,
        type: from_player ? FROM_PLAYER : FROM_GUARD,
        ...(from_player && { user_name2: this.kfjjc_cur_enemy.name }),
      })
    if (whole) WebTool.web_fight(servers, { ...news, type: WHOLE })
  }

  kfjjc_fight_yj = answer<'SC_KFJJC_FIGHT_YJ'>({
    [palace_sweep.done]: ({ season: news, awards }) => {
      if (!news) return
      this.kfjjc_info = news
      fronts.close_pop('JJCKuaFuYJSelView')
      fronts.pop_view('JJCYJTZView', awards)
      count_fights(awards.length, 0)
    },
    [palace_sweep.spent]: 'jjc07',
    [palace_sweep.truce]: 'kfjjc154',
  })

  /** She need not wait for her next battle: for nothing as often as her VIP level allows, then she pays. */
  end_palace_rest(): void {
    const t = OZ_NETS.CS_KFJJC_CLEAR_CD
    if (this.kfjjc_info.cold_num < players.get_vip_limit('gonghui_jjc_refresh')) fronts.cs_data({ t })
    else
      fronts.pop_view('CDAlertView', {
        param: Lang.arena_end_rest,
        xh: REST_PRICE,
        item_id: OZ_ITEM.wsb,
        notice_ok: OZ_NOTICE.CS_GET_DATA,
        sdata_ok: { t },
      })
  }

  kfjjc_clear_cd = answer<'SC_KFJJC_CLEAR_CD'>({
    [palace_rest_end.done]: ({ cold_num }, { request }) => {
      if (!cold_num) return
      if (Number(request.type) === 2) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.wsb, num: REST_PRICE }])
      this.kfjjc_info = { ...this.kfjjc_info, left_code_time: 0, cold_num }
      fronts.notice(OZ_NOTICE.JJC_CD)
    },
    [palace_rest_end.needless]: 'kfjjc133',
    [palace_rest_end.too_poor]: () => jumps.open_shop_inquiry(),
    [palace_rest_end.short]: 'kfjjc236',
  })

  kfjjc_buycishu_cb = answer<'SC_KFJJC_USE'>({
    [error_code.done]: ({ add_num }, { request }) => {
      if (!add_num) return
      this.kfjjc_info = { ...this.kfjjc_info, battle_num: this.kfjjc_info.battle_num + add_num }
      retrv('PackProxy').change_item([{ item_id: OZ_ITEM.kfjjcpoint, num: Number(request.num) }])
      fronts.close_pop('PackUseItemView')
      fronts.notice(OZ_NOTICE.JJC_CISHU_CHANGED)
      fronts.float(texts.format(Lang.kfjjc127, add_num))
    },
    other: 'kfjjc126',
  })

  check_kfjjc_lxdl_red(): void {
    const { login_days, claimed_days } = season(arena_act.palaces)
    if (ApiTool.getAPI2('KFJJCDAILY')) light('risk_kfjjc_lxdl', any_ready(streak_days(login_days, claimed_days)))
  }

  lq_lxdl_award = answer<'SC_KFJJC_LXDL_AWARD'>({
    [login_prize.done]: ({ award_id }) => {
      if (!award_id) return
      season(arena_act.palaces).claimed_days = [...season(arena_act.palaces).claimed_days, Number(award_id)]
      this.check_kfjjc_lxdl_red()
    },
    [login_prize.bad]: 'nineZiEx01',
    [login_prize.over]: 'hbang005',
  })

  /** Battles of her own, and of the members of her guild. */
  kfjjc_log: Replies['SC_KFJJC_LOG']['list'] = []
  kfjjc_union_log: Replies['SC_KFJJC_LOG']['list'] = []

  show_palace_log({ list }: Replies['SC_KFJJC_LOG']): void {
    if (!list) return
    this.kfjjc_log = list
    fronts.pop_asked('JJCKuaFuLogAlert')
  }

  enter_palace(palace_id: Num): void {
    fronts.cs_data({ t: OZ_NETS.CS_KFJJC_PALACE, palace_id })
  }
}
