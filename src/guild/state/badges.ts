/** The badges and frames of guilds. */
import type { TimedBadge, TimedFrame } from '#core/names/messages/guild'
import type { Rows } from '#core/tables/rows/Rows'

export type BadgeRow = Readonly<Rows['GONGHUIHUIZHANG']>

/** Kinds of rows. */
export const BADGES = 1
export const FRAMES = 2

/** Badges from this number on cost nothing. */
const GIVEN = 2000
const PRICE = 100

/** In gold. */
export function badge_price({ id, type, limit_time }: BadgeRow): number {
  return type === FRAMES || limit_time || id >= GIVEN ? 0 : PRICE
}

interface Owned {
  dynamic_logo: readonly TimedBadge[]
  owned_frame: readonly TimedFrame[]
}

/** Until when the guild has it; nothing while it has not got it. What lasts has no end. */
export function owned_until(
  { id, type, limit_time }: BadgeRow,
  { dynamic_logo, owned_frame }: Owned,
): number | undefined {
  if (!limit_time) return Number.POSITIVE_INFINITY
  if (type === FRAMES) return owned_frame.find(({ frame_id }) => frame_id === id)?.expire_time
  const badge = dynamic_logo.find(({ logo_id }) => logo_id === id)
  return badge && badge.time + limit_time
}
