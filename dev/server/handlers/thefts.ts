/** Fights for what belongs to another player: feasts, jigsaws and cities. Who grants them also settles them. */
import { lingyao_team } from '#core/names/hero'
import { steal_start } from '#games/state/feast/outcomes'
import type { Handlers } from '../define'
import { combat } from '../faces'
import { player_of } from '../others'
import { grant_theft, theft_rules } from '../thefts'
import { outfit } from './wardrobe'

export const handlers: Handlers = {
  CS_ZXSY_FIGHT({ act_id, to_id }, visit) {
    const victim = player_of(visit.world, to_id)
    const act = Number(act_id)
    if (!victim || victim === visit.player || !theft_rules.get(act)?.(visit, victim)) return { state: steal_start.bad }
    grant_theft(visit, act, victim)
    return {
      state: steal_start.granted,
      to_id: victim.user_id,
      combatData: combat(victim, lingyao_team.default),
      clothes: outfit(victim),
    }
  },
}
