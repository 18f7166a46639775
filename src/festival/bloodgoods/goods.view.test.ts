/*
 * Walks through story, packs, bag and daily gifts, and checks where each tap leads and what the
 * proxies then hold. Table rows are replaced within a test to get a certain case, and act 390 is
 * the one whose packs change with them. Order matters there: a table must be set before the view
 * that reads it is opened or its button tapped.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { book_payment } from '#dev/server/ledger'

/** What some packs bring holds one of several things; only the second is the event's own. */
const COMMON_BOX = 11_383
const BOX = 971

test('a chapter of a festival is read, its award follows, and the next one opens', async () => {
  const game = await enter('act71', { prepare: (visit: Visit) => deed(visit, 'fuben1', 40) })
  await game.tap('更多', '活动', '限时', '沙上留名', '往事', '阅读', 'AVGView > 跳过', 'PRewardAlert.ok_b')
  // The award alert is closed by now, and chapter 1 is booked as taken.
  expect([game.shown, retrv('Acty75Proxy').acty_of(71).boxes_id]).toEqual([['MsjAvgScreen'], [1]])
  // A tap on the title reads the chapter a second time; the screen must be back without another
  // award alert.
  await game.tap('沙上的名字', 'AVGView > 跳过')
  expect(game.shown).toEqual(['MsjAvgScreen'])
  // Chapter 1 is done, so this button belongs to the next chapter, which must have opened.
  await game.tap('阅读')
  expect(game.shown.at(-1)).toBe('AVGView')
})

test('the activity of two blood lines leads to its tasks, story, packs, fund and bag, and back', async () => {
  const game = await enter('act178', { prepare: (visit: Visit) => book_payment(visit, 30) })
  expect(game.at_login).toEqual([])
  await game.tap('更多', '活动', '限时', '双脉之约', 'AVGView > 跳过', '福利', '一键领取', 'PRewardAlert.ok_b')
  expect(retrv('Acty2Proxy').check_acty_by_type(178)).toBe('17800')
  await game.tap('Acty139AwardScreen.close_b', '往事', '领取', 'PRewardAlert.ok_b', 'MsjAvgScreen.back_ui')
  expect([game.shown, retrv('Acty139Proxy').acty_of(178).boxes_id]).toEqual([['Acty139Screen'], [1]])
  await game.tap('基金', '领取', 'AlertView > 一键领取', 'PRewardAlert.ok_b', 'ActyJijinScreen.back_b', '行囊')
  expect(game.shown).toEqual(['Acty139PackageScreen'])
  await game.tap('back_b')
  // After the reload the way has no story to skip, and the claimed chapter must still be known.
  await game.reload()
  await game.tap('更多', '活动', '限时', '双脉之约')
  expect([game.shown, retrv('Acty139Proxy').acty_of(178).boxes_id]).toEqual([['Acty139Screen'], [1]])
})

test('an activity whose server also sells gift packs has them in its shop, and explains them', async () => {
  const main = { state: 2, act_id: 390, pickNum: 0, point: 0, childAddNum: 0, charing_num: 0, boxes_id: [] }
  // An answer with `gift_buy`, even an empty list, is what marks a server that sells packs.
  const game = await enter('act390', { answers: { CS_ACTY75_MAIN: { ...main, gift_buy: [] } } })
  await game.tap('更多', '活动', '限时', '潮来又有信', '商店')
  expect(game.shown).toEqual(['Acty75Screen', 'Acty146Libao'])
  // The award names three things as type, id and number, and both boxes have type 4. The fourth
  // rule has to pick the second box and not simply the first of that type.
  set_table('ACTY146_LIBAO', [{ act_id: 390, type: 2, normal_award: `2#0#60|4#${COMMON_BOX}#1|4#${BOX}#1` }])
  set_table('ITEMAWARDS', [{ item: COMMON_BOX }, { item: BOX }])
  await game.tap('Acty146Libao.sm_b')
  const rules = game.text('GeneralExplainAlert')
  expect(rules).toContain(`3、珍稀兑换需消耗${Tools.get_item_name(4, 90_002)}`)
  expect(rules).toContain(`4、打开${Tools.get_item_name(4, BOX)}`)
})

test('a blood line that comes back sells its large packs beside its wares, or usual packs; afterwards only wares', async () => {
  const game = await enter('act390')
  const usual = [1, 2].map((type) => ({
    id: type,
    act_id: 390,
    type,
    name: `礼包${type}`,
    normal_award: '2#0#60',
    price: 6,
  }))
  // Returns the known labels that occur on the tabs, in the order of `Lang`; so the lists below
  // check which tabs there are, not how they are arranged.
  const tabs = async (gongshi: boolean) => {
    await game.open('Acty146Libao', { act_id: 390, gongshi })
    const shown = game.text('Acty146Libao.tab_ui')
    await game.tap('Acty146Libao.close_b')
    return Lang.acty153114.filter((txt: string) => shown.includes(txt))
  }
  const [chosen, daily, money, things, own] = Lang.acty153114
  set_table('ACTY146_LIBAO', usual)
  // With the usual packs alone, the flag `gongshi` decides: false gives the two pack tabs, true
  // the two tabs of wares.
  expect([await tabs(false), await tabs(true)]).toEqual([
    [chosen, daily],
    [money, things],
  ])
  // One further pack with `paixu` 100 is enough to change the answer for false: wares and a tab of
  // its own replace the usual pair.
  set_table('ACTY146_LIBAO', [...usual, { ...usual[0], id: 3, paixu: 100 }])
  expect(await tabs(false)).toEqual([money, things, own])
  await game.open('Acty146Libao', { act_id: 390 })
  await game.tap(things)
  // The usual pack of type 2 must now be found under the things.
  expect(game.text('shop')).toContain('礼包2')
})

test('of the gifts for each day one for nobles leads to the shop, one for a payment only says what is missing', async () => {
  const game = await enter('act71')
  // Two gifts for the same day: `step` 0 puts the first on the tab for nobles, 9999 the second on
  // the tab for payments.
  set_table('ACTY97SIGN', [
    { id: 1, act_id: 71, day: 1, vip: 14, step: 0, award: '1#0#5' },
    { id: 2, act_id: 71, day: 1, vip: 0, step: 9999, award: '1#0#5' },
  ])
  await game.open('Acty97AwardAlert', { act_id: 71 })
  await game.tap('充值礼', 'claim_b')
  // The alert stays on top and a floating text is all that comes; the shop must not open from
  // here.
  expect([game.shown.at(-1), game.page.floats().at(-1)]).toEqual(['Acty97AwardAlert', Lang.schong04])
  await game.tap('贵族礼', 'claim_b')
  expect(game.shown.at(-1)).toBe('ShopAlert')
})
