/*
 * Plays the children's quarters from end to end against the development server: tests tap by label
 * or part name, then compare the screens shown, the notices, the messages sent and the records in
 * `PalaceProxy`. `in_quarters` brings a game to the starting point, and `CARD` picks a child in a
 * known state. Where a change must last, `expect_kept` reloads and compares again. Some tests
 * first alter the server's data through `prepare`, or move its times, to reach cases that play
 * would reach slowly.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { fz_zt, hz_zt } from '#core/names/palace'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { with_favourite } from '#dev/palace/hall'
import { CARD } from '#dev/palace/quarters'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { household } from '#dev/server/household'
import { DELIBERATION, departed } from '#dev/server/marriages'
import { RENAME_CARD } from '../state/childhood'

/**
 * The taps that lead from home to the quarters, kept as a list so that a test can spread them in
 * front of its own taps.
 */
const TO_QUARTERS = ['后宫', 'pssbhzs']
/**
 * Fetches the proxy at each use, so that a reading after a reload doesn't rest on a reference
 * taken before it.
 */
const palace = () => retrv('PalaceProxy')
/**
 * Looks among the children at home. Undefined means that she has left the quarters, and tests
 * below rely on that.
 */
const named = (name: string) => palace().hzs_list1.find((child) => child.name === name)
const owned = (item: number): number => Tools.get_item_num(item)

async function in_quarters(): Promise<Game> {
  const game = await enter('top1')
  await game.tap(...TO_QUARTERS)
  return game
}

/** A reload shows the same children and items. */
async function expect_kept(game: Game): Promise<void> {
  const kept = () => [
    palace().hzs_list1.map(({ name, fenghao, zhuangtai, guanxi, pingjia, meili, skill, pinli }) => ({
      name,
      fenghao,
      zhuangtai,
      guanxi,
      pingjia,
      meili,
      skill,
      pinli,
    })),
    [OZ_ITEM.smgl, OZ_ITEM.sswj].map(owned),
  ]
  // Taken before the reload, as new objects made by `map`, so that reassigned fields on the old
  // records can't change what is compared.
  const before = kept()
  await game.reload()
  expect(kept()).toEqual(before)
}

// Follows one child through the whole upbringing, so the order of the taps is the order of her
// stages.
test('a newborn is named, taught three times, hurried to its coming of age and titled', async () => {
  const game = await in_quarters()
  // The stocks are noted first, since the last check is about how much was spent and not about
  // what is left.
  const books = owned(OZ_ITEM.sswj)
  const dew = owned(OZ_ITEM.smgl)
  await game.tap(CARD.newborn)
  // Another child in the quarters is already called 阿满, so this name is refused. The pop-up stays
  // open and takes the next name without another tap on the card.
  await game.type('input_et', '阿满')
  await game.tap('HzEditPop.ok_b')
  expect(game.page.floats()).toContain('该名字已被使用')
  await game.type('input_et', '小满')
  await game.tap('HzEditPop.ok_b', CARD.newborn, '教养三次', 'HzYJYLAlert.close_b')
  await game.tap('加速', 'use_b', 'less_b', 'HuaiyunAlert.ok_b')
  expect([game.shown.at(-1), named('小满')?.zhuangtai]).toEqual(['HzHudongScreen', hz_zt.child])
  await game.tap('加速', 'use_b', 'HuaiyunAlert.ok_b', 'ZinvGrowup.ok_b', 'random_b', 'HzEditPop.ok_b')
  expect(game.shown.at(-1)).toBe('HzHudongScreen')
  // Three lessons make 150; the test of a single lesson below ends at 50.
  expect(named('小满')).toMatchObject({ zhuangtai: hz_zt.adult, guanxi: 150, skill_level: [1, 1] })
  // Three lessons at 2 books each take 6, and the two rounds of hurrying together take 4 of the
  // other item.
  expect([game.sees('联姻'), books - owned(OZ_ITEM.sswj), dew - owned(OZ_ITEM.smgl)]).toEqual([true, 6, 4])
  await expect_kept(game)
})

// The client refuses when there is no book at all, so a single one lets the request through. The
// count of 1 shows that the purchase was offered after asking, and not by the client's own check.
test('with a single book she asks for lessons that take more, and the server offers her others', async () => {
  // Sets the stock in the server's bag before the game starts, so the client learns of it in the
  // ordinary way.
  const prepare = ({ player }: Visit) => void Object.assign(bag(player), { [OZ_ITEM.sswj]: 1 })
  const game = await enter('top1', { prepare })
  await game.tap(...TO_QUARTERS, CARD.newborn)
  await game.type('input_et', '小满')
  await game.tap('HzEditPop.ok_b', CARD.newborn, '教养三次')
  expect([game.page.sent(OZ_NETS.CS_HZS_YJYL).length, game.shown.at(-1)]).toEqual([1, 'BuyAlertView'])
})

// One lesson lifts the child off the first relation level, which is the condition for three
// lessons at once.
test('a child talks; one lesson ends with its evaluation and bars the three at once', async () => {
  const game = await in_quarters()
  await game.tap(CARD.child, '交谈', '跳过')
  expect(game.sees('联姻')).toBe(false)
  // The list counts from 0: talking, three lessons, one lesson. So `hd_list.2` is the single
  // lesson, and `opt_list.0` the first answer to its question.
  await game.tap('hd_list.2', 'opt_list.0', '跳过')
  expect(game.text('hdpj_g')).toContain('熟络')
  expect(game.text('hdpj_g')).not.toContain('???')
  await game.tap('hdpj_g', '教养三次')
  // Still 50 after the tap on three lessons, so that tap taught nothing.
  expect(named('阿满')?.guanxi).toBe(50)
  await expect_kept(game)
})

// Three ways out of the question. The last one answers and then closes the view, which could send
// a second answer if closing didn't take the first into account.
test.each([
  ['skipped', '跳过'],
  ['left', 'AVGView.close_b'],
  ['answered, and then left', 'opt_list.0', 'AVGView.close_b'],
])('the question of a lesson that is %s has one answer', async (_, ...taps) => {
  const game = await in_quarters()
  await game.tap(CARD.child, 'hd_list.2', ...taps)
  expect(game.page.sent(OZ_NETS.CS_HZS_XINGGE_SELECT)).toHaveLength(1)
})

// Naming comes before titling, as it does for a single child in `next_need`'s two pop-ups of the
// first test.
test('all are named and titled at once, and the dot goes out', async () => {
  const game = await in_quarters()
  await game.tap('yjcm_b', 'yjcf_b', 'AlertView.ok_b')
  expect(game.text('HzCFXQAlert')).toContain('初晴')
  expect(Tools.get_tishi('palace_hzs_0')).toBeFalsy()
  await expect_kept(game)
})

test('with a clock ahead of the server, growth is asked about once and goes on', async () => {
  const game = await in_quarters()
  // An end 5 seconds in the past makes growth look finished to the client while the server still
  // counts. The screen must then open and offer hurrying again.
  Object.assign(named('阿满') ?? {}, { res_time: Tools.s_time - 5 })
  await game.tap(CARD.child)
  expect([game.shown.at(-1), game.sees('加速')]).toEqual(['HzHudongScreen', true])
})

// Walks through a refused match, an offer to a chosen partner, an open offer with a gift, and a
// withdrawal that comes too late.
test('a grown-up is proposed, withdrawn, proposed again, and found among the married', async () => {
  const game = await in_quarters()
  await game.tap(CARD.near_blood, '联姻', 'lhe_b')
  expect(game.page.floats()).toContain('三代以内的血脉不能礼合')
  // Moves to another child in the list without leaving the screen, since the first one is too
  // closely related.
  await game.tap('HzLyinLxPop.close_b', 'mn_list.4', '联姻', 'lhe_b', 'to_b', '选定', 'send_b')
  expect(game.page.floats()).toContain('已成功发布')
  expect(named('承光')?.to_name).toBeTruthy()
  // The second offer names nobody, so `to_name` is empty while the gift's grade of 5 is kept.
  await game.tap('取消联姻', 'AlertView.ok_b', '联姻', 'lhe_b', 'gift_b', '五级聘礼', 'send_b')
  expect(named('承光')).toMatchObject({ pinli: 5, to_name: '' })
  await expect_kept(game)
  await game.tap(...TO_QUARTERS, CARD.eligible)
  // Dates the server's proposals back by the whole time of deliberation, so that they are due at
  // the next request. The withdrawal below then finds the child already wed.
  for (const proposal of Object.values(departed(game.visit.player).proposals)) proposal.time -= DELIBERATION
  await game.tap('取消联姻', 'AlertView.ok_b')
  // She is gone from the list at home, and the screen that showed her has given way to the
  // quarters.
  expect([named('承光'), game.shown.at(-1)]).toEqual([undefined, 'HZSuoScreen'])
  await game.tap('成家', CARD.first)
  expect(game.text('jianjie')).toContain('承光')
  // Another child leaves meanwhile.
  palace().remove_hz_by_id(palace().hzs_list1[0]?.id ?? 0)
  // The child removed isn't the one on the screen, so the visit to the married one must go on.
  await game.settle()
  expect(game.shown.at(-1)).toBe('HzHudongScreen')
  await game.tap('back_ui.back_b')
  expect(game.text('cards')).toContain('承光')
})

// The new name leaves the title as it was and costs one card. The second attempt on the same day
// is refused as soon as the button is tapped.
test('a grown-up is renamed once a day, for one card', async () => {
  const game = await in_quarters()
  const cards = owned(RENAME_CARD)
  await game.tap(CARD.eligible, 'xq_p', 'rename_b')
  await game.type('input_et', '清欢')
  await game.tap('XGSRenamePop.ok_b')
  expect([named('清欢')?.fenghao, cards - owned(RENAME_CARD)]).toEqual(['安平', 1])
  await game.tap('ShengZhiAlert.ok_b', 'xq_p', 'rename_b')
  expect(game.page.floats()).toContain('每天只能改名一次')
  await expect_kept(game)
})

// Both changes fall due while the quarters are closed, so they must show on the next entry without
// a reload.
test('who was wed or given back while she was elsewhere has left the quarters, or lives there again', async () => {
  const game = await in_quarters()
  // One child leaves and one comes back, so the number noted here must be the same at the end.
  const free = palace().res_hzs[0]
  await game.tap(CARD.eligible, '联姻', 'lhe_b', 'send_b', 'back_ui.back_b')
  await game.tap('在外', CARD.first, '赎回', 'send_b', 'back_ui.back_b', 'back_ui.back_b')
  // `settle` takes milliseconds and `DELIBERATION` is in seconds. The extra 60 seconds carry the
  // clock past the limit.
  await game.settle(1000 * (DELIBERATION + 60))
  await game.tap('pssbhzs')
  expect([named('承光'), named('远山')?.fenghao, palace().res_hzs[0]]).toEqual([undefined, '定远', free])
  expect(palace().shuhui_res).toEqual({})
  expect([game.text('cards').includes('远山'), game.text('xiwei_t')]).toEqual([true, '5/12'])
  await game.tap('成家')
  expect(game.text('cards')).toContain('承光')
})

// Jumping to the last page leaves gaps in what the client has loaded, and opening a card there
// must fill them.
test('beside a child of the last page she finds those of the pages that she has skipped', async () => {
  const game = await enter('top1', {
    prepare({ player }) {
      const { weddings } = departed(player)
      const new_id = () => String(++household(player).last_id)
      // Doubles the weddings until they exceed two pages: with 10 to a page, 3 become 6, 12 and
      // then 24. At least one wedding must exist beforehand, or the loop would have nothing to
      // copy and wouldn't end.
      while (weddings.length <= 2 * OZ_COMMON.PAGE_NUM)
        weddings.push(...weddings.map((wedding) => ({ ...wedding, child: { ...wedding.child, id: new_id() } })))
    },
  })
  await game.tap(...TO_QUARTERS, '成家', 'last_b', CARD.first)
  // The total is the server's count, so equal lengths mean that no page is lacking.
  expect(palace().get_page_data('all')).toHaveLength(palace().hzs_total2)
})

// The copies differ from their models in the id alone, so a redemption tracked by another field
// would show on the neighbour too.
test('a redemption concerns only that child', async () => {
  const game = await enter('top1', {
    prepare({ player }) {
      const { away } = departed(player)
      away.push(...away.map((child) => ({ ...child, id: String(++household(player).last_id) })))
    },
  })
  await game.tap(...TO_QUARTERS, '在外', CARD.first, '赎回', 'send_b')
  expect(game.sees('赎回中')).toBe(true)
  await game.tap('mn_list.1')
  expect(game.sees('赎回中')).toBe(false)
})

test('a rest is shortened by several items, and its pop-up goes with it', async () => {
  // Leaves 45 minutes of rest, which takes three of item 2043 below.
  const prepare = with_favourite((now) => ({ status: fz_zt.zyz, zyz_time: now + 45 * 60 }))
  const game = await enter('top1', { prepare })
  const before = Tools.get_item_num(2043)
  await game.tap('后宫', 'pssbyxd', CARD.first, '加速恢复', 'item_list.3.use_b', 'HuaiyunAlert.ok_b')
  expect([before - Tools.get_item_num(2043), palace().get_curr_mn()?.status]).toEqual([3, fz_zt.well])
  expect(game.shown).not.toContain('PalaceJiaSuAlert')
})

// An answer without list or page number can't be matched to its request, which mustn't lead to
// asking over and over.
test('a page whose answer names neither its list nor its number is asked for once at each visit', async () => {
  const game = await enter('top1', { answers: { CS_HZS_DATA: {} } })
  const visits: unknown[] = []
  for (let visit = 0; visit < 2; visit++) {
    await game.tap(...TO_QUARTERS)
    // The message log runs through the whole game, so the slice from this count keeps what this
    // visit has asked.
    const before = game.page.sent(OZ_NETS.CS_HZS_DATA).length
    for (const tab of ['成家', '在外']) {
      await game.touch(tab)
      // Three seconds on each tab give a repeated request the time to appear.
      await game.pass(3000)
    }
    const asked = game.page.sent(OZ_NETS.CS_HZS_DATA).slice(before)
    visits.push(asked.map(({ type, page }) => [type, page]))
    await game.go_home()
  }
  // Types 2 and 3 are the two tabs, each asked for page 1 a single time. The second visit must ask
  // again, so the silence of the first isn't remembered.
  const once = [
    ['2', '1'],
    ['3', '1'],
  ]
  expect(visits).toEqual([once, once])
})

test("of her mother's line a child tells only the mother's name", async () => {
  const game = await in_quarters()
  // Without a titled child the test fails here, instead of going on with undefined.
  const child = palace().hzs_list1.find(({ fenghao }) => fenghao) ?? expect.fail()
  child.muzu = '沈眉|清河'
  await game.open('HzHudongScreen', child)
  // The lookahead demands the name without the bar behind it, so printing the raw field would
  // fail.
  expect(game.text()).toMatch(/沈眉(?!\|)/)
})
