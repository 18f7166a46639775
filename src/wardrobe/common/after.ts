import type { Ladder } from '#core/growth/ladder'

/** What the next step makes of something; nothing at the top. */
export const after = <T>({ top }: Ladder, level: number, read: (level: number) => T): T | undefined =>
  level < top ? read(level + 1) : undefined
