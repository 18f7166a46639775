/** What her play brings in a festival of the blood lines. */
import { drop_limits, POINT_ITEM } from '#festival/state/bloodgoods/drops'
import { is_festival } from '#festival/state/bloodgoods/feats'
import { drops } from './blood_lines'
import type { Held } from './calendar'
import type { Visit } from './define'
import { bring, drops_today } from './play_drops'
import { profile } from './profile'

/** So many deeds bring one thing; each brings a bean. */
const RARE = 5

/** Hands over what she has earned since the last time, and tells what has come today. */
export function bring_drops(visit: Visit, run: Held): Record<number, number> {
  if (!is_festival(run.act_id)) return {}
  const own = drops(run)
  if (run.running) {
    const most = drop_limits(run.act_id, profile(visit.player).user_vip)
    const fresh = bring(visit, own, most, (id) => (id === POINT_ITEM ? 1 : RARE))
    own.points += fresh.find(({ id }) => id === POINT_ITEM)?.num ?? 0
  }
  return drops_today(visit, own)
}
