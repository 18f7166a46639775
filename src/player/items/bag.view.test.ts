/*
 * Plays through the bag and the views that open from it, as a member in a running game against the
 * dev server. Tests that need known contents start from with_bag, then tap parts by name and
 * compare texts, open views and item counts. Where a result must last, the game is reloaded before
 * it is read, so that it comes from the server and not from what the client remembers.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { views } from '#core/views/registry'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import type { TabUI } from '#ui/controls/TabUI'

const silver = (): number => get_item_num(0, itemtype.YINBI)

/** In her bag, which holds nothing but this: what the day brings her has come before. */
async function with_bag(things: Record<number, number>) {
  const game = await enter('m1')
  const own = bag(game.visit.player)
  // Emptied key by key, since this very object is the player's bag; a new object would leave the
  // old contents in place.
  for (const id in own) delete own[id]
  Object.assign(own, things)
  give(game.visit, '7#128#1')
  // The bag was changed on the server's side, so the client has to load again before it shows
  // these things.
  await game.reload()
  await game.tap('行囊')
  return game
}

// The 17 ids run from 1032 to 1048, two of each, and the last stands alone on page 2. Sold once,
// 1048 stays chosen; sold twice, it is gone and so is the page number. Place 2 of the remaining
// page is 1034, of which one is left.
test('what she sells in part stays chosen; the last thing of the last page takes its page along', async () => {
  const ids = Array.from({ length: 17 }, (_, place) => 1032 + place)
  const game = await with_bag(Object.fromEntries(ids.map((id) => [id, 2])))
  const before = silver()
  await game.tap('next_b', 'sell_b', 'PackSellItemView.ok_b')
  expect([game.text('bag.name_t'), game.text('page_t')]).toEqual(['裁云券', '2/2'])
  await game.tap('sell_b', 'PackSellItemView.ok_b')
  expect([game.text('bag.name_t'), game.sees('page_t')]).toEqual(['琉璃锥', false])
  await game.tap('paged.list.2', 'sell_b', 'PackSellItemView.ok_b')
  expect(game.text('bag.name_t')).toBe('识鉴回书')
  await game.reload()
  expect([get_item_num(1048), get_item_num(1034), silver() > before]).toEqual([0, 1, true])
})

// Of 'abc' no character is kept, so a name is asked for; '没有' is kept but finds nothing. 'x长戟1'
// becomes '长戟' and leads to the fragments. Two things are made at 20 fragments each, so 45 become
// 5, and the second find then has too few. The last tap on search_b ends the search, which brings
// 901 back into view.
test('a search keeps Chinese characters only, leads to its finds and lasts through a synthesis', async () => {
  const game = await with_bag({ 901: 1, 300601: 45, 300602: 8 })
  await game.tap('search_b')
  for (const [typed, toast] of [
    ['abc', Lang.pack2],
    ['没有', Lang.pack3],
  ] as const) {
    await game.type('name_et', typed)
    await game.tap('find_b')
    expect(game.page.floats().at(-1)).toBe(toast)
  }
  await game.type('name_et', 'x长戟1')
  await game.tap('find_b', 'use_b', 'SuipianHechengPop.ok_b', 'paged.list.1')
  expect([get_item_num(200601), get_item_num(300601), game.text('bag.name_t')]).toEqual([2, 5, '凤尾长戟碎片'])
  await game.tap('use_b', 'SuipianHechengPop.ok_b')
  expect(game.page.floats().at(-1)).toBe('碎片不足')
  await game.tap('SuipianHechengPop.close_b', 'search_b', '消耗')
  expect(game.text('bag.name_t')).toBe('晨读小抄')
})

// The first choice takes one pack, the typed 99 is cut to the two that are left, and the third
// choice gets none. At 10 pieces a pack that gives 10, 20 and 0.
test('she shares three choice packs between two things, and cannot choose a fourth', async () => {
  const game = await with_bag({ 974: 3 })
  await game.tap('use_b', 'GiftAlert.list.0.right_b')
  await game.type('GiftAlert.list.1.num_et', '99')
  await game.tap('GiftAlert.list.2.right_b', 'open_b')
  expect([974, 41120, 41121, 41123].map((id) => get_item_num(id))).toEqual([0, 10, 20, 0])
})

// The first tap on the button of PackUseCChengAlert brings the skill's text in place of closing;
// the second closes it, and the remaining heirloom is offered. One of two is used, so one is left
// after the reload.
test('an heirloom raises her power for good, its skill is told, and the next one is offered', async () => {
  const game = await with_bag({ 49803: 2 })
  const before = retrv('HeroProxy').teamzl
  await game.tap('use_b', 'PackUseItemView.ok_b', 'PackUseCChengAlert.ok_b')
  expect(game.text('PackUseCChengAlert')).toContain('父亲的背影')
  await game.tap('PackUseCChengAlert.ok_b')
  const after = retrv('HeroProxy').teamzl
  expect([game.shown.at(-1), after > before]).toEqual(['PackUseItemView', true])
  await game.reload()
  expect([retrv('HeroProxy').teamzl, get_item_num(49803)]).toEqual([after, 1])
})

// An exchange costs 2 of item 617: 5 become 3, then 1, and the third try is refused. In the second
// case a factor of 9 stands against a maximum of 0. The last line checks that client and server
// count the same award.
test.for([
  ['within', 3],
  ['beyond', 0],
] as const)('a factor %s the reel rolls once, before the award; the second exchange has no roll', async ([, most]) => {
  const game = await with_bag({ 617: 5 })
  await game.tap('PackageScreen.double_b')
  retrv('PackProxy').jx_max_rate = most
  await game.tap('list.0.double_b')
  if (!most) retrv('PackProxy').jx_rate = 9
  expect(game.shown).toEqual(['PackJXScreen', 'PackFBAlert'])
  await game.settle(10_000)
  await game.tap('PRewardAlert.ok_b', 'list.0.double_b')
  expect(game.shown).toEqual(['PackJXScreen', 'PRewardAlert'])
  await game.tap('PRewardAlert.ok_b', 'list.0.double_b')
  expect([game.page.floats().at(-1), get_item_num(617)]).toEqual(['道具不足', 1])
  expect(get_item_num(200301)).toBe(bag(game.visit.player)[200301])
})

test('who has turned back while the code of the keepsakes came is not carried there', async () => {
  const game = await enter('top1')
  await game.tap('行囊', 'PackageScreen.double_b')
  // Taken before the spy is set: afterwards `views.load` is the spy, and calling it from its own
  // replacement would never end.
  const { load } = views
  let arrive = () => {}
  const code = new Promise<void>((done) => {
    arrive = done
  })
  const slow = vi.spyOn(views, 'load')
  onTestFinished(() => slow.mockRestore())
  // Holds back XinWuMainScreen alone, until `arrive` is called after she has turned back. Other
  // views load as usual.
  slow.mockImplementation((name) => (name === 'XinWuMainScreen' ? code.then(() => load(name)) : load(name)))
  await game.touch('keepsake')
  await game.pass(400)
  await game.tap('title_ui.back_b')
  arrive()
  await game.settle()
  expect(game.shown).toEqual(['PackageScreen'])
})

// Tab 2 is chosen before she leaves, so a bag that opened afresh on its first tab would fail here.
test('from the exchanges by chance she comes back to the tab of her bag that she left', async () => {
  const game = await with_bag({ 617: 1 })
  await game.tap('魂魄', 'PackageScreen.double_b', 'title_ui.back_b')
  expect([game.shown, game.part<TabUI>('tab_ui').selectedIndex]).toEqual([['PackageScreen'], 2])
})

// No request may go out before the question is answered. The three hxzhu give 1 charm each, which
// takes one consort to 103, and the rest of the gain costs one blhz a point: a gain of 33 would
// leave 10 of 40.
test('both charm items lead a consort beyond 100, after a question, and for good', async () => {
  const game = await with_bag({ [OZ_ITEM.blhz]: 40, [OZ_ITEM.hxzhu]: 3 })
  const charms = () => Object.values(retrv('PalaceProxy').mn_d).map(({ meili }) => meili)
  const sum = (numbers: number[]) => numbers.reduce((all, one) => all + one, 0)
  const before = sum(charms())
  await game.tap('paged.list.1', 'use_b', 'HuaXingSelectAlert.paged.list.0', '最大', 'AddMeiliView.ok_b')
  expect(game.page.sent(OZ_NETS.CS_FZ_SCDJ)).toEqual([])
  await game.tap('AlertView.ok_b', 'MeiliUpAlert.ok_b')
  expect(game.shown.at(-1)).toBe('HuaXingSelectAlert')
  await game.reload()
  const gained = sum(charms()) - before
  expect(charms()).toContain(103)
  expect([get_item_num(OZ_ITEM.blhz), get_item_num(OZ_ITEM.hxzhu)]).toEqual([40 - (gained - 3), 0])
})

// She has 974 and lacks 1001, so 974 comes first although `apis` names it second. `get_arr` holds
// 1001, which gives its name the mark. Both buttons answer with a message and open nothing, while
// 974 can still be used.
test('the bag of an event also shows what she lacks, which cannot be used or sold; what she has had is marked', async () => {
  const game = await with_bag({ 974: 2 })
  await game.open('ZXSYPackageScreen', { apis: [{ equip: 1001 }, { equip: 974 }], get_arr: [1001] })
  await game.tap('paged.list.1')
  expect(game.text('bag.name_t')).toContain(Lang.acty7509)
  for (const button of ['use_b', 'sell_b']) {
    await game.tap(button)
    expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual([Lang.no_use_equip[1], 'ZXSYPackageScreen'])
  }
  await game.tap('paged.list.0', 'use_b')
  expect(game.shown.at(-1)).toBe('GiftAlert')
})
