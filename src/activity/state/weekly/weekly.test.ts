import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { set_phase } from '#dev/server/calendar'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { WEEK } from './Week'

test('a week that begins anew while the page is open has its gift and its tasks again', async () => {
  const { server } = play()
  const [player] = server.world.players
  const gift = async () => {
    ask({ t: OZ_NETS.CS_ACTY_INFO })
    retrv('Acty2Proxy').check_acty_init()
    await Promise.resolve()
    clock.step(1000)
    return retrv('Acty2Proxy').daily_award
  }
  if (player) set_phase(player, WEEK, 'ending')
  expect(await gift()).toBe(true)
  ask({ t: OZ_NETS.CS_WEEK_DAYLQ })
  expect(await gift()).toBe(false)
  clock.step(90_000_000)
  expect(await gift()).toBe(true)
})
