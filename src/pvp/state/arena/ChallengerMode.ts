/*
 * Runs the duels of the palaces' challenger: the list of opponents, the fight and its result.
 * `jht_data` holds what the server tells of level, points and renewals, while life and talents are
 * kept in the `Wounded` object behind `challenger`, from which the refusals and the battle read
 * them. Entering fills both. After that `challenge_rival` asks for a duel, `#begin` starts it if
 * the opponent is on the list, and `#settled` books the result and has the main data fetched
 * again.
 */
import { titled } from '#battle/state/result_rows'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import type { Question, Replies } from '#core/names/messages'
import type { Challenger } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { refused, refused_otherwise } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { CHALLENGER_RIVALS, challenger_life, talent_points } from '../challenger_rules'
import { challenge_entry, challenge_result, challenge_rivals, challenge_start } from '../outcomes'
import { PALACE_HERO } from '../palace_rules'
import type { Rival } from '../rivals'
import { season_result } from '../season_rules'
import type { Wounded } from '../wounded'
import { ask_for_duel, show_enemy } from './fights'

/**
 * A function and not a constant, so that the stars are read anew at each use.
 */
const stars = (): number => retrv('HeroProxy').get_hero_csstar(PALACE_HERO)

/** Each player of the palaces has a challenger, who duels before the lineups fight. */
export class ChallengerMode {
  jht_data: Challenger = { level: 1, hp: 0, num: 0, succ_fail: { succ: 0, fail: 0 }, refresh_num: 0, revive: 0 }
  jht_pvp_inf: readonly Rival[] = []
  /** Battles against this list. */
  jht_pvp_num = 0

  /**
   * Belongs to `JingJiProxy` and is fetched at each use; this class keeps no copy of it.
   */
  get challenger(): Wounded {
    return retrv('JingJiProxy').wounded(arena_act.palaces)
  }

  #entered({ data, pvp_inf, pvp_num, skill = [] }: Replies['SC_KFJJC_JHMAIN']): void {
    if (!data) return
    this.jht_data = data
    this.jht_pvp_inf = pvp_inf ?? []
    this.jht_pvp_num = pvp_num?.num ?? 0
    // Talent points already given out, where a skill without a number counts as 0. With 10 points
    // from the stars and 7 spent, 3 are free; if more were spent than the stars allow, the rest is
    // held at 0.
    const spent = skill.reduce((sum, { num = 0 }) => sum + num, 0)
    this.challenger.take({
      fighters: { 0: { hp: data.hp, max: challenger_life(data.level || 1) } },
      revived: data.revive,
      talents: { 0: Object.fromEntries(skill.map(({ skill_type, num }) => [skill_type, num])) },
      points: Math.max(0, talent_points(stars()) - spent),
    })
    // Comes last, so the scene opens on data that are already filled in.
    fronts.scene_change('JHTMainScreen')
  }

  kfjjc_jhmain = answer<'SC_KFJJC_JHMAIN'>({
    [challenge_entry.faulty]: 'hd008',
    [challenge_entry.closed]: 'kfjjc033',
    [challenge_entry.open]: (reply) => this.#entered(reply),
  })

  kfjjc_jh_tsx = answer<'SC_KFJJC_JHTSX'>({
    [challenge_rivals.closed]: 'uniontrail127',
    [challenge_rivals.no_seat]: 'kfjjc030',
    [challenge_rivals.used_up]: 'unionjj41',
    [challenge_rivals.failed]: 'kfjjc037',
    [challenge_rivals.too_poor]: jumps.offer_zijin,
    // Here `pvp_num` is a plain number, while the entry reply wraps it in an object. If it is
    // missing, the battles against the new list start again from 0.
    [challenge_rivals.done]: ({ pvp_inf, pvp_num = 0, refresh_num = 0 }) => {
      if (!pvp_inf) return
      this.jht_pvp_inf = pvp_inf
      this.jht_pvp_num = pvp_num
      this.jht_data = { ...this.jht_data, refresh_num }
    },
    [challenge_rivals.unfought]: 'kfjjc035',
  })

  /** How often she may still have another list today. */
  get renewals_left(): number {
    // Counts down from the VIP limit and stops at 0: a limit of 5 with 2 renewals used leaves 3.
    return Math.max(0, players.get_vip_limit('gonghui_jjc_pope_refresh_limit') - this.jht_data.refresh_num)
  }

  /** Why she may challenge nobody now. */
  get duel_refusal(): string | undefined {
    // The used-up list is checked before the challenger's life. She is then told to renew it, or,
    // with no renewals left, that it is over for today.
    if (this.jht_pvp_num >= CHALLENGER_RIVALS.battles) return this.renewals_left ? Lang.challenger_renew : Lang.kfjjc327
    // A challenger whose data have not come yet counts as fallen.
    return (this.challenger.fighters[0]?.hp ?? 0) > 0 ? undefined : Lang.kfjjc055
  }

  kfjjc_jh_info = answer<'SC_KFJJC_JH_INFO'>({
    [challenge_start.closed]: 'getway06',
    [challenge_start.no_seat]: 'kfjjc030',
    [challenge_start.beaten]: 'uniontrail145',
    [challenge_start.faulty]: 'err01',
    [challenge_start.spent]: 'a203_10',
    // The opponent's id is known from the request, so it is passed on from there.
    [challenge_start.begun]: (reply, { request }) => this.#begin(reply, Number(request.to_id)),
  })

  #begin(reply: Replies['SC_KFJJC_JH_INFO'], to_id: number): void {
    const { combatData, toData, skill, inspire_num, gh_awake_data } = reply
    // The opponent has to be on the present list. If it was replaced in the meantime, or the
    // battle data are missing, no fight starts.
    const rival = this.jht_pvp_inf.find((each) => each.to_id === to_id)
    if (!combatData || !rival) return
    retrv('FubenProxy').pvp_id = to_id
    show_enemy({ ...rival, rank: 0, combatData: { zl: rival.zhanli } })
    retrv('FubenProxy').init_pvp_fight(
      { combatData: { ...combatData, inspire_num, gh_awake_data, jht_data: { skill, ...toData } } },
      battle_mode.kfjjc_jht,
    )
  }

  /** As her side of the battle has her. */
  get own_challenger() {
    // Life and talents come from `challenger`, so damage from earlier duels is included; the level
    // comes from `jht_data`.
    return { level: this.jht_data.level, hp: this.challenger.fighters[0]?.hp, skill: this.challenger.talents[0] }
  }

  kfjjc_jh_fight_cb = answer<'SC_KFJJC_JH_FIGHT_JS'>({
    [challenge_result.over]: refused('uniontrail128'),
    [challenge_result.no_seat]: refused('kfjjc030'),
    [challenge_result.faulty]: refused('err01'),
    [challenge_result.spent]: refused('a203_10'),
    [challenge_result.beaten]: refused('uniontrail145'),
    [challenge_result.done]: (reply, to) => this.#settled(reply, to),
    other: refused_otherwise,
  })

  #settled(reply: Replies['SC_KFJJC_JH_FIGHT_JS'], { request }: Asked<Question<'SC_KFJJC_JH_FIGHT_JS'>>): void {
    const { update, awards, extraAwards } = reply
    // Without an update neither the list nor the number of battles changes.
    if (!update) return
    const won = reply.sl === 'succ'
    const to_id = Number(request.to_id)
    const blv = this.jht_pvp_inf.find((rival) => rival.to_id === to_id)?.bx_level
    // The old points are kept for the gain: 100 before and 115 now are shown as 15. An update
    // without points keeps the old number, which makes the gain 0.
    const { num: before } = this.jht_data
    const { num = before } = update
    // Victory and defeat both use up a battle against this list.
    this.jht_pvp_num++
    this.jht_data = { ...this.jht_data, ...update, num }
    // Marks the opponent with 1 if beaten and 0 if not; the other entries stay as they are.
    this.jht_pvp_inf = this.jht_pvp_inf.map((rival) =>
      rival.to_id === to_id ? { ...rival, state: Number(won) } : rival,
    )
    // Has to come before the next line, which reads the life back for the result window.
    this.challenger.set_hp(0, update.hp)
    const { hp = 0, max = 0 } = this.challenger.fighters[0] ?? {}
    const result = season_result({
      mode: battle_mode.kfjjcpve,
      won,
      blv: won ? blv : undefined,
      title: Lang.kfjjc044,
      points: [[Lang.jjc103, num - before]],
      awards,
      own: [{ name: Lang.palace_challenger, hp, max }],
    })
    // Adds to the common result a second row of awards, titled with the stars, and the request
    // that fetches the main data again.
    fronts.pop_view('FightResult2View', {
      ...result,
      name: Lang.kfjjc045,
      showarr2: titled(texts.format(Lang.kfjjc041, stars()), extraAwards),
      // Her challenger may have grown with the points.
      notice: OZ_NOTICE.CS_GET_DATA,
      sdata: { t: OZ_NETS.CS_KFJJC_JHMAIN },
    })
  }

  challenge_rival(to_id: number): void {
    ask_for_duel({ t: OZ_NETS.CS_KFJJC_JH_INFO, to_id }, 'JHTMainScreen')
  }
}
