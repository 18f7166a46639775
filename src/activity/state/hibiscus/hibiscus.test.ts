/*
 * Plays parades against the test server and checks what they cost and bring, then tries one hero
 * without a server. Where a whole parade is played, visit fills the bags, begin opens it, and end
 * closes it with the heroes won over and the flowers thrown. What is left is read from the
 * server's bags through stock, and from the page's own count through get_item_num.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { ActyFRYFightHero } from './ActyFRYFightHero'
import { FLOWERS, flowers_for, INCENSE } from './rules'

const [FLOWER = 0] = FLOWERS

function visit() {
  const { server } = play('m1')
  for (const player of server.world.players) Object.assign(bag(player), { [INCENSE]: 5, [FLOWER]: 60 })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const stock = () => server.world.players.flatMap((player) => [bag(player)[INCENSE], bag(player)[FLOWER]])
  return { server, stock }
}

const begin = () => ask({ t: OZ_NETS.CS_FRY_FIGHT })
const end = (heroes: number[], flowers: number) =>
  ask({ t: OZ_NETS.CS_FRY_FIGHTEND, heroes: heroes.join('|'), items: `${flowers}|0|0` })
const walkers = () => retrv('ActyProxy').fryFightHeroArr
/**
 * Each hero is rounded up separately: two with a resist of 5 take 3 + 3 = 6 flowers, not 5. Ids
 * without a row add nothing.
 */
const least = (heroes: readonly number[]) =>
  flowers_for(heroes.flatMap((hero_id) => ApiTool.getAPINode('FRYHERO', { hero_id }) ?? []))

test('a parade costs incense and what was thrown, once', () => {
  const { stock } = visit()
  begin()
  const won = walkers().slice(0, 2)
  const flowers = least(won) + 3
  end(won, flowers)
  end(won, flowers)
  expect([stock(), get_item_num(INCENSE)]).toEqual([[4, 60 - flowers], 4])
})

test('what those who were won over give lies in her bag', () => {
  const prize = 965
  // The answer is fixed by hand, so the hero and the flowers sent below have no bearing on the
  // awards.
  visit().server.by_hand({ CS_FRY_FIGHTEND: { state: 2, awards: [{ equip_id: prize, equip_num: 3 }] } })
  const before = get_item_num(prize)
  end([102], 9)
  expect(get_item_num(prize) - before).toBe(3)
})

test('who has won nobody over is told so, and can leave', () => {
  const page = play('m1', undefined, { CS_FRY_FIGHTEND: { state: 2 } })
  end([], 0)
  expect(page.bodies('POP_VIEW')).toContainEqual(expect.objectContaining({ name: 'ActyFRYResultAlert' }))
})

test('an end with too few flowers for so many, with more than she has, or too late brings nothing', () => {
  const { stock } = visit()
  begin()
  end(walkers(), least(walkers()) - 1)
  begin()
  // One flower more than the 60 in her bag.
  end(walkers(), 61)
  begin()
  // The clock steps in milliseconds: these are 100 seconds, past the 60 of PARADE.
  clock.step(100_000)
  end(walkers(), 50)
  expect(stock()).toEqual([5, 60])
})

test('a bouquet doubles what a flower wins, a blush halves how many are dodged, and both pass', () => {
  const hero = new ActyFRYFightHero({ hero_id: 1, resist: 100, miss: '0|60', award: '' })
  const hits = () => {
    // The same seed before each round repeats the same run of chances, so a different result comes
    // from the two effects.
    chance.seed(7)
    const { resist } = hero
    let landed = 0
    for (let throws = 0; throws < 20; throws++) landed += Number(hero.hitOnce() > 0)
    return [landed, resist - hero.resist]
  }
  const [plain = 0] = hits()
  hero.addFenHongJiaRenTime()
  hero.addHuaTuanJinCuTime()
  const [more = 0, won = 0] = hits()
  expect([more > plain, won]).toEqual([true, 2 * more])
  for (let second = 0; second < 10; second++) hero.reduceTime()
  expect(hits()[0]).toBe(plain)
})
