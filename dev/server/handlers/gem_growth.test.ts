import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { casket } from '../gems'
import { ask, play } from '../playing'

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
