import { stamp } from '#battle/state/battle_result'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { leave_battle, refused_by_entry } from '../settling'
import { route_fight } from './outcomes'
import { BOSS, battle_name, battle_row, current, FIRST, last_won, limits, type Progress } from './route_rules'

/** How far she has come along the road of the wild domain. */
export class Route {
  progress: Progress = { stage: FIRST - 1, hp: 0 }
  /** Battles with bosses today. */
  has_battle = 0
  /** The most that she has done to the boss who stands in her way. */
  max_damage = 0

  init_route({ battle_pass, has_battle, max_damage }: Replies['SC_HY_MAIN']): void {
    this.progress = { stage: FIRST - 1, hp: 0, ...battle_pass }
    this.has_battle = has_battle ?? 0
    this.max_damage = max_damage?.damage ?? 0
  }

  /** The one after the last battle that she has won. */
  get max_stage(): number {
    return last_won(this.progress) + 1
  }

  /** The last battle that she has won. */
  get_fighted_stage(): number {
    return last_won(this.progress)
  }

  get max_labor(): number {
    return limits(this.progress).workers
  }

  get boss_tries(): number {
    return Math.max(0, players.get_vip_limit('huangyu_boss_limt') - this.has_battle)
  }

  /** What a blow at the boss is worth, in percent of its whole life. */
  share_of(stage: number, damage: number): string {
    const life = battle_row(stage)?.hp || 1
    return `${Number(((100 * damage) / life).toFixed(2))}%`
  }

  readonly hy_fight = answer<'SC_HY_FIGHT'>({
    [route_fight.done]: (reply, { request }) => this.#fought(reply, request.damage),
    [route_fight.open]: ['hystage12.7', () => this.#behind()],
    [route_fight.earlier_first]: ['hystage12.5', () => this.#behind()],
    other: refused_by_entry('hystage12'),
  })

  /** She has come further, or not as far, as is known here. */
  #behind(): void {
    leave_battle()
    retrv('HYProxy').ask_again()
  }

  #fought(
    { stage, type, cost_gy = 0, res_hp, damage, awards: won, cishu = 1 }: Replies['SC_HY_FIGHT'],
    reported: Num = 0,
  ): void {
    const row = battle_row(stage)
    if (!row || res_hp === undefined) return
    const spent = Math.ceil(cost_gy)
    retrv('HYProxy').change_gy_num(-spent)
    this.progress = { stage, hp: res_hp }
    retrv('HYProxy').check_unlock_red()
    if (row.type !== BOSS) {
      this.max_damage = 0
      if (won?.length) fronts.pop_view('PRewardAlert', { item: won })
      return
    }
    this.has_battle++
    const name = battle_name(stage)
    if (type > 0) {
      const losehp = this.share_of(stage, this.max_damage)
      fronts.pop_view('HYKSRESAlert', { name, cishu, cost_gy: spent, losehp, res_hp, awards: won })
    } else {
      const dealt = damage ?? Number(reported)
      this.max_damage = Math.max(this.max_damage, dealt)
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.huangyu,
        res: res_hp > 0 ? stamp.not_cleared : stamp.victory,
        name,
        losehp: this.share_of(stage, dealt),
        awards: won,
        need_arr: [fight_result_type.njs],
      })
    }
    if (res_hp <= 0) this.max_damage = 0
  }

  /** What stands in her way now. */
  get next() {
    return current(this.progress)
  }
}
