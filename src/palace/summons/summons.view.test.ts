/*
 * Plays summons and quick growth through the game and compares what the client shows and holds
 * with what is there after a reload. Most cases set up the consort with mid 201 in prepare, then
 * summon once, ten times or a hundred times and let time pass until the rows or scenes are
 * through. Where chance matters, the set-up or a fixed draw decides whether a child or a skill
 * comes.
 */
import { expect, test, vi } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fz_skill, fz_zt } from '#core/names/palace'
import { Tools } from '#core/tools/Tools'
import { consort_with, open_growth, ready_to_summon, summon } from '#dev/member/consorts'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import { ties_of } from '#dev/server/ties'

/**
 * Item ids: a summon costs one TABLET, the skills bring VOUCHER, and quick growth is paid with
 * WATER and brings NOTES.
 */
const TABLET = 1008
const WATER = 1025
const VOUCHER = 617
const NOTES = 902

const consort = () => retrv('PalaceProxy').get_curr_mn_bymid(201)
/**
 * Taken before and after a reload. If the client had booked something twice or not at all, its own
 * figures would differ from those loaded from the server.
 */
const standing = () => ({
  consort: [consort()?.pet, consort()?.status, consort()?.haizi],
  children: [retrv('PalaceProxy').hzs_list1.length, retrv('PalaceProxy').res_hzs[0]],
  things: [TABLET, VOUCHER].map((id) => Tools.get_item_num(id)),
  money: [itemtype.YINBI, itemtype.YBAO].map((type) => Tools.get_item_num(0, type)),
})

test('a summon that brings a child tells its favour and the birth; she rests until it is shortened', async () => {
  // With true the summon brings a child, with false none comes.
  const game = await enter('m1', { prepare: ready_to_summon(true) })
  const tablets = Tools.get_item_num(TABLET)
  await summon(game, 0)
  expect(game.part('AVGView')).toMatchObject({ adata: { pet: 5, new_yun: true } })
  await game.tap('跳过')
  // The tip comes 1000 ms after the newborn is shown, so the time has to pass before it can be
  // read.
  await game.pass(1000)
  expect(game.text('TuJianTip')).toBe('苏折柳 皇嗣承其血脉')
  await game.tap('ShowHzDataView.ok_b')
  expect([consort()?.status, Tools.get_item_num(TABLET)]).toEqual([fz_zt.zyz, tablets - 1])
  // Closing the newborn's popup ends the delay of the tips.
  expect(retrv('PalaceProxy')).toMatchObject({ _cur_zj_data: undefined, tips_delayed: false })
  expect(retrv('PalaceProxy').hzs_list1[0]?.qizhi).toMatch(/^[1-5]$/)
  const after = standing()
  await game.reload()
  expect(standing()).toEqual(after)

  // She is resting, so this summon is refused with a floating text.
  await summon(game, 0)
  expect(game.page.floats().at(-1)).toBe('该侍君正在休养')
  // One request does not have to end the rest; after two she is well.
  for (const _ of [1, 2]) {
    Tools.cs_data({ t: OZ_NETS.CS_YXD_SPEED, mid: 201 })
    await game.pass(2000)
  }
  expect([consort()?.status, retrv('PalaceProxy').yxd_jiasu_num]).toEqual([fz_zt.well, 3])
})

test('a birth that is read to its end leads back to the consort, as do her bonds', async () => {
  const game = await enter('m1', { prepare: ready_to_summon(true) })
  await game.tap('后宫', 'pssbyxd', 'cards.paged.list.0', 'fpaiz_b')
  // At most 60 turns, so that a popup that does not come fails the test instead of hanging it. A
  // turn taps only while AVGView is open, as the scenes between have no tap_r to offer.
  for (let turns = 0; turns < 60 && !game.shown.includes('ShowHzDataView'); turns++) {
    await game.pass(2000)
    if (game.shown.includes('AVGView')) await game.tap('tap_r')
  }
  expect(game.shown).toContain('GuideNewAniScreen')
  await game.tap('ShowHzDataView.ok_b')
  expect([game.shown.at(-1), retrv('PalaceProxy').get_curr_mn()?.status]).toEqual(['YXDQueen', fz_zt.zyz])
  await game.tap('jiban_b', 'JFengScreen.back_b')
  expect(game.shown).toEqual(['YXDQueen'])
})

test('a hundred summons: skills stop at their limits, and all that they bring is booked once', async () => {
  const game = await enter('m1', { prepare: ready_to_summon(false) })
  const vouchers = Tools.get_item_num(VOUCHER)
  // The second argument picks the kind of summon: 0 is one, 1 is ten, 2 is a hundred.
  await summon(game, 2)
  await game.pass(6000)
  // five of her line's skill, ten of her own
  expect(Tools.get_item_num(VOUCHER) - vouchers).toBe(15)
  // The two skills may be told in either order, and the s flag lets the dots run across lines.
  expect(game.text('YXDYjzjAlert')).toMatch(/5\/5.*10\/10|10\/10.*5\/5/s)
  const after = standing()
  await game.reload()
  expect(standing()).toEqual(after)
})

test('one who is good at apologies brings her closer to friends, ten times a day', async () => {
  const game = await enter('m1', {
    prepare(visit) {
      ready_to_summon(false)(visit)
      // Comes after ready_to_summon and works on the same visit, so that the skill is added to a
      // consort who is already prepared.
      consort_with(201, { skill: [fz_skill.bnsf], skill_level: [1] })(visit)
    },
  })
  const { world, player } = game.visit
  const closeness = () => ties_of(world, player).reduce((sum, { tie }) => sum + tie.qinmi, 0)
  const before = closeness()
  // Each draw through chance.next now gives 0. finally puts the real one back even if the summon
  // fails, or later cases would draw 0 as well.
  const luck = vi.spyOn(chance, 'next').mockReturnValue(0)
  await summon(game, 2).finally(() => luck.mockRestore())
  await game.pass(6000)
  expect(game.text('YXDYjzjAlert')).toMatch(/与.+宫中的.+结下情谊/)
  // The draws of all hundred summons are alike, yet the sum grows by 10: the limit of the day
  // stops it.
  expect(closeness() - before).toBe(10)
})

test('ten again takes the place of the last ten; a child ends them, and only what took place is paid', async () => {
  const game = await enter('m1', { prepare: ready_to_summon(false) })
  const tablets = Tools.get_item_num(TABLET)
  const gold = Tools.get_item_num(0, itemtype.YBAO)
  await summon(game, 1)
  await game.pass(5000)
  await game.tap('again_b')
  // Two batches of ten cost 20 tablets, and the second is shown in the same kind of popup.
  expect([tablets - Tools.get_item_num(TABLET), game.shown.includes('YXDYjzjAlert')]).toEqual([20, true])
  // The tablets were enough, so no gold was taken in their place.
  expect(Tools.get_item_num(0, itemtype.YBAO)).toBe(gold)

  // A second member from the same start. tablets was counted in the first visit, so the figure
  // below holds only because both begin with the same number.
  const parent = await enter('m1', { prepare: ready_to_summon(true) })
  await summon(parent, 1)
  await parent.pass(1000)
  // The first summon brings the child and ends the batch, so 1 tablet is paid and not 10.
  expect([tablets - Tools.get_item_num(TABLET), parent.sees('喜得皇嗣，苏折柳需休养一阵')]).toEqual([1, true])
})

test('gifts keep their word: a free summon, a sure child of another line, half the rest; the birth uses one of each', async () => {
  const game = await enter('m1', {
    // jplj_res lies 999 seconds ahead, which makes the summon free. The counters start at 1, 2 or
    // 5, so that each can be seen to fall by exactly one.
    prepare: (visit) =>
      consort_with(201, { jplj_res: visit.now + 999, is_birth: 1, is_num: 1, daoju1: 2, daoju2: 5, viking: 2 })(visit),
  })
  const tablets = Tools.get_item_num(TABLET)
  await summon(game, 0)
  await game.tap('跳过', 'ShowHzDataView.ok_b')
  // The same checks run on what the client booked itself, and then on what it loads after the
  // reload.
  for (const _ of ['at once', 'after a reload']) {
    expect(consort()).toMatchObject({ status: fz_zt.zyz, is_birth: 0, is_num: 0, daoju1: 1, daoju2: 4, viking: 1 })
    expect(Tools.get_xuetong_info(retrv('PalaceProxy').hzs_list1[0] ?? {})).toMatchObject({ wenhua: 8, daishu: 1 })
    // The rest that remains, in hours. One digit of precision allows a difference of less than
    // 0.05, which is three minutes.
    expect(((consort()?.zyz_time ?? 0) - Tools.s_time) / 3600).toBeCloseTo(2, 1)
    expect(Tools.get_item_num(TABLET)).toBe(tablets)
    await game.reload()
  }
})

test('quick growth buys as many uses as she can pay, up to the limit of the day', async () => {
  const game = await enter('m1', {
    // 5 of WATER pay for one use at 4 each, so the first purchase is bounded by her stock and not
    // by the limit.
    prepare: ({ player }) => Object.assign(bag(player), { [WATER]: 5, [NOTES]: 0, [TABLET]: 50 }),
  })
  const counts = () => [WATER, NOTES, TABLET].map((id) => Tools.get_item_num(id))
  const use = async () => {
    await game.tap('item_list.0.use_b', 'AlertView.ok_b')
    await game.pass(5000)
    await game.tap('YXDKSZJAwardAlert.ok_b')
  }
  await open_growth(game)
  await use()
  expect(counts()).toEqual([1, 24, 50])
  // The count starts at 1 and goes up by 10 twice, so 21 are bought for 2 tablets each: 50 - 42 =
  // 8.
  await game.tap('buy_b', 'right10_b', 'right10_b', 'BuyAlertView.ok_b')
  await use()
  // She held 1 + 21 = 22, enough for 5 uses, but 4 were left of the day's 5: 22 - 16 = 6. Five
  // uses at 24 notes make 120.
  expect(counts()).toEqual([6, 120, 8])
  await game.reload()
  await open_growth(game)
  // The limit is reached, also after a reload, so the tap brings a floating text and no question.
  await game.tap('item_list.0.use_b')
  expect([counts(), game.page.floats().at(-1)]).toEqual([[6, 120, 8], '次数已用完'])
})

test('a rest does not use up the opening, a batch does; while its rows come, the cross only shows them all', async () => {
  const game = await enter('m1', {
    prepare(visit) {
      ready_to_summon(false)(visit)
      consort_with(201, { dew_num: 4 })(visit)
    },
  })
  const palace = retrv('PalaceProxy')
  // The first expectation also checks that somebody was resting; otherwise show_fz_dia would be
  // skipped and the flag would prove nothing.
  const [resting] = palace.get_mn_list('', ({ status }) => status === fz_zt.zyz)
  if (resting) palace.show_fz_dia({ fz: resting }, false)
  expect([Boolean(resting), palace.zhaojian_flag]).toEqual([true, true])
  await summon(game, 1)
  expect([palace.zhaojian_flag, consort()?.dew_num]).toEqual([false, 0])
  // The daily task is told of the ten summons in one notice.
  expect(game.page.bodies('DAYTASK_FINISH')).toContainEqual({ id: 44, num: 10 })
  // No time has passed since the summon, so the rows are still coming: this tap shows them all
  // with again_b, and the second one closes the popup.
  await game.tap('YXDYjzjAlert.close_b')
  expect([game.shown.at(-1), game.sees('again_b'), game.sees('宠爱+5')]).toEqual(['YXDYjzjAlert', true, true])
  await game.tap('YXDYjzjAlert.close_b')
  expect(game.shown).not.toContain('YXDYjzjAlert')
})
