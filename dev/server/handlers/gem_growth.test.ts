import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { gem_growth } from '#hero/state/gems/outcomes'
import { casket, new_gem } from '../gems'
import { newcomer } from '../newcomer'
import { ask, play } from '../playing'
import { profile } from '../profile'
import { rows } from '../rows'
import { bag } from './bag'
import { handlers as growth } from './gem_growth'
import { handlers as things } from './things'
import '../handler_files'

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

test('on the day when gems open to her, a new player is given one, and raises it', () => {
  const visit = newcomer()
  profile(visit.player).user_lv = 28
  const board = rows('HBANG').find(({ fun }) => fun === 'gem')
  things.CS_HBANG_AWARD?.({ id: board?.id ?? 0 }, visit)
  bag(visit.player)[921] = 20
  const [gem] = casket(visit.player).gems
  expect(growth.CS_GEM_LVUP?.({ id: gem?.id ?? 0, level: 2 }, visit)).toMatchObject({ state: gem_growth.done })
})
