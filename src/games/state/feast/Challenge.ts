/*
 * Keeps her tally of fights against the guest, with her best damage and the tiers claimed, and
 * lights the dot while something waits. The init reply fills the state through challenge_told;
 * claim and fight replies then change it, and each such change is followed by check_shty_red.
 * Points are not held here: they are read from zxsy_data of the shared proxy, so that must be set
 * before challenge_told runs.
 */
import { is_running } from '#activity/state/entry'
import { is_loaded } from '#activity/state/loaded'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { event_dot } from '#core/names/dots'
import type { Replies, Told } from '#core/names/messages'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { refused_by_entry } from '#stage/state/settling'
import { damage_awards, tiers_reached } from './challenge_rules'
import { shty_claim, shty_fight } from './outcomes'

const feast = () => retrv('ActyZXSYProxy')

/** The guest who will not sit down: she fights him for damage. Points of the feast bring further fights. */
export class Challenge {
  shty_data = { challenge_num: 0, damage: 0 }
  /** Tiers of points that she has claimed. */
  shty_lq_log: number[] = []

  challenge_told({ userNumData, userLog }: Told<'SC_ZXSY_INIT'>): void {
    const { challenge_num, damage } = userNumData ?? {}
    this.shty_data = { challenge_num: challenge_num ?? 0, damage: damage ?? 0 }
    this.shty_lq_log = userLog ?? []
    this.check_shty_red()
  }

  /** Tiers that she has reached and not claimed. */
  get shty_ready(): number {
    // Works by count, so an id logged twice would hide a tier: with three tiers reached and one id
    // logged, two wait.
    return tiers_reached(feast().zxsy_data?.point ?? 0) - this.shty_lq_log.length
  }

  shty_lq_cb = answer<'SC_SHTY_JFLQ'>({
    [shty_claim.done]: ({ get_id, awardsShow, challenge_num }) => {
      if (!get_id || !awardsShow) return
      this.shty_lq_log.push(...get_id)
      this.shty_data.challenge_num = challenge_num
      this.check_shty_red()
      fronts.pop_view('SHTYYJLQView', awardsShow)
    },
    other: entry_by_state('act256_3'),
  })

  shty_fight_cb = answer<'SC_SHTY_FIGHT'>({
    [shty_fight.done]: (reply) => this.#fought(reply),
    other: refused_by_entry('act256_6'),
  })

  #fought({ act_id, num, damage = 0, saodang, update, awards }: Replies['SC_SHTY_FIGHT']): void {
    if (!update) return
    // Read before shty_data is replaced, as both pop-ups need the old best. With a best of 500 and
    // damage of 700, 700 is stored and max_damage is true; an equal 500 is no record.
    const best = this.shty_data.damage
    this.shty_data = { challenge_num: update.challenge_num, damage: Math.max(best, damage) }
    this.check_shty_red()
    if (saodang) {
      fronts.pop_view('JJCKuaFuSLYJ2Alert', {
        num,
        damage: best,
        awards: damage_awards(act_id, best),
      })
      return
    }
    fronts.pop_view('FightResult2View', {
      mode: battle_mode.shty,
      need_arr: [fight_result_type.jzjiesuan],
      name: ApiTool.getAPINode('ACTPEACHSTAGE', { act_id })?.name ?? '',
      damage,
      max_damage: damage > best,
      awards,
    })
  }

  check_shty_red(): void {
    const { run, act_id, feast: variant } = feast()
    // Returning early leaves the dot as it was, while past this line a feast that is not running
    // puts it out.
    if (!variant?.challenge || !is_loaded('ACTPEACHSTAGETASK')) return
    const waits = !!run && is_running(run) && (this.shty_data.challenge_num > 0 || this.shty_ready > 0)
    light(event_dot(act_id, 'shty_tz'), waits)
  }
}
