import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Question, Replies, Request, Told } from '#core/names/messages'
import type { Award, CombatRecord, Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import { is_for_her } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { apply_like, may_like } from '#core/tools/likes'
import { follower_in, type ShownPet } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { refused_by_entry } from '#stage/state/settling'
import { CONTEST, CONTEST_RIVALS, contest_rules } from '../contest_rules'
import { TO_SEE } from '../ladder_rules'
import { contest_fight } from '../outcomes'
import type { ContestRival } from '../rivals'
import { season_result, star_bonus } from '../season_rules'
import { read_lists, season } from '../seasons'
import { show_enemy } from './fights'

/** Marks her first visit in this season. */
export const zone_mark = (): string => `jjckf_${retrv('Acty2Proxy').get_acty(CONTEST)?.startTime ?? ''}`

/** Who has been in the hall of fame shown by `GameProxy.jjc_mrt`. */
const HALL = 6
const HALL_SIZE = 3

/** An opponent; as soon as her lineup has come, also how strong she is and which pet follows her. */
type KnownRival = ContestRival & { zhanli?: number; pet?: ShownPet | undefined }

/** How she stands in such a season. */
interface Standing {
  rivals: readonly KnownRival[]
  points: number
  /** Battles of today. */
  fought: number
}

interface Settled {
  pvp_id: number
  sl: string
  /** Hers after the battle. */
  points: number
  /** Battles of today, if the answer tells them. */
  fought?: number
  awards: readonly Award[]
}

/** The seasons between servers in which some opponents bring their points several times. */
export class Contest {
  readonly #standings = keyed<Standing>()
  /** Whose lineups she has asked for to see how strong they are. */
  readonly #looked_up = new WeakSet<KnownRival>()

  contest(act: Num = CONTEST): Standing {
    return this.#standings[act] ?? { rivals: [], points: 0, fought: 0 }
  }

  contest_battles_left(act?: Num): number {
    return Math.max(0, CONTEST_RIVALS.battles - this.contest(act).fought)
  }

  contest_told(act: number, standing: Standing): void {
    this.#standings[act] = standing
  }

  contest_entered({ pvp_inf, myData }: Replies['SC_JJCKF_MAIN']): void {
    if (!pvp_inf) return
    const rivals = pvp_inf.map(({ user_id, ...rival }) => ({ ...rival, to_id: user_id }))
    this.contest_told(CONTEST, { rivals, points: myData?.num ?? 0, fought: myData?.challenge_num ?? 0 })
  }

  /** Asks once how strong she is. */
  look_up_rival(rival: KnownRival, ask: Request): void {
    if (rival.zhanli !== undefined || this.#looked_up.has(rival)) return
    this.#looked_up.add(rival)
    fronts.cs_data({ ...ask, look: TO_SEE.power, skip: true })
  }

  /** Her lineup has come: it tells how strong she is, and before a battle it is shown beside the player's own. */
  meet_rival({ act_id = CONTEST, pvp_id = 0, look }: Question<'SC_JJC_INFO'>, combatData: CombatRecord): void {
    const standing = this.contest(act_id)
    const rival = standing.rivals.find(({ id }) => id === Number(pvp_id))
    if (!rival) return
    const zhanli = retrv('JingJiProxy').cal_jjc_zl(combatData)
    const known = { ...rival, zhanli, pet: follower_in(combatData) }
    const rivals = standing.rivals.map((each) => (each === rival ? known : each))
    this.#standings[act_id] = { ...standing, rivals }
    if (Number(look) === TO_SEE.power) return
    fronts.pop_view('JJCQueAlert', {
      team_type: contest_rules(act_id).attack,
      meet() {
        retrv('JingJiProxy').cur_enemy = { ...rival, zl: zhanli, combatData, query: combatData.query }
      },
      challenge: { t: contest_rules(act_id).fight, act_id, pvp_id },
      tries: { count: `${this.contest_battles_left(act_id)}/${CONTEST_RIVALS.battles}` },
    })
  }

  contest_begun = answer<'SC_JJCKF_FIGHT'>({
    [contest_fight.done]: (_, { request }) => void this.begin_contest(CONTEST, request.pvp_id ?? 0),
    other: entry_by_state('jjc107'),
  })

  /** Whether there is somebody to fight. */
  begin_contest(act: number, pvp_id: Num): boolean {
    const enemy = retrv('JingJiProxy').cur_enemy
    if (!enemy.combatData) return false
    fronts.close_pop('JJCQueAlert')
    const standing = this.contest(act)
    this.#standings[act] = { ...standing, fought: standing.fought + 1 }
    retrv('FubenProxy').pvp_id = Number(pvp_id)
    show_enemy(enemy)
    retrv('FubenProxy').init_pvp_fight({ combatData: enemy.combatData }, contest_rules(act).mode)
    return true
  }

  jjckf_fight_cb = answer<'SC_JJCKF_FIGHT_JS'>({
    [contest_fight.done]: ({ myData, ...battle }) => {
      if (!myData) return
      const { classic } = retrv('JingJiProxy')
      classic.take({ fought: classic.fought + 1 })
      this.settle_contest(CONTEST, { ...battle, points: myData.num, fought: myData.challenge_num })
    },
    other: refused_by_entry('jjc107'),
  })

  settle_contest(act: number, { pvp_id, sl, points, fought, awards }: Settled): void {
    const won = sl === 'succ'
    const before = this.contest(act)
    const { hero, support, column, mode } = contest_rules(act)
    const gain = points - before.points
    const blv = before.rivals.find(({ id }) => id === pvp_id)?.bx_level ?? 1
    const stars = retrv('HeroProxy').get_hero_csstar(hero)
    const added = star_bonus(support, stars)
    const bonus = won ? Number(added?.[column] ?? 0) * blv : 0
    this.#standings[act] = {
      fought: fought ?? before.fought,
      points,
      rivals: before.rivals.map((rival) => (rival.id === pvp_id ? { ...rival, state: won ? 1 : -1 } : rival)),
    }
    const result = season_result({
      mode,
      won,
      blv: won ? blv : undefined,
      points: [[Lang.jjc103, gain - bonus], ...(bonus ? [[Lang.xbssm12, bonus] as const] : [])],
      awards,
      extra: { title: texts.format(Lang.jjc108, stars), item: added?.extra_item ?? '' },
    })
    fronts.pop_view('FightResult2View', result)
  }

  /** Asks for the best, who are shown in their hall. */
  open_contest_hall(): void {
    fronts.enter_by({ t: OZ_NETS.CS_JJCKF_RANK })
  }

  jjckf_rank_cb({ warZoneList, list = [], likeNum = { num: 0 } }: Told<'SC_JJCKF_RANK'>): void {
    if (!warZoneList) return
    season(CONTEST).enter({
      servers: Object.entries(warZoneList).map(([sid, sid_name]) => ({ sid: Number(sid), sid_name })),
    })
    season(CONTEST).kfjjc_rank(read_lists({ user_rank: list, likeNum: { 1: likeNum } }))
    this.#fill_hall(list.slice(0, HALL_SIZE), likeNum)
    if (!is_for_her()) return
    retrv('GameProxy').jjc_mrt = HALL
    fronts.pop_view('JJCMRTAlert')
    if (list[0]) fronts.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: list[0].user_id, all_in: 1 })
  }

  #fill_hall(best: readonly object[], given: { num?: Num } = {}): void {
    Object.assign(retrv('HeroProxy'), { wjgzmingrent: best, wjgz_mrt_like_num: given })
    light('risk_jjc_mrt', best.length && may_like(given))
  }

  /** She has liked one of those in it. */
  liked_in_hall(target_id: Num, { num, like_num }: { num: Num; like_num: Num }): void {
    this.#fill_hall(apply_like(retrv('HeroProxy').wjgzmingrent, 'user_id', { target_id, like_num }), { num })
  }
}
