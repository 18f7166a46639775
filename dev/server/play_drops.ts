/** Events that pay for what she does elsewhere. */
import type { AwardEntry } from '#core/tools/awards'
import { day_of, day_start } from './daily'
import { deeds } from './deeds'
import type { Visit } from './define'
import { give } from './give'

interface Drops {
  day: number
  /** By item: how many have come today. */
  today: Record<number, number>
}

export const no_drops = (): Drops => ({ day: 0, today: {} })

/** Stages fought and daily tasks done today. */
const deeds_today = (visit: Visit): number =>
  (['fuben1', 'fuben2', 'daytask'] as const).reduce((sum, kind) => sum + deeds(visit.player, kind, day_start(visit)), 0)

/** What has come today, or nothing yet. */
export function drops_today(visit: Visit, own: Drops): Record<number, number> {
  const day = day_of(visit)
  if (own.day !== day) {
    own.day = day
    own.today = {}
  }
  return own.today
}

/** Hands over what her play has earned since the last time, at most `most` a day. So many deeds bring one of a thing. */
export function bring(
  visit: Visit,
  own: Drops,
  most: readonly AwardEntry[],
  deeds_for: (id: number) => number,
): AwardEntry[] {
  const today = drops_today(visit, own)
  const done = deeds_today(visit)
  const fresh = most.flatMap((thing) => {
    const earned = Math.min(thing.num, Math.floor(done / deeds_for(thing.id)))
    const num = earned - (today[thing.id] ?? 0)
    return num > 0 ? { ...thing, num } : []
  })
  for (const { id, num } of fresh) today[id] = (today[id] ?? 0) + num
  give(visit, fresh, 'add')
  return fresh
}
