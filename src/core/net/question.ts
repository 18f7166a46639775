import { OZ_NETS } from '#core/names/nets'
import { as_id } from '#core/numbers'
import type { NetRequest } from './order'

/** Number of a request > its fields that are texts, even where she has typed only digits. */
let texts: ReadonlyMap<string, readonly string[]> = new Map()

export function expect_texts(fields: Readonly<Record<string, string>>): void {
  texts = new Map(Object.entries(fields).map(([name, listed]) => [Reflect.get(OZ_NETS, name), listed.split(' ')]))
}

/**
 * What was asked, as features read it beside the answer. An id may have been sent as a text, for so the keys of a map are
 * written: here it is a number, as in answers. What was sent stays as it is.
 */
export function as_question(request: NetRequest): NetRequest {
  const kept = ['t', ...(texts.get(String(request.t)) ?? [])]
  const fields = Object.entries(request)
  return Object.fromEntries(fields.map(([name, value]) => [name, kept.includes(name) ? value : as_id(value)]))
}
