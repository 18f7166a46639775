/** A festival of the blood lines pays for what she does elsewhere. */
import { drop_limits, POINT_ITEM } from '#festival/state/bloodgoods/drops'
import { is_festival } from '#festival/state/bloodgoods/feats'
import { drops } from './blood_lines'
import type { Held } from './calendar'
import { day_of, day_start } from './daily'
import { deeds } from './deeds'
import type { Visit } from './define'
import { give } from './give'
import { profile } from './profile'

/** So many deeds bring one thing; those that are not listed come with each. */
const RARE = 5

/** Stages fought and daily tasks done today. */
const deeds_today = (visit: Visit): number =>
  (['fuben1', 'fuben2', 'daytask'] as const).reduce((sum, kind) => sum + deeds(visit.player, kind, day_start(visit)), 0)

/** Hands over what her play has earned since the last time, and tells what it has brought today. */
export function bring_drops(visit: Visit, run: Held): Record<number, number> {
  if (!is_festival(run.act_id)) return {}
  const own = drops(run)
  const day = day_of(visit)
  if (own.day !== day) {
    own.day = day
    own.today = {}
  }
  if (!run.running) return own.today
  const done = deeds_today(visit)
  for (const { type, id, num: most } of drop_limits(run.act_id, profile(visit.player).user_vip)) {
    const earned = Math.min(most, Math.floor(done / (id === POINT_ITEM ? 1 : RARE)))
    const num = earned - (own.today[id] ?? 0)
    if (num <= 0) continue
    give(visit, [{ type, id, num }], 'add')
    own.today[id] = earned
    if (id === POINT_ITEM) own.points += num
  }
  return own.today
}
