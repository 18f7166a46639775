import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { support_count } from '#core/tools/support'
import { ask, play } from '#dev/server/playing'
import { BOSS_SUPPORT, boss_ask } from './boss_rules'

test('whoever of her guild has awakened several forms of the hero supports her with each of them', () => {
  const room = { stage: 1, data: [{ stage: 1, res_num: 2, cold_time: 0 }], has_pass: [], type: 1 }
  const supports = (totalAwakeStar: object): number => {
    play('old1', undefined, { CS_WSF_FRESH: { ...room, totalAwakeStar } })
    ask({ t: OZ_NETS.CS_WSF_FRESH, type: boss_ask.refresh })
    return support_count(retrv('WSFProxy').awakenings, BOSS_SUPPORT)
  }
  const alone = supports({ 7: '7' })
  expect(alone).toBeGreaterThan(0)
  expect(supports({ 7: { 1: '7', 2: 7 } })).toBe(2 * alone)
})
