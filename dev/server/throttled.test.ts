import { expect, test } from 'vitest'
import { brought } from '#core/facade/rows'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'
import { known } from './known'
import { play } from './playing'

/** In ms: sooner than any message may go again. */
const SOON = 900

test('what she asks again too soon takes nothing from what the server has told', () => {
  // Only a channel's own server gives these gifts.
  play('top1', undefined, { CS_WANBA_GIFT: {} })
  const once = new Set(brought('once').flatMap((messages) => Object.keys(messages)))
  const changing = Object.entries(OZ_NETS).filter(([, t]) => {
    if (!once.has(t)) return false
    cs_data({ t })
    clock.step(SOON)
    const told = known()
    cs_data({ t })
    const now = known()
    return Object.keys(now).some((field) => now[field] !== told[field])
  })
  expect(changing).toEqual([])
})
