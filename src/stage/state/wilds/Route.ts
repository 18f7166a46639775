import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import type { Replies } from '#core/names/messages'
import { answer, entry_by_state } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { leave_battle } from '../settling'
import { route_fight } from './outcomes'
import { attack, BOSS, battle_name, battle_row, current, FIRST, last_won, limits, type Progress } from './route_rules'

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
    [route_fight.done]: (reply) => this.#fought(reply),
    [route_fight.open]: ['wild_won', () => this.#behind()],
    [route_fight.earlier_first]: ['hystage12.5', () => this.#behind()],
    other(reply) {
      entry_by_state('hystage12')(reply)
      leave_battle()
    },
  })

  /** She has come further, or not as far, as is known here. */
  #behind(): void {
    leave_battle()
    retrv('HYProxy').ask_again()
  }

  #fought({ stage, type, cost_gy = 0, res_hp, damage = 0, awards: won, cishu = 1 }: Replies['SC_HY_FIGHT']): void {
    const row = battle_row(stage)
    if (!row || res_hp === undefined) return
    const { hp: before } = this.progress
    retrv('HYProxy').change_gy_num(-cost_gy)
    this.progress = { stage: Number(stage), hp: res_hp }
    retrv('HYProxy').check_unlock_red()
    if (Number(type) === attack.begin) {
      this.has_battle++
      retrv('FubenProxy').start_pve_fight({ stage_id: stage, mode: battle_mode.huangyu, boss_hp: res_hp })
      return
    }
    if (row.type !== BOSS) {
      if (won?.length) fronts.pop_view('PRewardAlert', { item: won })
      return
    }
    const fought = Number(type) !== attack.settle
    this.max_damage = res_hp > 0 ? Math.max(this.max_damage, damage) : 0
    const name = battle_name(stage)
    if (fought) {
      this.has_battle += cishu
      fronts.pop_view('HYKSRESAlert', {
        name,
        cishu,
        cost_gy,
        losehp: this.share_of(stage, before - res_hp),
        res_hp,
        awards: won,
      })
    } else
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.huangyu,
        sl: true,
        name,
        losehp: this.share_of(stage, damage),
        awards: won,
        need_arr: [fight_result_type.njs],
      })
  }

  /** What stands in her way now. */
  get next() {
    return current(this.progress)
  }
}
