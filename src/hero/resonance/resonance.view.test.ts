/*
 * Plays the partner screen against the test server: opening, seating, strengthening and resetting,
 * then leaving without a change, then a confirmation that comes late. `resonate` sets the bag and
 * lineup before entry and walks to the screen, and the tests compare the hero's record and the bag
 * with what was spent.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import { hero_of, lineups } from '#dev/server/handlers/heroes'

const MID = 183
const hero = () => retrv('HeroProxy').get_hero_by_mid(MID)
const power = () => retrv('HeroProxy').teamzl

async function resonate(things: Record<number, number>) {
  const game = await enter('top1', {
    prepare({ player }) {
      Object.assign(bag(player), things)
      // She has to fight in a lineup, or what her partners add would not show in the team's power.
      lineups(player)[1] = [hero_of(player, { mid: MID })?.id ?? 0]
    },
  })
  await game.open('HeroTrainScreen', hero()?.id)
  await game.tap('entry_list > 共鸣', 'menu_list > 英雄')
  return game
}

// A level takes 5: with 14 there are two, and 4 are left.
test('a place is opened, partners are chosen and strengthened, and all of it comes back', async () => {
  const game = await resonate({ [OZ_ITEM.gmzy]: 1, [OZ_ITEM.zrhys]: 14 })
  const before = power()
  await game.tap('select_list.1', 'AlertView.ok_b')
  await game.settle(6000)
  // A chosen hero sorts to the front, so `team_list.0` now holds the first partner and a second
  // tap there would release her. Index 2 is somebody not yet chosen.
  await game.tap('team_list.0', 'team_list.2', 'yj_b', 'AlertView.ok_b')
  await game.settle(6000)
  expect([hero()?.resonance_level, get_item_num(OZ_ITEM.zrhys), get_item_num(OZ_ITEM.gmzy)]).toEqual([2, 4, 0])
  await game.tap('back_b')
  const partners = () => Object.values(hero()?.resonance_field ?? {})
  const chosen = partners()
  expect([chosen.filter((mid) => mid > 0).length, power() > before]).toEqual([2, true])
  const head = game.text('head')
  const after = power()
  await game.reload()
  expect([partners(), power()]).toEqual([chosen, after])
  expect(retrv('HeroProxy').get_hero_by_mid(chosen[0] ?? 0)?.resonance_mid).toBe(MID)
  await game.open('HeroTrainScreen', hero()?.id)
  expect(game.text('head')).toBe(head)
  await game.open('HeroZhuZhanScreen', { mid: MID })
  await game.tap('cz_b', 'AlertView.ok_b')
  // Resetting empties the first place, locks the other three, and gives back the 10 spent on
  // levels and the 1 spent on a place.
  expect([partners(), get_item_num(OZ_ITEM.zrhys), get_item_num(OZ_ITEM.gmzy)]).toEqual([[0, -1, -1, -1], 14, 1])
})

test('who leaves as she came sends nothing, and a new hero has nothing to reset', async () => {
  const game = await resonate({ [OZ_ITEM.gmzy]: 0 })
  // The second tap finds the same hero in front and releases her, so the choice ends as it began.
  await game.tap('team_list.0', 'team_list.0', 'cz_b', 'select_list.3')
  expect(game.page.floats().slice(-2)).toEqual([Lang.herogm27, Lang.herogm13])
  await game.tap('back_b')
  expect(game.page.sent(OZ_NETS.CS_HERO_GMUP)).toEqual([])
})

test('partners whom the server confirms late stay, though she has opened the scene again by then', async () => {
  const partners = () => Object.values(hero()?.resonance_field ?? {}).filter((mid) => mid > 0)
  const game = await resonate({})
  await game.tap('team_list.0')
  game.server.faults.add(OZ_NETS.CS_HERO_GMUP, 'late')
  for (const target of ['back_b', 'entry_list > 共鸣', 'menu_list > 英雄']) {
    await game.touch(target)
    await game.pass(1000)
  }
  // The answer is still on its way, so the reopened screen has started with no partners.
  expect(partners()).toEqual([])
  await game.settle()
  // Had the reopened screen kept its empty choice, leaving now would differ from the confirmed
  // field and unseat the partner again.
  await game.tap('back_b')
  const told = partners()
  expect(told).toHaveLength(1)
  await game.reload()
  expect(partners()).toEqual(told)
})
