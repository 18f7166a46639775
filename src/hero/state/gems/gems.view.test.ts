/*
 * Checks gem prices, returns and the effects of dropping a worn gem. The first test hands its own
 * stock to the price functions, while the others read shared state, so each awaits enter before it
 * looks at anything. The second test also changes that state and compares the total before and
 * after.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { give } from '#dev/server/give'
import { GemTools } from './gem_tools'
import { type GemRecord, gem_record } from './record'
import { born_items, dust_of } from './returns'

const PURPLE = 40104
const gem = (fields: Partial<GemRecord> = {}) => gem_record({ id: 1, equip_gem: PURPLE, ...fields }) as GemRecord
/**
 * Counts go by id alone and the type is ignored, so the key 0 below stands for silver. An id that
 * isn't listed counts as none.
 */
const having = (counts: Record<number, number>, gems: GemRecord[] = []) => ({
  gems,
  owned: ({ id }: { id: number }) => counts[id] ?? 0,
})

test('prices and returns, worked out by hand', async () => {
  await enter('old1')
  const small = having({ 921: 3, 922: 9 }).owned
  expect(GemTools.exp2item2(0, {}, small)).toEqual([])
  expect(GemTools.exp2item2(51, {}, small)).toEqual([item(921, 2)])
  expect(GemTools.exp2item2(401, {}, small)).toEqual([item(921, 3), item(922, 2)])

  // Stars 3 to 5 take four of fodder, and only one of the others is. Talent stars and stamp both want silver or ink.
  const others = [gem({ id: 2 }), gem({ id: 3, mid: 104 }), gem({ id: 4, level: 2 }), gem({ id: 5, equip_gem: 40204 })]
  const raised = gem({ star: 3, level: 30, exp: 29_050, talent_star: 3, stamp_level: 29 })
  const plan = (counts: Record<number, number>) => GemTools.check_gem_yjqh(raised, having(counts, [raised, ...others]))
  // Level 50 and talent star 5 are in reach because the step to star 5 is planned first and raises
  // their caps. Of the four fodder, gem 2 is one and 7704 covers the other three.
  expect(plan({ 7704: 3, 924: 16, 966: 205, 0: 180_000, 7712: 5 })).toEqual({
    arr: [
      { key: 'star', next: 5, can: true },
      { key: 'level', next: 50, can: true },
      { key: 'talent_star', next: 5, can: true },
      { key: 'stamp_level', next: 30, can: false },
    ],
    xharr: [{ type: itemtype.GEM, id: PURPLE, num: 1 }, item(7704, 3), item(924, 16), item(966, 205), silver(180_000)],
  })
  // With only two of 7704 the star step fails and the plan stays at star 3. Talent star 3 is then
  // at its cap already, so its entry has max and no can, hence the fallback.
  expect(plan({ 7704: 2, 924: 16, 7712: 6 }).arr.map(({ can, max }) => can ?? max)).toEqual([false, true, true, true])

  const grown = gem({ star: 4, level: 3, kong_num: 3, refine_exp: 25, stamp_level: 11, talent_star: 2 })
  expect(born_items(grown)).toEqual([
    ...[item(7704, 4), item(1032, 4), item(1033, 2), silver(25_000)],
    ...[item(7712, 24), item(966, 25)],
  ])
  expect(dust_of(grown)).toBe(950 + 4 * 800)
})

test('worn gems count alike for her and for an opponent, and one that is dropped leaves nothing behind', async () => {
  const game = await enter('old1')
  const heroes = retrv('HeroProxy')
  const [hero] = heroes.hero_arr
  const [worn] = heroes.get_gem_byid(hero?.equip_gem ?? [])
  const before = heroes.teamzl
  expect(before).toBe(power(game.visit.player))
  expect(fronts.get_tishi(`bbu_battle_${hero?.id}_gem_1`)).toBeFalsy()

  // Place 2 holds another id, to show that dropping the gem clears its own place and no other.
  heroes.craft_select[1] = { 1: worn?.id ?? 0, 2: 5 }
  heroes.drop_gem(worn?.id ?? 0)
  expect(heroes.teamzl).toBeLessThan(before)
  expect(heroes.craft_select[1]).toEqual({ 2: 5 })
  expect(Object.values(heroes.inlay_zhenbao_info).map(({ gem_id }) => gem_id)).not.toContain(worn?.id)
  expect(fronts.get_tishi(`bbu_battle_${hero?.id}_gem_1`)).toBeTruthy()
})

test('gems and treasures that are given are counted', async () => {
  await enter('m1', { prepare: (visit) => void give(visit, '26#40415#2|30#50101#3|30#50120#1') })
  expect([get_item_num(40415, itemtype.GEM), get_item_num(50101, itemtype.ZHENBAO)]).toEqual([2, 14])
})
