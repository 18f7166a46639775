/*
 * Keeps her count of trial fights and her best damage, and shows how claims and fights end.
 * `take_trial` sets the numbers from the server; between such answers, claims and fights carry
 * them forward here. A claimed fight first joins those she has, and when it is fought it moves to
 * those she has fought. A sweep repeats her best damage, so its awards are reckoned from that
 * record, while a real fight shows the awards that the server sent.
 */
import { fair_count } from '#activity/state/rounds/fair'
import { open_challenge } from '#battle/state/open_challenge'
import { titled } from '#battle/state/result_rows'
import { battle_mode } from '#core/battle/battle_mode'
import { tell_blows } from '#core/chat/tell_blows'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { lingyao_team } from '#core/names/hero'
import type { Question, Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { refused, refused_otherwise } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import type { DamageSweep } from '../damage_sweeps'
import { trial_battle, trial_tries } from '../outcomes'
import { PALACE_HERO } from '../palace_rules'
import { trial_award, trial_bonus, trial_tier } from '../trial_rules'

const stars = (): number => retrv('HeroProxy').get_hero_csstar(PALACE_HERO)

/** What each repetition of her best fight brings. */
export const trial_sweep = (damage: number): DamageSweep => ({
  damage,
  awards: trial_award(damage),
  extra: { title: texts.format(Lang.kfjjc174, stars()), awards: trial_bonus(stars()) },
})

/** What the stars of the season's hero have added to the awards of a fight, and the others. */
function parted(awards: readonly Award[]): [others: readonly Award[], added: readonly Award[]] {
  // The bonus comes mixed into the award list, so it is found by item and number together.
  // Searching from the end takes the last match, should an ordinary award look the same.
  const [bonus] = trial_bonus(stars())
  const place = awards.findLastIndex(({ id, shuliang }) => id === bonus?.id && shuliang === bonus?.num)
  // Without a match `place` is -1: the filter then keeps every award, and `slice(-1, 0)` is empty,
  // so nothing is shown as added.
  return [awards.filter((_, each) => each !== place), awards.slice(place, place + 1)]
}

/** The lineup before the fight. */
export const open_trial = (): void =>
  open_challenge({ id: 1, team_id: lingyao_team.kfjjcpve, mode: battle_mode.kfjjcpve })

/** The trial beside the palaces: one boss, fought for damage. */
export class Trial {
  /** Fights that she has and has fought, and her best damage. */
  kfjjc_pve_supNum = 0
  kfjjc_pve_has_pve_num = 0
  kfjjc_pve_total_num = 0
  /** Fights that she could claim, where they are told. */
  #claimable: number | undefined

  /** Fights that she could claim. Where they are not told, her points tell them. */
  get kfjjc_pve_can_lq_num(): number {
    // With 7 tiers passed, 2 fights in hand and 3 fought, 2 are left to claim. A fight moves one
    // from hand to fought, so the sum and this result stay the same.
    const { passed } = trial_tier(retrv('JingJiProxy').kfjjc_info.valkyrie_coin)
    // A told 0 counts as told; only `undefined` falls back to the points.
    return this.#claimable ?? Math.max(0, passed - this.kfjjc_pve_supNum - this.kfjjc_pve_has_pve_num)
  }

  take_trial({ supNum, can_lq_num, has_pve_num, total_num }: Replies['SC_KFJJC_PVE_MAIN']): void {
    // An answer without `total_num` changes nothing at all.
    if (total_num === undefined) return
    this.kfjjc_pve_supNum = supNum ?? this.kfjjc_pve_supNum
    // Unlike its neighbours this does not keep the old value: where the answer is silent, the
    // number comes from her points again.
    this.#claimable = can_lq_num
    this.kfjjc_pve_has_pve_num = has_pve_num ?? this.kfjjc_pve_has_pve_num
    this.kfjjc_pve_total_num = total_num
  }

  /** `fight`: the claimed fights are for the one that she has asked for. */
  kfjjc_pve_lq = answer<'SC_KFJJC_PVE_LQ'>({
    [trial_tries.done]: ({ lq }, { request }) => {
      if (!lq) return
      this.kfjjc_pve_supNum += lq
      this.#claimable = 0
      // Claimed for their own sake, the fights are only shown; otherwise she goes on to the
      // lineup.
      if (!request.fight) {
        fronts.pop_view('JJCKuaFuSLLQAlert', lq)
        return
      }
      fronts.float(texts.format(Lang.kfjjc508, lq))
      open_trial()
    },
    [trial_tries.closed]: 'zxsy131.0',
    [trial_tries.nothing]: [
      'p0160',
      () => {
        // She has claimed them before.
        this.kfjjc_pve_supNum += this.kfjjc_pve_can_lq_num
        // Must follow the addition: `kfjjc_pve_can_lq_num` reads this field, and with 0 set first
        // nothing would be added.
        this.#claimable = 0
      },
    ],
  })

  kfjjc_pve = answer<'SC_KFJJC_PVE_TZ'>({
    [trial_battle.done]: (reply, to) => this.#fought(reply, to),
    [trial_battle.over]: refused('uniontrail128'),
    [trial_battle.closed]: refused('hd033'),
    [trial_battle.faulty]: refused('err01'),
    [trial_battle.void]: refused('fight011'),
    other: refused_otherwise,
  })

  /**
   * Settles a fight or a sweep. What the reply leaves out is taken from the request, and the
   * number of fights is 1 if neither tells it.
   */
  #fought(reply: Replies['SC_KFJJC_PVE_TZ'], { request }: Asked<Question<'SC_KFJJC_PVE_TZ'>>): void {
    const { type = Number(request.type), total_num, awards = [] } = reply
    const num = reply.num ?? (Number(request.num) || 1)
    // A damage of 0 counts as not told: then the request's is used, and failing that her best so
    // far.
    const damage = total_num || Number(request.damage) || this.kfjjc_pve_total_num
    // Compared before the best is raised below, or no fight could ever be a record. With a best of
    // 500, 620 is one, and 500 again is not.
    const record = damage > this.kfjjc_pve_total_num
    this.kfjjc_pve_supNum -= num
    this.kfjjc_pve_has_pve_num += num
    this.kfjjc_pve_total_num = Math.max(this.kfjjc_pve_total_num, damage)
    // Any `type` other than 0 is a sweep. The window gets the awards of one repetition and, beside
    // them, the number of repetitions.
    if (type) fronts.pop_view('JJCKuaFuSLYJ2Alert', { ...trial_sweep(this.kfjjc_pve_total_num), num })
    else {
      const [others, added] = parted(awards)
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.kfjjcpve,
        need_arr: [fight_result_type.njs],
        sl: true,
        awards: others,
        showarr2: titled(texts.format(Lang.kfjjc174, stars()), added),
        damage,
        max_damage: record,
        name: Lang.kfjjc501,
      })
    }
    retrv('Acty2Proxy').add_ylzl_jd(fair_count.trial_fights, num)
    retrv('Acty2Proxy').add_ylzl_jd(fair_count.trial_damage, damage)
    tell_blows({ hurt: damage, act_id: arena_act.palaces }, num)
  }
}
