import { Lang, type Texts, text_of } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'

type List = { [Key in keyof Texts]: Key extends `${infer Name}.0` ? Name : never }[keyof Texts]

/** The first states mean the same in all answers of these events, the others go on with the list. */
export const meaning_of = (state: unknown, list?: List): string | undefined =>
  [...Lang.hlpt12, ...(list ? text_of(list) : [])][Number(state)]

/** An outcome: says what the state means. */
export const refuse =
  (list?: List) =>
  ({ state }: { state?: unknown }): void =>
    fronts.float(meaning_of(state, list))
