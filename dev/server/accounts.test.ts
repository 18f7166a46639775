/*
 * Plays members of several kinds and checks what they begin with. The id given to play decides the
 * kind of role; a request then goes out through cs_data, and the clock is stepped before the
 * client's proxies or the server's world are read. Without that step the expectations would look
 * at the state too early.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { open } from '#core/tools/open'
import { server_clock } from '#core/tools/server_clock'
import { clock } from '#engine/clock'
import { play } from './playing'
import { profile } from './profile'
import { rows } from './rows'

function with_heroes(member: string): void {
  play(member)
  cs_data({ t: OZ_NETS.CS_HERO_INFO })
  clock.step(1000)
}

test('the top member stands at the end of every ladder, and nothing is closed to her', () => {
  with_heroes('top1')
  const { user_lv, user_vip, user_xlv } = retrv('GameProxy')
  const ends = (['LEVEL', 'VIP', 'TAIMIAO'] as const).map((table) => rows(table).at(-1)?.id)
  expect([user_lv, user_vip, user_xlv]).toEqual(ends)
  expect([user_lv, user_vip]).toEqual([OZ_COMMON.MAX_LEVEL, OZ_COMMON.MAX_VIP_LV])
  // The rows that fail are collected and compared with an empty list, so a failing run names them.
  expect(rows('OPEN').filter(({ fun }) => !open.check_fun_open(fun, false))).toEqual([])
  const lacking = rows('HERO').filter(
    ({ id, UnitType }) => UnitType === 'Hero' && !retrv('HeroProxy').get_hero_by_mid(id),
  )
  expect(lacking).toEqual([])
})

// undefined means that she lacks the hero, an empty list that she has him without any form.
test.each([
  ['m1', undefined],
  ['old1', []],
  ['top1', ['1', '2', '3', '4']],
])('%s begins with these forms of a rare hero: %j', (member, forms) => {
  with_heroes(member)
  const hero = retrv('HeroProxy').get_hero_by_mid(183)
  expect(hero && Object.keys(hero.csjx)).toEqual(forms)
})

// Each call plays anew. The lists of one element also prove that the world of that run holds a
// single player.
test('a red dot that one member has lit is dark for the next', () => {
  const dots_after = (key: string) => {
    const { server } = play()
    cs_data({ t: OZ_NETS.CS_PUSH_TISHI, msg: key, type: '1', expire: '' })
    clock.step(1000)
    return server.world.players.map((player) => profile(player).dots)
  }
  expect(dots_after('mail')).toEqual([expect.objectContaining({ mail: 1 })])
  expect(dots_after('tower')).toEqual([expect.not.objectContaining({ mail: 1 })])
})

test('a member has several events at her own hour, and her clock goes on', () => {
  // s_time is in seconds and the hour is read at UTC+8. The start at 04:00 UTC would be 12.0
  // there, so the 20.0 expected below shows a clock that is eight hours ahead.
  const hour = () => ((server_clock.s_time / 3600 + 8) % 24).toFixed(1)
  const running = () => [155, 222, 279].map((act) => retrv('Acty2Proxy').check_act_open_by_type(act, 2))
  play('act155-222_h20', Date.UTC(2026, 2, 3, 4))
  expect([hour(), running()]).toEqual(['20.0', [true, true, false]])
  clock.step(3_600_000)
  cs_data({ t: OZ_NETS.CS_USER_INFO })
  clock.step(1000)
  expect(hour()).toBe('21.0')
})
