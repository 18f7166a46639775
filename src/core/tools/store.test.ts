/*
 * Checks what the device keeps for a player, and what happens when it cannot keep it. Each test
 * starts from a fresh page with a known player and account, and moves the clock or breaks
 * localStorage itself.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Main } from '#core/Main'
import { fresh_page } from '#core/testing'
import { clock } from '#engine/clock'
import { store } from './store'

const DAY = 86_400_000

beforeEach(() => {
  fresh_page()
  // Marks are joined by "_", so the underscores of this id must be stripped for its mark to be
  // found again.
  Object.assign(Main, { USER_ID: 101, MEMBER_ID: 'a_b_1' })
})

test('a mark is new once for each player, and each day if it is a daily one', () => {
  const ask = (options = {}) => store.check_user_locals('key', options)
  // The first call only asks; the second is therefore still true and writes the mark.
  expect([ask({ set: false }), ask(), ask(), ask({ kind: 'm' }), ask({ kind: 'm' })]).toEqual([
    true,
    true,
    false,
    true,
    false,
  ])
  expect([ask({ date: true }), ask({ date: true })]).toEqual([true, false])
  clock.step(DAY)
  expect([ask({ date: true }), ask()]).toEqual([true, false])
  Main.USER_ID = 102
  expect(ask()).toBe(true)
})

test('appending puts the newest in front; without storage every mark counts as set', async () => {
  await store.set_ls('list', 'a', true)
  await store.set_ls('list', 'b', true)
  expect(await store.get_ls('list')).toBe('b|a')
  Object.defineProperty(globalThis, 'localStorage', {
    configurable: true,
    // Even reaching for the storage throws here, not just using it.
    get: () => {
      throw new Error('forbidden')
    },
  })
  expect([store.can_local_s, store.check_user_locals('key'), await store.get_ls('list')]).toEqual([false, false, null])
  await store.set_ls('list', 'c')
})

test('a full device forgets, and the game goes on', async () => {
  await store.set_ls('list', 'a')
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('The quota has been exceeded.', 'QuotaExceededError')
  })
  await store.set_ls('list', 'b')
  // The failed write leaves the old "a" in place and does not make the storage unusable.
  expect([full.mock.calls.length, store.can_local_s, await store.get_ls('list')]).toEqual([1, true, 'a'])
})
