/*
 * Gives a hero twice in one award and follows the result through the messages, the bag and the
 * client's own HeroProxy.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Visit } from '../define'
import { give } from '../give'
import { play } from '../playing'
import { bag } from './bag'
import { hero_of } from './heroes'

test('a hero that is given joins with its consort and its skin before the list of awards; given again, it comes as fragments', () => {
  const { world } = play('m1').server
  const account = world.account('m1')
  const [player] = Object.values(account.players)
  if (!player) throw new Error('Nobody plays')
  const said: unknown[] = []
  const visit: Visit = { world, account, player, now: 0, say: (...told) => said.push(told), add: () => {} }
  // The skin comes first, so it has to wait in store for its hero; the silent `say` keeps its
  // messages out of `said`.
  give({ ...visit, say: () => {} }, `${itemtype.SKIN}#134001#1`)
  const hero = `${itemtype.HERO}#134#1`
  // The first copy joins as a hero, and the second finds her there and turns into 10 fragments.
  expect(give(visit, `${hero}|${hero}`)).toMatchObject([
    { type: itemtype.HERO, id: 134 },
    { type: itemtype.ITEM, id: 41_134, shuliang: 10 },
  ])
  expect(said).toMatchObject([
    ['SC_HERO_NEW', { data: { mid: 134, feizi: { mid: 134, palace_id: 0 } } }],
    ['SC_DATA_AWARD', {}],
  ])
  expect(bag(player)[41_134]).toBe(10)
  retrv('HeroProxy').add_new_hero(hero_of(player, { mid: '134' }))
  expect(retrv('HeroProxy').get_hero_by_mid(134)).toMatchObject({ level: 1, star: 2, new: true, skin: '134001' })
})
