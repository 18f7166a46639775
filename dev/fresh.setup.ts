/**
 * Node tests share their modules. Each file begins on a fresh page, without the proxies, tables and spies of the one
 * before. A test fails when an answer held something that its type has no place for: in the game it would be missing without
 * a word.
 */
import { afterEach, expect, vi } from 'vitest'
import { logged } from '#core/log'
import { fresh_page } from '#core/testing'

vi.restoreAllMocks()
fresh_page()

const unread = new Set<string>()
logged.error = (message) => {
  if (String(message).endsWith("can't be read")) unread.add(String(message))
}
afterEach(() => {
  const all = [...unread]
  unread.clear()
  expect(all).toEqual([])
})
