/*
 * Plays the seals against the test server: feeding to the cap, awakening, the one key, burning
 * equipment, and tables that lack the costs. Amounts are checked against the bag and the silver,
 * and `kept` is compared across a reload to show that the server holds the same state as the
 * client.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import { heroes as hers } from '#dev/server/handlers/heroes'

const heroes = () => retrv('HeroProxy')
const HERO = 1
const SEALS = 4
const ASHES = 50
const STONE = 3080
const hero = () => heroes().heroes[HERO]
const silver = () => get_item_num(0, itemtype.YINBI)
const kept = () =>
  structuredClone({
    seals: [hero()?.fy_skill, hero()?.hshi, hero()?.soul_ice_frost, hero()?.soul_holy],
    things: [ASHES, STONE, 200_101, 3378].map((id) => get_item_num(id)),
    silver: silver(),
    power: heroes().teamzl,
  })

test('a seal is fed to its cap, awakened, and goes on by the one key', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => {
      Object.assign(bag(player), { [ASHES]: 60, [STONE]: 30, 200101: 3 })
      Object.assign(hers(player)[0] ?? {}, { battle_soul: { 1: '9|1300|0' } })
    },
  })
  const power = heroes().teamzl
  const money = silver()
  await game.open('HeroTrainScreen', { id: HERO, tab_inx: SEALS })
  // An ash gives 10 points, so five fill the 50 missing and the sixth tap runs into the cap.
  await game.tap('风印', ...Array<string>(6).fill('slider.plus'))
  expect(game.page.floats()).toContain('已达可提升上限')
  // 50 points are missing to level 10, at 500 silver each.
  await game.tap('feed > 强化')
  expect([hero()?.fy_skill[1], get_item_num(ASHES), money - silver()]).toEqual([
    { level: 10, jindu: 1350, juexing: 0 },
    55,
    25_000,
  ])

  await game.tap('gate_b')
  await game.settle(6000)
  // The awakening alone takes 4 stones, from 30 to 26, and 40,000 silver on top of the 25,000 for
  // feeding.
  expect([hero()?.fy_skill[1]?.juexing, get_item_num(STONE), money - silver()]).toEqual([1, 26, 65_000])
  // The 300 points to level 11 take 30 ashes, which leaves 25 of 55.
  await game.tap('HeroFyinJXView.ok_b', '一键强化', 'FYYJAlert.ok_b')
  // From 1350 to the 1650 of level 11.
  expect([hero()?.fy_skill[1]?.level, get_item_num(ASHES)]).toEqual([11, 25])
  await game.tap('HeroFYTP2View.ok_b')
  expect(heroes().teamzl).toBeGreaterThan(power)
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('spare equipment becomes feed, and the other kinds of seals raise her as well', async () => {
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(bag(player), { 3378: 4 }) })
  await game.open('HeroTrainScreen', { id: HERO, tab_inx: SEALS })
  const ashes = get_item_num(ASHES)
  await game.tap('风印', '装备化灰', 'HeroDjfj.paged > 流霞簪', '熔化')
  expect(get_item_num(ASHES)).toBeGreaterThan(ashes)
  await game.tap('PRewardAlert.ok_b', 'HeroFyinQHuaView.close_b', '冰霜', '冰霜之力', '一键强化')
  // Taken before the choice is confirmed, so that the rise comes from the frost seal alone.
  const power = heroes().teamzl
  await game.tap('FYYJAlert.ok_b', 'HeroFYTP2View.ok_b')
  expect(hero()?.soul_ice_frost[1]?.level).toBeGreaterThan(0)
  expect(heroes().teamzl).toBeGreaterThan(power)
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('where no table tells what a level takes, she feeds by hand, and no key takes all that she has', async () => {
  // A seal already at level 42 is open, so the last check expects no word of it being inactive.
  const frost = { soul_ice_frost: { 1: { level: 42, jindu: 3864, juexing: 0 } } }
  const game = await enter('old1', {
    foreign_tables: true,
    prepare: ({ player }) => void Object.assign(hers(player)[0] ?? {}, frost),
  })
  await game.open('HeroTrainScreen', { id: HERO, tab_inx: SEALS })
  await game.tap('冰霜', '冰霜之力')
  // Feeding by hand stays, while the one key is hidden.
  expect([game.sees('feed > 强化'), game.sees('一键强化'), game.sees('尚未激活')]).toEqual([true, false, false])
})
