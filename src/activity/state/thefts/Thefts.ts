import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { still_here } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { steal_start } from '#games/state/feast/outcomes'
import { get_enemy_team_info, get_enemyPower } from '#hero/state/opponents'
import { face_of } from '#social/state/face'

/** Something of another player that she has to fight for. */
interface Theft {
  act_id: number
  /** Whose it is: any record of that player. */
  victim: { user_id: Num }
  /** Tells the server how the fight has ended; the outcome is added. */
  report: Request
  /** What the fight takes from her as soon as it begins. */
  begun?(): void
}

/** Events in which players take things from each other. */
export class Thefts {
  /** The last one that she has begun. */
  theft: Theft | undefined = undefined

  rob(theft: Theft): void {
    this.theft = theft
    fronts.cs_data({ t: OZ_NETS.CS_ZXSY_FIGHT, act_id: theft.act_id, to_id: theft.victim.user_id })
  }

  theft_granted = answer<'SC_ZXSY_FIGHT'>({
    [steal_start.bad]: null,
    [steal_start.granted]: ({ combatData, clothes }, to) => {
      const { theft } = this
      if (!theft || !combatData || !still_here(to) || Number(to.request.to_id) !== Number(theft.victim.user_id)) return
      const { name, level, vip, avatar } = face_of(theft.victim)
      const { query, goblin_info } = combatData
      const zl = get_enemyPower({ query, gob: goblin_info, team_info: get_enemy_team_info(combatData) })
      theft.begun?.()
      Combat.save_enemy_info({ name, level, vip, avatar, value: 0, dress: clothes, zl })
      retrv('FubenProxy').init_pvp_fight({ combatData }, battle_mode.vegeteal)
    },
  })
}
