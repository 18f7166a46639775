import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'

interface Helper {
  is_assist: number
}

/** One at a time helps in battle: this one from now on, or nobody. */
export function assist(records: Readonly<Record<string, Helper>>, id: Id, on: unknown): void {
  for (const record of Object.values(records)) record.is_assist = 0
  const chosen = records[id]
  if (chosen) chosen.is_assist = Number(!!Number(on))
}

export const assisting = <T extends Helper>(records: Readonly<Record<string, T>>): T | undefined =>
  Object.values(records).find(({ is_assist }) => !!is_assist)

/** What the change is called. */
export const assist_word = (on: unknown): string => Lang.companion_change[Number(on) ? 1 : 0]
