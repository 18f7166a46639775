/*
 * Keeps what the client knows of the arena season: phase, rivals, counters, points, likes and the
 * battle log. Replies of the server come in through the handlers, which check the outcome first,
 * then replace the fields they concern, and then often refresh or open a view. The reply to the
 * main request fills nearly all of the state at once. Battles, renewals and likes later change
 * parts of it, so those handlers build on what is already there. A challenge runs through three
 * steps: the request, the rival's lineup, and the settlement that counts the battle.
 */
import type { BattleResult } from '#battle/state/battle_result'
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { Fight, SeasonPlace } from '#core/names/messages/arena'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { answer, listed } from '#core/net/answer'
import { NetLoader } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { apply_like } from '#core/tools/likes'
import { server_name } from '#core/tools/servers'
import type { Awakenings } from '#core/tools/support'
import { texts } from '#core/tools/texts'
import type { Rival } from '#pvp/state/rivals'
import { season_result, star_bonus } from '#pvp/state/season_rules'
import { is_hers } from '#pvp/state/seasons'
import { LOSS_POINTS, SEASON_HERO, SEASON_RIVALS, SEASON_SUPPORT, TOWER_SEASON, win_points } from '../season_rules'
import { refused, refused_otherwise } from '../settling'
import { season_fight, season_like, season_look, season_renewal, season_rival_look } from './outcomes'

/** Counters of `jj_pvp_cishu`. */
export enum tally {
  /**
   * These numbers are the keys of `jj_pvp_cishu`, and `#entered` writes them as plain 1 to 4, so
   * both places must keep the same order.
   */
  battles = 1,
  renewals = 2,
  wins = 3,
  losses = 4,
}

/** Phases of `jj_activityStatus`: the results are shown, and nothing runs. */
export enum season_phase {
  results = 5,
  none = 6,
}

const { towerjj } = battle_mode

/** The season of the arena on the tower's top. */
export class Season {
  jj_activityStatus = 0
  /**
   * Stays undefined until the season has been entered, which is why the like handler falls back to
   * an empty list.
   */
  jj_user_rank: SeasonPlace[] | undefined
  /** Likes that she has given today. */
  jj_dzan_data: { num?: number } = {}
  jj_pvp_info: Rival[] = []
  jj_pvp_cishu: Record<tally, number> = { 1: 0, 2: 0, 3: 0, 4: 0 }
  jj_pvp_personData: { num?: number } = {}
  /** The servers that take part. */
  jj_war_list: string[] = []
  gh_awake_data: Awakenings = {}
  own_rank_info: { rank?: number | undefined; point?: number } = {}
  /** Whose lineup is looked at. */
  cur_enemy: Row = {}
  tower_pvp_log: Fight[] = []

  /**
   * Counts down from the allowance. If 3 battles were allowed and 4 counted, the result would be 0
   * and not -1.
   */
  get battles_left(): number {
    return Math.max(0, SEASON_RIVALS.battles - this.jj_pvp_cishu[tally.battles])
  }

  tower_jjmain(reply: Replies['SC_TOWER_JJ_MAIN']): void {
    const { state } = reply
    const refusals: Partial<Record<number, string>> = {
      [season_look.bad]: Lang.err01,
      [season_look.closed]: Lang.uniontrail127,
    }
    // Only `told` brings data. The two unbegun outcomes just set the phase, and the others float a
    // text and leave the fields as they were.
    if (state === season_look.told) this.#entered(reply)
    else if (state === season_look.unbegun || state === season_look.unbegun_3)
      this.jj_activityStatus = season_phase.none
    else fronts.float(refusals[state])
    // Runs after every outcome, so the view also redraws when the phase has become `none`.
    fronts.fresh_view(undefined, 'SeasonUI')
  }

  #entered(reply: Replies['SC_TOWER_JJ_MAIN']): void {
    const { pvp_num = 0, pvp_reset_num = 0, success_num = 0, fail_num = 0, userRankList = [] } = reply
    this.jj_war_list = (reply.war_list ?? []).map(server_name)
    this.jj_dzan_data = reply.likeNum ?? { num: 0 }
    this.jj_user_rank = userRankList
    this.jj_pvp_info = reply.pvp_inf ?? []
    this.jj_pvp_cishu = { 1: pvp_num, 2: pvp_reset_num, 3: success_num, 4: fail_num }
    this.jj_pvp_personData = reply.personData ?? {}
    // A reply without a phase keeps the one known before, whereas the lists around it fall back to
    // empty.
    this.jj_activityStatus = reply.activityStatus ?? this.jj_activityStatus
    this.gh_awake_data = reply.gh_awake_data ?? {}
    // Must come after `jj_pvp_personData` is set, because `#own_rank` reads the points from there.
    this.own_rank_info = this.#own_rank(userRankList)
  }

  #own_rank(list: readonly SeasonPlace[]) {
    const {
      user_name: name,
      user_avatar: avatar,
      user_txkuang: frame_id,
      user_vip: vip,
      user_lv: level,
    } = retrv('GameProxy')
    // Her rank comes from the list and stays undefined when she is not on it; her points come from
    // her own data and are 0 when unknown.
    const own = list.find(is_hers)
    return { name, avatar, frame_id, vip, level, rank: own?.rank, point: this.jj_pvp_personData.num ?? 0 }
  }

  /** Challenges somebody of the list, which takes taps again once the request has ended, however it does. */
  challenge({ id, to_id, avatar, name, level, grade_id, vip, clothes, zhanli }: Rival): void {
    // `id` names the entry in the list of rivals and `to_id` the opponent that the server is asked
    // for. `#settled` later finds the entry by `id`.
    retrv('FubenProxy').pvp_id = id
    Combat.save_enemy_info({ avatar, name, level, grade_id, vip, value: 0, dress: clothes, zl: zhanli })
    const param = { t: OZ_NETS.CS_TOWER_JJ_INFO, to_id, act_id: TOWER_SEASON }
    const free = (): void => fronts.fresh_view({ type: 'touch', touch: true }, 'PickStarJingJiUI')
    NetLoader.GET_OZ_LOADER({ type: 'net', param, cb: free })
  }

  tower_jj_info_cb = answer<'SC_TOWER_JJ_INFO'>({
    [season_rival_look.over]: 'uniontrail128',
    [season_rival_look.closed]: 'uniontrail127',
    [season_rival_look.over_2]: 'uniontrail128',
    [season_rival_look.settling]: 'kfjjc135',
    [season_rival_look.told]: (reply) => {
      const { combatData } = reply
      if (!combatData) return
      // The same reply serves two purposes. With the battle log open it only shows the lineup;
      // otherwise it starts the fight.
      if (!checks.check_view_state('PickStarJJLogAlert', 'alert')) retrv('FubenProxy').init_pvp_fight(reply, towerjj)
      else {
        // Keeps what is already known of the enemy and adds the lineup, before the view that shows
        // it opens.
        this.cur_enemy = { ...this.cur_enemy, combatData, query: combatData.query }
        fronts.pop_view('PickStarDetailAlert')
      }
    },
  })

  tower_pvp_fight_js = answer<'SC_TOWER_JJ_FIGHTJS'>({
    [season_fight.over]: refused('uniontrail128'),
    [season_fight.closed]: refused('uniontrail127'),
    [season_fight.over_2]: refused('uniontrail128'),
    [season_fight.beaten]: refused('uniontrail180'),
    [season_fight.no_hero]: refused('starjj11'),
    [season_fight.used_up]: refused('tower19'),
    [season_fight.done]: (reply) => this.#settled(reply),
    other: refused_otherwise,
  })

  #settled(reply: Replies['SC_TOWER_JJ_FIGHTJS']): void {
    // Without an update there are no new points, so nothing is counted and no result is shown.
    if (!reply.update) return
    const won = reply.sl === 'succ'
    // Read before the points are replaced, since the result shows the difference: 120 before and
    // 135 after give 15.
    const before = this.jj_pvp_personData.num ?? 0
    const points = reply.update.num
    this.jj_pvp_personData = { ...this.jj_pvp_personData, num: points }
    this.own_rank_info = { ...this.own_rank_info, point: points }
    this.jj_pvp_cishu[tally.battles]++
    // Each battle raises two counters. After 2 battles with 1 win, another win makes it 3 battles
    // and 2 wins.
    this.jj_pvp_cishu[won ? tally.wins : tally.losses]++
    // Marks the rival with 1 for a win and 0 for a loss. The list is built anew, and the other
    // entries are carried over as they are.
    this.jj_pvp_info = this.jj_pvp_info.map((rival) =>
      rival.id === reply.pvp_id ? { ...rival, state: Number(won) } : rival,
    )
    fronts.pop_view('FightResult2View', { ...(won ? victory(reply) : defeat()), add_jf: points - before })
  }

  tower_pvp_sx_cb = answer<'SC_TOWER_JJ_FRESH'>({
    [season_renewal.over]: 'uniontrail128',
    [season_renewal.closed]: 'uniontrail127',
    [season_renewal.over_2]: 'uniontrail128',
    [season_renewal.used_up]: 'uniontrail144',
    [season_renewal.too_soon]: 'uniontrail142',
    [season_renewal.too_poor]: jumps.offer_zijin,
    // New rivals bring a fresh allowance: battles go back to 0 and renewals take the server's
    // count. Wins and losses are not touched, and without a list nothing changes.
    [season_renewal.done]: ({ pvp_inf, reset_num = 0 }) => {
      if (!pvp_inf) return
      this.jj_pvp_info = pvp_inf
      Object.assign(this.jj_pvp_cishu, { [tally.battles]: 0, [tally.renewals]: reset_num })
    },
  })

  tower_pvp_rank({ list, likeNum, own }: Replies['SC_TOWER_JJ_PH']): void {
    // Without a list the likes stay as they are too, and no view opens.
    if (!list) return
    this.jj_dzan_data = likeNum ?? {}
    fronts.pop_view('PickStarJJRankAlert', { list, own })
  }

  tower_pvp_zb_cb(reply: Replies['SC_TOWER_JJ_ZB']): void {
    const list = listed(reply.list, reply)
    // Keeps the former log and opens nothing when no list can be had.
    if (!list) return
    this.tower_pvp_log = list
    fronts.pop_view('PickStarJJLogAlert')
  }

  tower_pvp_dzan = answer<'SC_TOWER_JJ_DZAN'>({
    [season_like.bad]: 'err01',
    [season_like.done]: [
      'xscb18',
      ({ num = 1, like_num }, { request: { to_id: target_id } }) => {
        // The reply does not say who was liked, so the id is taken from the request. A missing
        // `num` counts as 1.
        if (!target_id) return
        this.jj_dzan_data = { num }
        this.jj_user_rank = apply_like(this.jj_user_rank ?? [], 'user_id', { target_id, like_num })
      },
    ],
    [season_like.used_up]: 'xscb14',
  })
}

function victory({ bx_level: blv, awards }: Replies['SC_TOWER_JJ_FIGHTJS']): BattleResult {
  const star = retrv('HeroProxy').get_hero_csstar(SEASON_HERO)
  // Without a bonus for this number of stars, the second line of points is 0 and the extra item is
  // empty.
  const { point = 0, extra_item = '' } = star_bonus(SEASON_SUPPORT, star) ?? {}
  return season_result({
    mode: towerjj,
    won: true,
    title: Lang.uniontrail183,
    blv,
    awards,
    points: [
      [Lang.starjj09, win_points() * blv],
      [Lang.fightjs01, point * blv],
    ],
    extra: { title: texts.format(Lang.starjj16, hero_name(SEASON_HERO), star), item: extra_item },
  })
}

/**
 * The points of a loss are fixed, while those of a win are multiplied by `blv`: 10 points at 2
 * make 20.
 */
const defeat = (): BattleResult =>
  season_result({ mode: towerjj, won: false, title: Lang.uniontrail181, points: [[Lang.starjj09, LOSS_POINTS]] })
