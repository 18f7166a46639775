import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { casket, new_gem } from '../gems'
import { ask, play } from '../playing'
import { bag } from './bag'

test('a gem takes over only a rare attribute that was rolled for it', () => {
  const [player] = Object.values(play('old1').server.world.account('old1').players)
  const gem = player && casket(player).gems[0]
  if (!gem) throw new Error('She has no gem')
  Object.assign(gem, { special: '', special_attr_record: { 1: '3#7' } })
  const kept = ['constructor', '2', '1'].map((seat) => {
    ask({ t: OZ_NETS.CS_GEM_SXLSAVE, gem_id: gem.id, seat })
    return gem.special
  })
  expect(kept).toEqual(['', '', '3#7'])
})

test('feeding a gem does the task of the day', () => {
  const [player] = Object.values(play('old1').server.world.account('old1').players)
  if (!player) throw new Error('She has no role')
  bag(player)[921] = 99
  const { id, level } = new_gem(player, 40_103)
  const done = () => {
    ask({ t: OZ_NETS.CS_DAYTASK_INFO, time: '', hour: 10 })
    return retrv('GameProxy').day_task_info[35]?.cond
  }
  const before = done()
  ask({ t: OZ_NETS.CS_GEM_LVUP, id, level: level + 1 })
  expect([before, done()]).toEqual([0, 1])
})
