/*
 * Plays the gem screens against the development server and compares what the client holds with
 * what is drawn or stored. Each test enters as a member, opens a screen, taps through it by labels
 * and part names, and then reads HeroProxy, the page or the server's casket. Tests that alter the
 * client's records themselves announce it with gem_info_change and settle before they look.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { casket } from '#dev/server/gems'
import type { GemCell } from '#hero/common/GemRender'
import type { GemScreen } from './GemScreen'

const heroes = () => retrv('HeroProxy')
/** There is one pair of these ear-rings, and a hero wears it. */
const one_pair = ({ player }: Visit): void => {
  const own = casket(player)
  // Gems of other kinds pass the first condition; of kind 40204 only those with a wearer's mid
  // stay, so the pair must be taken from somebody.
  own.gems = own.gems.filter(({ equip_gem, mid }) => equip_gem !== 40_204 || mid)
}

test('a hero takes over the gem of another, who then wears none', async () => {
  const game = await enter('old1', { prepare: one_pair })
  const gem = casket(game.visit.player).gems.find(({ equip_gem }) => equip_gem === 40_204)
  // The wearer is noted before the taps, since afterwards the gem is expected to name the new
  // hero.
  const former = gem?.mid ?? 0
  const next = heroes().hero_arr[2]?.mid ?? 0
  await game.open('HeroTrainScreen', heroes().hero_arr[2]?.id)
  await game.tap('宝石', '查看', '耳坠', '半月坠', 'AlertView.ok_b')
  expect(game.shown).toEqual(['HeroGemScreen'])
  expect(heroes().gem_info[gem?.id ?? 0]?.mid).toBe(next)
  expect(heroes().get_hero_by_mid(next)?.equip_gem).toEqual([gem?.id])
  expect(heroes().get_hero_by_mid(former)?.equip_gem).not.toContain(gem?.id)
})

test('a gem whose change of hero was refused can still be taken off', async () => {
  const game = await enter('old1', { prepare: one_pair })
  const stored = casket(game.visit.player).gems.find(({ equip_gem }) => equip_gem === 40_204)
  if (!stored) throw new Error('There are no ear-rings')
  const { id, mid } = stored
  await game.open('GemEquipScreen', { type: 2, mid: heroes().hero_arr[2]?.mid ?? 0 })
  // The stored record loses its wearer just for the time of the request, which makes the server
  // refuse the change. The old mid is put back before the gem is taken off, so the last step meets
  // an ordinary worn gem.
  stored.mid = 0
  await game.tap('半月坠', 'AlertView.ok_b', 'GemEquipScreen.close_b')
  stored.mid = mid
  await game.open('HeroGemScreen', { mid })
  await game.tap('半月坠', '卸下', 'AlertView.ok_b')
  expect([heroes().gem_info[id]?.mid, stored.mid]).toEqual([0, 0])
})

test('in the bag gems are taken apart, and one is strengthened with one key', async () => {
  const game = await enter('top1')
  const count = () => Object.keys(heroes().gem_info).length
  const before = count()
  await game.open('HeroGemScreen')
  await game.tap('entry_list > 珍品', '分解', '确定')
  // Confirming with nothing chosen brings only this message; the count is compared after a real
  // choice has been made.
  expect(game.page.floats()).toContain('请先选择要分解的珍品')
  await game.tap('全选白色', '确定')
  // The rewards may come in more than one alert, and one left open would stand before the next
  // taps.
  while (game.shown.includes('PRewardAlert')) await game.tap('PRewardAlert.ok_b')
  expect(count()).toBe(before - 1)
  await game.tap('取消', '一键强化', 'plan.ok_b', 'GemQHAlert.ok_b')
  // A deep copy, so that later changes to the live records cannot alter what the reloaded ones are
  // compared with.
  const seen = structuredClone(heroes().gem_info)
  await game.reload()
  expect(heroes().gem_info).toEqual(seen)
})

test('a gem that has gone for the star of another is chosen no longer', async () => {
  const game = await enter('top1')
  await game.open('GemScreen')
  await game.tap('分解', '全选白色')
  const chosen = heroes().get_gem_by_info({ type: 1, quality: 1 })
  expect(game.text('chosen_t')).toContain(`${chosen.length}/`)
  // The gems leave the client's records while they are still chosen, so the count has to fall to 0
  // without a tap.
  heroes().drop_gem(...chosen.map(({ id }) => id))
  heroes().gem_info_change('equip')
  await game.settle()
  expect(game.text('chosen_t')).toContain('0/')
})

test('the gem that she raises stays in sight when it moves to another place of the list', async () => {
  const game = await enter('top1', {
    prepare({ player }) {
      const { gems } = casket(player)
      const free = gems.find(({ mid, type }) => !mid && type === 1)
      // The forty copies, 90000 to 90039, differ in nothing but their id. Ids decide last and in
      // rising order, so 90039 stands behind all the other copies.
      if (free) gems.push(...Array.from({ length: 40 }, (_, place) => ({ ...free, id: 90_000 + place })))
    },
  })
  await game.open('GemScreen')
  await game.tap('一键强化')
  const { list } = game.part<GemScreen>('GemScreen').paged
  const place_of = (id: number) => list.data.findIndex((cell) => (cell as GemCell).gem?.id === id)
  const last = place_of(90_039)
  list.scrollTo(last)
  await game.tap(`paged.list.${last}`)
  // Level counts before id, so level 100 moves this gem in front of its copies, away from the
  // place the list was scrolled to.
  Object.assign(heroes().gem_info[90_039] ?? {}, { level: 100 })
  heroes().gem_info_change('equip')
  await game.settle()
  const place = place_of(90_039)
  const { scrollV = 0, boxHeight = 0 } = list.scroller ?? {}
  const { ownY = -1 } = list.element(place) ?? {}
  // The top edge of the row must lie within the visible stretch, from scrollV up to scrollV +
  // boxHeight. A row that cannot be found counts as -1 and fails against a scrollV of 0 or more.
  expect([place < last, ownY >= scrollV, ownY < scrollV + boxHeight]).toEqual([true, true, true])
})
