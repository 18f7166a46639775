/*
 * Checks which dots count as lit, when the views repaint and what reaches the server. Dots are set
 * on a new page, where init_tishi has started the timer that sends queued updates once a second.
 * get_tishi answers at once, but repaints and pushes need the clock to be stepped first.
 */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { light } from '#core/tools/dots'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { lit_dots } from '#dev/server/dots'
import { type Playing, play } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'

let page: Playing
const set = (key: string, ret: number, up = false): void => retrv('DataProxy').fresh_tishi({ key, ret, up })

beforeEach(() => {
  page = play()
  retrv('DataProxy').init_tishi()
})

/** What the server remembers of the dots a, b and c. */
function remembered(): unknown[] {
  const { dots } = profile(page.server.world.players[0] as Parameters<typeof profile>[0])
  return [dots.a, dots.b, dots.c]
}

test.each([
  ['a new key at 0', 'a_b', 0, 0],
  ['a new key that is only made known', 'a_b', -1, 1],
  ['a lit one', 'a_b', 1, 1],
  ['a known key at its old value', 'mail', 1, 0],
  ['a known key that is made known again', 'mail', -1, 0],
])('%s repaints the views %s', (_, key, ret, repaints) => {
  set(key, ret)
  // The same value again must add no repaint. The short step lets the delayed repaint run, but
  // ends before the first push.
  set(key, ret)
  clock.step(100)
  expect(page.heard.filter(({ name }) => name === OZ_NOTICE.XIAOHONGDIAN).length).toBe(repaints)
})

test('a general key is lit while one below it is; a word is no part of a longer one', () => {
  const lit = (key: string) => retrv('DataProxy').get_tishi(key)
  set('gift_12', 1)
  // Nothing was set on gift itself: its 1 comes from gift_12, and once that is cleared gift is
  // unknown again, not 0. For gift_1 only the key itself or the prefix gift_1_ would count.
  expect([lit('gift'), lit('gift_1'), lit('gift_12'), lit('gif')]).toEqual([1, undefined, 1, undefined])
  set('gift_12', 0)
  expect([lit('gift'), lit('gift_12'), lit('bbu_battle')]).toEqual([undefined, 0, undefined])
  set('bbu_battle_7_scxz_12_lvup', 1)
  set('bbu_battle_7_scxz', 0)
  expect(lit('bbu_battle_7_scxz')).toBe(1)
})

test('the dots of a closed module wait until it opens', () => {
  retrv('GameProxy').user_lv = 1
  set('risk_jjc_award', 1)
  // The dot stays stored as lit, but the modules behind both risk and jjc must be open before it
  // counts, so raising the level is enough to show it.
  expect(retrv('DataProxy').get_tishi('risk')).toBeUndefined()
  retrv('GameProxy').user_lv = 36
  expect(retrv('DataProxy').get_tishi('risk')).toBe(1)
})

test('what counts only today is forgotten at dawn', () => {
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  const account = page.server.world.account('m1')
  const told = (later: number) =>
    lit_dots({ world: page.server.world, account, player, now: seconds() + later, say() {}, add() {} })
  light('a_today', true, { kept: 'today' })
  light('a_kept', true, { kept: true })
  clock.step(2000)
  const until_dawn = times.get_hour_time(server_clock.s_time, 5, true) - server_clock.s_time
  const seen = [until_dawn - 60, until_dawn + 60].map((later) => told(later).filter((key) => key.startsWith('a_')))
  expect(seen).toEqual([['a_today', 'a_kept'], ['a_kept']])
})

test('the server hears of the last value of a second, and after a failure with the next one', () => {
  page.server.faults.add(OZ_NETS.CS_PUSH_TISHI, -1)
  set('a', 1, true)
  set('a', 0, true)
  set('b', 1, true)
  set('c', 1)
  clock.step(5000)
  expect(remembered()).toEqual([undefined, undefined, undefined])
  // Failed updates wait for a new one, so the idle seconds before sent nothing. Now the failed 1
  // of b no longer matches its stored 0 and is dropped, while the 0 of a goes along. Without up, c
  // was never queued.
  set('b', 0, true)
  clock.step(2000)
  expect(remembered()).toEqual([0, 0, undefined])
})
