/*
 * Sends partner and nine-word replies through the facade to a loaded roster and reads the hero
 * records afterwards. The replies name no hero: they change hero 1, who is set as the current one
 * before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const heroes = () => retrv('HeroProxy')
const mid = (id: number) => heroes().heroes[id]?.mid
const reply = (t: string, fields: object) => facade.sendNotification(t, { t, ...fields })

beforeEach(() => {
  play()
  cs_data({ t: OZ_NETS.CS_HERO_INFO })
  clock.step(1000)
  heroes().set_chid(1)
})

test('partners know whom they support as they come, stay and go', () => {
  const supported = () => [2, 3, 4].map((id) => heroes().heroes[id]?.resonance_mid ?? 0)
  reply(OZ_NETS.SC_HERO_GMUP, { state: 0, resonance_info: { 1: `${mid(2)}`, 2: mid(3), 3: -1 } })
  // Hero 2 leaves, 3 moves from slot 2 to slot 1 and 4 joins, so one who merely changes her slot
  // must keep her mark.
  reply(OZ_NETS.SC_HERO_GMUP, { state: 0, resonance_info: { 1: mid(3), 2: mid(4), 3: -1 } })
  expect(supported()).toEqual([0, mid(1), mid(1)])
  reply(OZ_NETS.SC_HERO_GMCZ, { state: 0, resonance_field: { 1: '0', 2: '-1' } })
  expect([supported(), heroes().heroes[1]?.resonance_field]).toEqual([[0, 0, 0], { 1: 0, 2: -1 }])
})

// Broken JSON such as '[2,' gives nine zeros, while the stage beside it is still taken.
test.each([
  ['[2,2,2,1,1,1,1,1,1]', [2, 2, 2, 1, 1, 1, 1, 1, 1]],
  ['[2,', [0, 0, 0, 0, 0, 0, 0, 0, 0]],
])('nine words sent as %s', (nine_word, words) => {
  reply(OZ_NETS.SC_HERO_JZYJ, { state: 1, jiuzi_advance: 1, nine_word })
  expect(heroes().heroes[1]).toMatchObject({ jiuzi_advance: 1, nine_word: words })
})
