import type { LampKind } from '#hero/state/awakening/lamp_rules'
import type { HeroRecord } from '#hero/state/record'

/** A lamp, and what the hero who is trained has made of it. */
export interface LampRowData extends LampKind {
  info?: HeroRecord['rapt'][number] | undefined
  /** It has just risen: 1 by a step, 2 by one key. */
  flag?: number
}

export const lamp_picture = (id: number): string => `jzdskill${id}_png`
