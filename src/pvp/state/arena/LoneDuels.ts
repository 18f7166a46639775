/*
 * Keeps one hero's trial in step with the server: duels against a list of rivals, battles against
 * a boss, the boons and revivals in between, and the rankings. Her state lies in dx_info, which
 * helpers from duel_trial replace as a whole when an answer succeeds. A battle starts by handing
 * #side to FubenProxy; its result returns as an answer, which updates dx_info and then opens a
 * view. When no rival stands any more, or a further boon is due, renew_duels asks for the main
 * answer, whose handler refills dx_info.
 */
import { titled } from '#battle/state/result_rows'
import { battle_mode } from '#core/battle/battle_mode'
import { hero_name } from '#core/battle/lookup'
import { tell_blows } from '#core/chat/tell_blows'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { itemtype } from '#core/names/items'
import type { Question, Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { awards as award_tools } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { refused_by_entry } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import type { DamageSweep } from '../damage_sweeps'
import {
  BOON_DUE,
  boss_award,
  boss_bonus,
  DUEL_HERO,
  duellist_life,
  TRIAL_LISTS,
  TRIAL_SUPPORT,
} from '../duel_trial_rules'
import { boon_choice, duel_ranking, duel_revival, hall_like, trial_boss, trial_duel, trial_entry } from '../outcomes'
import { lists_of } from '../season_lists'
import { season_result, star_bonus } from '../season_rules'
import { read_lists, season } from '../seasons'
import { type Fighter, part_of } from '../wounded'
import { blessed, boss_fought, type DuelRival, type DuelTrial, duelled, entered, NOTHING, revived } from './duel_trial'
import { show_enemy } from './fights'

const ACT = arena_act.duels
const { dxwj, dxxjx } = battle_mode

/**
 * Read anew at each use, so life and bonuses follow the stars that he has at that moment.
 */
const stars = (): number => retrv('HeroProxy').get_hero_csstar(DUEL_HERO)
const total = (list: readonly number[]): number => list.reduce((sum, each) => sum + each, 0)

/** The things that his stars have added to what he has won stand last. */
function apart(won: readonly Award[], bonus: number): { awards: readonly Award[]; added: readonly Award[] } {
  // At least one thing stays in the first part, however large the bonus. Of 5 things with a bonus
  // of 2, the first 3 are the awards and the last 2 the addition; of 3 things with a bonus of 5,
  // one stays and two are split off. An empty list gives two empty parts.
  const first = won.length - Math.min(bonus, won.length - 1)
  return { awards: won.slice(0, first), added: won.slice(first) }
}

/** The trial of the duel season, in which one hero fights for her. */
export class LoneDuels {
  dx_info: DuelTrial = NOTHING

  /** How her hero stands; nothing as long as he is not hers. */
  get duellist(): Fighter | undefined {
    // Full life is not stored: it is worked out from his power and stars, and hp is then set
    // against it.
    const { power, hp } = this.dx_info
    return retrv('HeroProxy').get_hero_by_mid(DUEL_HERO) && part_of(duellist_life(power, stars()), hp)
  }

  /** Battles against the boss that she still has today. */
  get boss_fights(): number {
    // Held at zero, so a limit that lies below the battles already fought gives no negative count.
    return Math.max(0, players.get_vip_limit('xj_challenge_limit') - this.dx_info.fought)
  }

  dx_main = answer<'SC_DX_MAIN'>({
    [trial_entry.open]: (reply) => {
      this.dx_info = entered(this.dx_info, reply)
    },
    other: entry_by_state('dxwj02'),
  })

  dx_buff = answer<'SC_DX_BUFF'>({
    [boon_choice.done]: (reply) => {
      // The new state must be in place before the check below, which asks whether yet another boon
      // is due.
      this.dx_info = blessed(this.dx_info, reply)
      fronts.close_pop('ActySelectZY')
      // What she may choose next is drawn by the server.
      if (this.dx_info.boon >= BOON_DUE) this.renew_duels()
    },
    other: ({ state }) => fronts.float(texts.format(Lang.dns21[state], Lang.itemname[itemtype.HERO])),
  })

  dx_fh = answer<'SC_DX_FH'>({
    [duel_revival.done]: (reply) => {
      this.dx_info = revived(this.dx_info, reply)
      award_tools.check_xh(reply.cost)
    },
    other: entry_by_state('dns22'),
  })

  /** By points of his duels, and by damage to the boss. The season's ladder is told by itself. */
  dx_rank = answer<'SC_DX_PH'>({
    [duel_ranking.told]: ({ personalListMsg, xJRankListMsg = [], own, likeNum = {} }) => {
      if (!personalListMsg) return
      const { user_rank, own_rank_info, likes } = season(ACT)
      const { my_num, gh_name = '' } = own_rank_info
      // The answer tells only the number for her duels; her best damage is taken from dx_info, and
      // her other details from the season.
      const hers = { my_num, gh_name, pve_num: own?.num, max_damage: this.dx_info.best }
      // Turns the list types of this answer into the season's kinds of list. A type without likes
      // gets an empty record.
      const given = Object.entries(TRIAL_LISTS).map(([type, kind]) => [kind, likeNum[type] ?? {}])
      // These lists go through the season's own ranking handler. Her user_rank is passed along
      // unchanged, and likes of other kinds survive because the new ones are laid over the old.
      season(ACT).kfjjc_rank(
        {
          ...read_lists({ pve_rank: personalListMsg, damage_rank: xJRankListMsg }),
          user_rank: [...user_rank],
          own: hers,
          likeNum: { ...likes, ...Object.fromEntries(given) },
        },
        own_rank_info.rank,
      )
    },
    other: entry_by_state('kfjjc560'),
  })

  dx_zan = answer<'SC_DX_ZAN'>({
    [hall_like.done]: [
      'kfjjc560.5',
      ({ to_id: target_id, num, like_num }, { request }) => {
        // The answer is matched to its list by the type in the request. Kinds count from 1, so
        // kind 1 is the list at index 0; an unknown type becomes 0, finds no list, and no like is
        // counted.
        const kind = TRIAL_LISTS[Number(request.type)] ?? 0
        const list = lists_of(ACT)[kind - 1]
        if (list) season(ACT).liked(list, kind, { target_id, num, like_num })
      },
    ],
    other: entry_by_state('kfjjc560'),
  })

  /** Why he may not fight now; a boss is fought with his full life. */
  lone_refusal(boss = false): string | undefined {
    // The first reason that holds is given: the hero is not hers, he has no life left (duels
    // only), a boon must be chosen first, or the day's boss battles are used up (boss only).
    const { duellist } = this
    if (!duellist) return Lang.dxwj19
    if (!boss && duellist.hp <= 0) return Lang.dxwj18
    if (this.dx_info.boon >= BOON_DUE) return Lang.dxwj11[5]
    return boss && !this.boss_fights ? Lang.dxwj26 : undefined
  }

  /**
   * Her side under the field names that both battle starters take. It reads dx_info when called,
   * so wounds and boons from earlier duels come along.
   */
  get #side() {
    const { power: zhanli, hp, anger, boons: add_data } = this.dx_info
    return { zhanli, hp, anger, add_data }
  }

  /** Whom he meets. */
  #rival = 0

  get duel_report(): { act_id: number; pvp_id: number } {
    return { act_id: ACT, pvp_id: this.#rival }
  }

  duel_alone(rival: DuelRival): void {
    const { id, zhanli, state, anger, add_data, hero_form1, hero_form2, hero_form3 } = rival
    // Noted before the battle starts, because duel_report names the rival by it.
    this.#rival = id
    show_enemy({ ...rival, rank: 0, combatData: { zl: zhanli } })
    const their_side = { zhanli, state, anger, add_data, hero_form1, hero_form2, hero_form3 }
    retrv('FubenProxy').start_dxwj_battle({ act_id: ACT, my_zd_info: this.#side, ...their_side })
  }

  dx_js = answer<'SC_DX_JS'>({
    // Fields of the answer win over those of the request with the same name; the request supplies
    // what the answer leaves out.
    [trial_duel.done]: (reply, { request }) => this.#duelled({ ...request, ...reply }),
    other: refused_by_entry('dxwj11'),
  })

  #duelled(reply: Replies['SC_DX_JS']): void {
    const { pvp_id, other_hp, awards: won = [] } = reply
    if (!pvp_id) return
    const bonus = award_tools.get_award(star_bonus(TRIAL_SUPPORT, stars())?.extra_item)
    const { awards, added } = apart(won, bonus.length)
    // The old state is kept, since the rival's entry and the gain in points are both read from it
    // after dx_info has been replaced.
    const before = this.dx_info
    const rival = before.rivals.find(({ id }) => id === pvp_id)
    // Zero life left means that she has won. A missing or unreadable value counts as zero too, and
    // a negative one is raised to it.
    const left = Math.max(0, Number(other_hp) || 0)
    this.dx_info = duelled(before, reply)
    const name = hero_name(DUEL_HERO)
    // Read after the update, so the result shows his life as the duel left it.
    const own = this.duellist
    // The rival's full life follows the same rule as her hero's, with the sum of his forms in
    // place of the stars. It is 0 if he is not in the old list.
    const max = rival ? duellist_life(rival.zhanli, total(rival.forms)) : 0
    // The points shown are the difference between both states: from 120 to 150 gives 30. The
    // rival's bx_level is passed only after a defeat.
    const result = season_result({
      mode: dxwj,
      won: !left,
      blv: left ? undefined : rival?.bx_level,
      points: [[Lang.kfjjc514, this.dx_info.num - before.num]],
      awards,
      extra: { title: texts.format(Lang.dxwj21, stars()), awards: added },
      ...(own && { own: [{ name, ...own }] }),
      theirs: [{ name, ...part_of(max, left) }],
    })
    fronts.pop_view('FightResult2View', result)
    // Once nobody stands any more, others come.
    if (this.dx_info.rivals.every(({ state }) => state <= 0)) this.renew_duels()
  }

  fight_trial_boss(): void {
    retrv('FubenProxy').start_dxwj2_battle({ stage_id: 1, act_id: ACT, my_zd_info: this.#side })
  }

  /** What each repetition of her best battle against the boss brings. */
  boss_sweep(damage = this.dx_info.best): DamageSweep {
    return {
      damage,
      awards: boss_award(damage),
      extra: { title: texts.format(Lang.dxwj28, stars()), awards: boss_bonus(stars()) },
    }
  }

  dx_xjfight = answer<'SC_DX_XJFIGHT'>({
    [trial_boss.done]: ['dxwj27.6', (reply, to) => this.#boss_fought(reply, to)],
    other: refused_by_entry('dxwj27'),
  })

  #boss_fought(reply: Replies['SC_DX_XJFIGHT'], { request }: Asked<Question<'SC_DX_XJFIGHT'>>): void {
    const { damage, challengeNum = 1, awards: won = [] } = reply
    // Only a missing damage stops here; a damage of 0 is still a battle that counts.
    if (damage === undefined) return
    const { awards, added } = apart(won, boss_bonus(stars()).length)
    // The smaller number counts: 5 asked for and 3 told gives 3. A request without num counts as
    // one battle.
    const num = Math.min(challengeNum, Number(request.num) || 1)
    // Taken before the update, or the comparison for a new record below would be made against the
    // damage just dealt.
    const { best } = this.dx_info
    this.dx_info = boss_fought(this.dx_info, damage, num)
    // A request with num is a sweep and shows the awards for her earlier best, or for this damage
    // if she had none. Otherwise one battle was fought, and its own result is shown.
    if (request.num) fronts.pop_view('JJCKuaFuSLYJ2Alert', { ...this.boss_sweep(best || damage), num })
    else
      fronts.pop_view('FightResult2View', {
        mode: dxxjx,
        need_arr: [fight_result_type.njs],
        sl: true,
        awards,
        showarr2: titled(texts.format(Lang.dxwj28, stars()), added),
        damage,
        max_damage: damage > best,
        name: Lang.dxwj23[1],
      })
    tell_blows({ hurt: damage, act_id: ACT }, num)
  }

  /** A new day has new opponents and battles: what she has looked at is asked for again. */
  renew_duels(): void {
    // Nothing is asked while her power is still zero or the event is not running, so a change of
    // day costs no needless request.
    const runs = retrv('Acty2Proxy').check_act_open_by_type(ACT, 2)
    if (this.dx_info.power && runs) fronts.cs_data({ t: OZ_NETS.CS_DX_MAIN, act_id: ACT })
  }
}
