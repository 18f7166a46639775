import { Lang, type TextList, text_of } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'

/** The first states mean the same in all answers of these events, the others go on with the list. */
export const meaning_of = (state: unknown, list?: TextList): string | undefined =>
  [...Lang.hlpt12, ...(list ? text_of(list) : [])][Number(state)]

/** An outcome: says what the state means. */
export const refuse =
  (list?: TextList) =>
  ({ state }: { state?: unknown }): void =>
    fronts.float(meaning_of(state, list))
