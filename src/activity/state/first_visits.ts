import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { storage } from '#core/storage'

/** Lies on her device until she has been shown who takes part in the run of that act. */
const mark_of = (act: Id): string => `${retrv('Acty2Proxy').check_acty_by_type(act)}_is_first`
const UNSEEN = 'is_first'

export const mark_first_visit = (act: Id): void => storage.set(mark_of(act), UNSEEN)

/** Is this her first visit? Only once. */
export function take_first_visit(act: Id): boolean {
  const mark = mark_of(act)
  const is_first = storage.get(mark) === UNSEEN
  if (is_first) storage.set(mark, '')
  return is_first
}
