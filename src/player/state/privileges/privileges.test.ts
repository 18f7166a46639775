/*
 * Checks that red dots follow the player's own state and not merely what a server lights. Each
 * test enters with play as a named player, sends requests to a development server and reads the
 * dots back from DataProxy. Where dots must be worked out anew, feature.look is called by hand.
 */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { ask, enter_game, open_page, play } from '#dev/server/playing'
import { feature } from './privileges.feature'

/**
 * An unlit entry gives an empty array, which flatMap drops, so only the names of lit dots remain.
 */
const lit_days = () =>
  [...retrv('DataProxy').tishi_data].flatMap(([key, lit]) => (key.startsWith('acty_xianshi_sc') && lit ? key : []))

test('whatever day of the first week a server lights, only the one whose gift waits calls her, and none after it', () => {
  play('m1')
  notice(OZ_NETS.SC_FLAG_STATE, { redpoint: ['acty_xianshi_sc', 'acty_xianshi_sc_1'] })
  feature.look?.()
  expect(lit_days()).toEqual(['acty_xianshi_sc_4'])
  ask({ t: OZ_NETS.CS_MERMAID_LQ, key_id: 4 })
  expect(lit_days()).toEqual([])
})

test('the gift of the service club calls her after each login until she has taken it, whatever a server lights', () => {
  const calls = () => retrv('DataProxy').get_tishi('acty_changqi_qkvip_bind')
  const { server } = play('m1')
  notice(OZ_NETS.SC_FLAG_STATE, { redpoint: ['acty_changqi_qkvip_bind'] })
  feature.look?.()
  expect(calls()).toBe(0)
  ask({ t: OZ_NETS.CS_QKVIP_BD, type: 1, tag: '', phone: '13800001111', qq: '10001' })
  // The same server serves the new page, so the binding made above is still known when she enters
  // again.
  open_page(server)
  enter_game('m1')
  feature.look?.()
  expect(calls()).toBe(1)
  ask({ t: OZ_NETS.CS_QKVIP_AWARD })
  expect(calls()).toBe(0)
})

test('the welcome of who has come back calls her no more once it has ended, also on a page that stays open', () => {
  const calls = () => [retrv('GameProxy').hzgl_time > 0, !!retrv('DataProxy').get_tishi('shouqi_hzgl_award')]
  const { server } = play('back1')
  ask({ t: OZ_NETS.CS_HZGL_MAIN })
  expect(calls()).toEqual([true, true])
  // From here the server refuses, which hzgl_main must turn into hzgl_time 0 and unlit dots
  // without the page being opened again.
  server.by_hand({ CS_HZGL_MAIN: { state: plain_outcome.refused } })
  ask({ t: OZ_NETS.CS_HZGL_MAIN })
  expect(calls()).toEqual([false, false])
})
