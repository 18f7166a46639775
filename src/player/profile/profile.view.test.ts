/*
 * Plays the profile pages through as a member would, by tapping and typing, and then compares the
 * shown texts, the switches or the state in the proxies. What a test needs beforehand is stubbed
 * before `enter` or handed to it as `prepare`.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'
import { wounds } from '#dev/server/looks'

const PORTRAIT = 'top_ui.tx_ui'

test('her signature and settings outlast a reload, and a gift code brings its pack', async () => {
  const game = await enter()
  await game.tap(PORTRAIT)
  await game.type('qm_et', '伞借你')
  // The effects are tapped twice: the first question is declined and the second accepted, so both
  // ways out of it are walked.
  await game.tap('voice_ui.switch_ui', 'fight_ui.switch_ui', '再想想', 'fight_ui.switch_ui', '确定关闭')
  const settings = () =>
    ['voice_ui', 'fight_ui', 'music_ui'].map((id) => Reflect.get(game.part(`${id}.switch_ui`), 'selected'))
  // The music was not touched and stands as the control: it must still be on.
  expect(settings()).toEqual([false, false, true])
  await game.reload()
  await game.tap(PORTRAIT)
  expect([game.text('qm_et'), settings()]).toEqual(['伞借你', [false, false, true]])

  await game.tap('礼包码')
  await game.type('input_et', 'xinqing')
  await game.tap('DHMAlert.ok_b', 'DHMAlert.close_b', 'MyInfoView.title_bar')
  // Taken after the code was accepted and before the mail is claimed, so the 200 must come from
  // the claim.
  const gold = Tools.get_item_num(0, itemtype.YBAO)
  await game.tap('邮件', '礼包已送到', '领取')
  expect(Tools.get_item_num(0, itemtype.YBAO)).toBe(gold + 200)
})

// `test.each` spreads each row into arguments, so the second row is wrapped once more to pass its
// list whole as `line`.
test.each([['健康游戏，适度娱乐'], [['健康游戏', '适度娱乐']]])(
  "the platform's line %j is switched off for good",
  async (line) => {
    vi.stubGlobal('oz_plat', line)
    // Runs even if an expectation fails, so the stubbed line does not leak into the tests after
    // it.
    onTestFinished(() => void vi.unstubAllGlobals())
    const game = await enter()
    const is_on = () => Reflect.get(game.part('fd_ui.switch_ui'), 'selected')
    await game.tap(PORTRAIT)
    expect(is_on()).toBe(true)
    await game.tap('fd_ui.switch_ui')
    await game.reload()
    await game.tap(PORTRAIT)
    expect(is_on()).toBe(false)
  },
)

test('the first other name is free, and after three days the next one takes a card', async () => {
  const game = await enter('m1', { prepare: (visit) => give(visit, item(OZ_ITEM.gmjquan)) })
  const rename = async (name: string) => {
    await game.tap('rename_b')
    // A refused request opens no popup, and the helper then stops, leaving the message to be
    // checked.
    if (!game.shown.includes('XGSRenamePop')) return
    await game.type('input_et', name)
    await game.tap('XGSRenamePop.ok_b')
  }
  await game.tap(PORTRAIT)
  await rename('柳如烟')
  expect(game.page.floats().at(-1)).toBe('该名字已被使用')
  // The popup stays open after a name that is taken, so it is closed before the next attempt.
  await game.tap('XGSRenamePop.close_b')
  await rename('听雨')
  await game.tap('ShengZhiAlert.ok_b')
  expect([retrv('GameProxy').user_name, game.text('MyInfoView.name_t')]).toEqual(['听雨', '听雨'])
  await rename('观雪')
  expect(game.page.floats().at(-1)).toBe('改名冷却中，请过几日再试')
  await game.tap('曾用名')
  // One entry, her first name: the refused attempts have left no trace.
  expect(retrv('GameProxy').own_info?.old_names).toEqual([{ name: '沈知微' }])
})

test('wounds show until they are healed, for zijin or by time', async () => {
  const game = await enter('m1', { prepare: (visit) => wounds(visit, 3700) })
  const player = retrv('GameProxy')
  const zijin = Tools.get_item_num(0, itemtype.ZIJIN)
  // `user_avatar` tells of the wounds while `user_avatar0` keeps 1, the avatar that she has again
  // after healing.
  expect([player.user_avatar, Number(player.user_avatar0)]).toEqual(['shps', 1])
  await game.tap(PORTRAIT, 'hf_b', 'SHPSHFAlert.ok_b')
  await game.settle(2000)
  expect([Number(player.user_avatar), player.avatime_over, game.sees('疗养')]).toEqual([1, 0, false])
  // Healing with 3700 left costs 20.
  expect(Tools.get_item_num(0, itemtype.ZIJIN)).toBe(zijin - 20)
})

test("a place in the rankings leads to another player's page, and back to that ranking", async () => {
  const game = await enter()
  await game.tap('排行', '等级')
  // The whole text is kept, so that the way back can be compared with the same ranking and not
  // just the same screen.
  const ranking = game.text()
  await game.tap('洪听螺 > tx_ui')
  expect([game.shown, game.text('title_bar')]).toEqual([['OtherScreen'], '洪听螺的宫殿'])
  await game.tap('back_b')
  expect([game.shown, game.text()]).toEqual([['ActyPHScreen'], ranking])
  await game.tap('back_b', PORTRAIT)
  expect(game.shown).toEqual(['MainScreen', 'MyInfoView'])
})

test('whoever is her friend is not asked to become one, though her page of the list has not come', async () => {
  const FRIEND = '雨停再说'
  const game = await enter('old1')
  await game.tap('排行', '等级', `${FRIEND} > tx_ui`)
  expect(game.text('title_bar')).toBe(`${FRIEND}的宫殿`)
  // The button for adding a friend must be absent although her own friend list was not opened.
  expect(game.text()).not.toContain('加好友')
})

test('the ranking that she has chosen last stays, though the one before it is answered later', async () => {
  const game = await enter()
  await game.tap('排行')
  // The answer for the levels is held up, so that she can choose the children's tab before it
  // arrives.
  game.server.faults.add(OZ_NETS.CS_RANK_INFO, 'late')
  await game.touch('等级')
  await game.pass(500)
  await game.tap('tab_ui > 子女')
  // Place 2 in `RANKINGS` is the children's; the late answer for the levels would have brought the
  // heads of place 1.
  expect(game.text('ActyPHScreen.ranks')).toContain(Lang.ranking_heads[2])
})
