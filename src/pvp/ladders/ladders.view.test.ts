/*
 * Walks through the arenas as a player would, by taps on texts and named parts, and checks the
 * windows shown, their texts and the state in the proxies. Each test enters a game of its own as a
 * named member, some with a changed profile or with replaced server answers. Where a state is hard
 * to reach by play, such as a place on the ladder, it is written straight into the proxy before
 * the walk goes on.
 */
import { expect, onTestFinished, test } from 'vitest'
import { last_battle } from '#battle/state/reports'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fit_stage } from '#core/tools/screen'
import { Tools } from '#core/tools/Tools'
import { view_queue } from '#core/views/view_queue'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { profile } from '#dev/server/profile'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { JJCNewMainScreen } from './JJCNewMainScreen'

test('she fights her way onto the ladder and stands there after a reload', async () => {
  const game = await enter('old1')
  // Asked anew at each check, so that it gives the state of that moment, also after the reload.
  const ladder = () => retrv('JingJiProxy').classic
  // The window's name before the last text is needed because the same text was tapped just before
  // to get there.
  await game.tap('京城', '竞技场', 'JJCEnter > 竞技场')
  expect(game.shown).toEqual(['JJCNewMainScreen'])
  // Kept from before the fight, because the win should give her exactly this opponent's rank.
  const [target] = ladder().opponents
  await game.tap('挑战')
  await fight(game)
  expect(game.shown).toEqual(['JJCNewMainScreen'])
  expect([ladder().rank, ladder().chances]).toEqual([target?.rank, 4])
  await game.reload()
  await game.open('JJCNewMainScreen')
  expect(game.text('ladder_ui')).toContain(ladder().rank_text)
  expect(ladder().rank).toBe(target?.rank)
})

test('of opponents whose data come while a window loads she fights the one whom she sees', async () => {
  const game = await enter('old1')
  const ladder = () => retrv('JingJiProxy').classic
  await game.open('JJCNewMainScreen')
  const { opponents } = ladder()
  // The data of each opponent are asked for without a tap, so several answers compete for the one
  // cur_enemy.
  for (const { user_id } of opponents) Tools.cs_data({ t: OZ_NETS.CS_JJC_INFO, to_id: user_id, type: 2 })
  Tools.pop_view('JJCLogAlert')
  clock.step(1000)
  // Proves that the window is still loading after the step; otherwise the test would not cover
  // answers that come during a load.
  expect(view_queue.loadScreen).toBe('JJCLogAlert')
  await game.settle()
  // Read before the fight, so that it is the rank of the opponent then on display, with which the
  // result is compared.
  const { rank } = retrv('JingJiProxy').cur_enemy
  await fight(game)
  expect([ladder().rank, ladder().chances]).toEqual([rank, 4])
})

test('when the phone is turned, the opponents have the height of the new stage', async () => {
  const game = await enter('old1')
  await game.open('JJCNewMainScreen')
  const { list } = game.part<JJCNewMainScreen>('JJCNewMainScreen').ladder_ui
  // Places without an element add nothing, and a set with a single height means that all the
  // elements drawn are equally high.
  const heights = () => new Set(list.data.flatMap((_, place) => list.element(place)?.height ?? []))
  const [before = 0] = heights()
  fit_stage(1040)
  // The stage is shared by the tests, so its height is put back even when an expectation fails.
  onTestFinished(() => fit_stage(1280))
  app.stage.emit('resize')
  // The stage shrinks from 1280 to 1040, and the opponents must give up the whole difference of
  // 240.
  expect([...heights()]).toEqual([before - 240])
})

test('she fights what is left at once, and things that she buys bring more challenges', async () => {
  const game = await enter('old1')
  const ladder = () => retrv('JingJiProxy').classic
  await game.open('JJCNewMainScreen')
  await game.tap('挑战')
  await fight(game)
  await game.tap('一键挑战', 'AlertView.ok_b', 'JJCYJTZView.ok_b')
  // The first fight leaves 4 challenges, and fighting all at once uses these 4, which makes 5
  // fought and 0 left.
  expect([ladder().chances, ladder().fought]).toEqual([0, 5])
  // With no challenges left the same button leads to the offer to buy, not to a fight.
  await game.tap('一键挑战', 'AlertView.ok_b', 'JJCBuyAlert.buy_b', 'BuyAlertView.ok_b', 'PRewardAlert.ok_b')
  expect(ladder().bought).toBe(1)
  await game.tap('PackUseItemView.ok_b')
  // Buying alone is not enough for this: the challenges are counted after the thing has been used
  // from the pack.
  expect(ladder().chances).toBe(5)
})

test('a declaration that she has changed is kept or dropped as she says, and can be taken back', async () => {
  const game = await enter('old1')
  const told = () => retrv('JingJiProxy').classic.declaration
  const write = async (text: string, ...taps: string[]): Promise<string> => {
    await game.open('JJCXuanYanAlert')
    await game.type('input_et', text)
    await game.tap(...taps)
    return told()
  }
  // Closing with changed words asks first, and a yes sends them.
  expect(await write('以武会友', 'JJCXuanYanAlert.close_b', 'AlertView.ok_b')).toBe('以武会友')
  // A no drops the new words, so the ones saved before still stand.
  expect(await write('天下无敌', 'JJCXuanYanAlert.close_b', 'AlertView.exit_b')).toBe('以武会友')
  // The ok button saves without a question, and an empty text counts as a valid declaration.
  expect(await write('', 'JJCXuanYanAlert.ok_b')).toBe('')
  expect(game.shown).toEqual(['MainScreen'])
})

test('three teams fight for a place on the ladder of the empress', async () => {
  const game = await enter('old1')
  const ladder = () => retrv('JingJiProxy').empress
  await game.tap('京城', '竞技场', 'JJCEnter > 女皇竞技场')
  expect(game.shown).toEqual(['NHJJCMainScreen'])
  await game.tap('挑战', 'JJCQueAlert > 挑战')
  await fight(game, 'AlertView.ok_b')
  expect(game.shown).toEqual(['NHJJCMainScreen'])
  // The three teams together use up one challenge, not three.
  expect(ladder().chances).toBe(4)
})

test('who has one team hears that two are missing, and sees her heroes after the defeat', async () => {
  const game = await enter('new1', { prepare: ({ player }) => void Object.assign(profile(player), { guide: null }) })
  await game.open('NHJJCMainScreen')
  await game.tap('挑战', 'JJCQueAlert > 挑战')
  // The text says that two teams are still missing; she may go on all the same.
  expect(game.text('AlertView')).toContain('还缺2队')
  await game.tap('AlertView.ok_b')
  // The battle is passed in steps until its result shows, with a limit of 900 so that a battle
  // that never ends cannot hang the test.
  for (let turn = 0; turn < 900 && !game.sees('FightResult2View.ok_b'); turn++) await game.pass(1000)
  expect(last_battle()?.fighters).toHaveLength(3)
})

test('arenas between servers open from a level on, and say so before; the other ladders wait for nobody', async () => {
  const game = await enter('m1', { prepare: ({ player }) => void Object.assign(profile(player), { user_lv: 20 }) })
  const asked = () => game.page.sent(OZ_NETS.CS_KFJJC_MAIN).length
  const visit = async (level: number, arena: string) => {
    // Set in the proxy directly, so one game can try several levels without entering again.
    retrv('GameProxy').user_lv = level
    await game.open('JJCEnter')
    await game.tap(`JJCEnter > ${arena}`)
  }
  const before = asked()
  for (const [level, arena, text] of [
    [34, '跨服竞技场', Lang.kfjjc011[0]],
    [49, '修罗场', Lang.kfjjc210[0]],
    [54, '昼夜竞技', Lang.kfjjc300[0]],
  ] as const) {
    await visit(level, arena)
    // The entrance stays on top and the last message names the arena's own condition.
    expect([game.shown.at(-1), game.page.floats().at(-1)]).toEqual(['JJCEnter', text])
  }
  // The refusals must come before any request for the arena's data is sent.
  expect(asked()).toBe(before)
  // One level more than the 34 refused above is enough, and now exactly one request goes out.
  await visit(35, '跨服竞技场')
  expect(asked()).toBe(before + 1)
  await visit(20, '女皇竞技场')
  expect(game.shown).toEqual(['NHJJCMainScreen'])
})

test('a win between servers brings its points several times and shows who she was', async () => {
  const game = await enter('act515')
  const arena = () => retrv('JingJiProxy')
  await game.tap('京城', '竞技场', 'JJCEnter > 竞技场', '跨服竞技')
  // Without a place on her own ladder she is turned away with a message.
  expect(game.page.floats()).toContain(Lang.arena_unplaced)
  // Any place within the ladder opens the contest, so she is given one without fighting for it.
  arena().classic.take({ rank: 40 })
  await game.tap('跨服竞技')
  expect(game.text('JJCXZAlert')).toContain(retrv('GameProxy').get_serd_name())
  // The list of servers cannot be left at once, so the tap must wait.
  await game.settle(3500)
  await game.tap('知道了')
  expect(game.text('ladder_ui')).toContain(Lang.rival_masked)
  await game.tap('挑战')
  await fight(game)
  expect([arena().contest().points > 0, arena().contest_battles_left()]).toEqual([true, 2])
  // Only beaten rivals have a state other than 0, and the first of them should now be shown by
  // name.
  const [strongest] = arena()
    .contest()
    .rivals.filter(({ state }) => state)
  expect(game.text('ladder_ui')).toContain(strongest?.name)
})

test("the empress' arena has an empty store until the server tells of it", async () => {
  // An empty answer leaves out every field, so the counter must fall back to 0 by itself.
  const game = await enter('old1', { answers: { CS_NHJJC_MAIN: {} } })
  await game.open('NHJJCMainScreen')
  expect(game.text('store_t')).toBe('0')
})

test('the ranking tells how strong the others are, the log who attacked whom; revenge begins there', async () => {
  const info = { name: '云初', avatar: 100_003, level: 60 }
  const fight = (id: number, user_id: number, to_id: number, sl: number) => {
    return { id, user_id, to_id, sl, gaibian: 0, time: 0, playback: 5, rank: 40, type: 2, info }
  }
  // The default is worked out at each call, so her id is read when the log is asked for, after she
  // has entered; that is why CS_JJC_LOG is answered by a function.
  const fights = (own = Number(Main.USER_ID)) => [
    fight(1, 9007, own, 2),
    fight(2, 9007, own, 3),
    fight(3, own, 9008, 2),
  ]
  const game = await enter('old1', {
    answers: {
      CS_JJC_LOG: () => ({ list: fights() }),
      CS_JJC_PAIHANG: { list: [{ ...info, user_id: 9007, rank: 1, query: 123_456 }] },
    },
  })
  await game.open('JJCNewMainScreen')
  await game.tap('排行')
  expect(game.text('JJCPaiHangAlert')).toContain('123,456')
  await game.tap('JJCPaiHangAlert.close_b')
  await game.tap('战报')
  // In the order of the list, sl 2 is a loss when 9007 attacks her but a win when she attacks
  // 9008: it tells how the attacker fared.
  expect(game.text('JJCLogAlert').match(/[胜败]/g)).toEqual(['败', '胜', '胜'])
  await game.tap('JJCLogRender > tx_ui')
  await game.tap('JJCDetailAlert.revenge_b')
  expect(game.shown.at(-1)).toBe('JJCQueAlert')
})

test('the hall of the contest takes one like', async () => {
  const game = await enter('act515')
  await game.tap('京城', '竞技场', 'JJCEnter > 竞技场')
  retrv('JingJiProxy').classic.take({ rank: 40 })
  await game.tap('跨服竞技')
  await game.settle(3500)
  await game.tap('知道了', '名人堂', 'like_b', 'like_b')
  // The second tap on the same button gets another message than the first, since one like is all
  // she has.
  expect(game.page.floats().slice(-2)).toEqual([Lang.xscb18, Lang.xscb14])
  await game.tap('查看全榜', '赫连驼 > tx_ui')
  expect(game.shown).toEqual(['OtherScreen'])
  // Looking at a player replaces the windows, and going back must bring the ranking up again.
  await game.tap('back_b')
  expect(game.shown.at(-1)).toBe('JJCKFRankAlert')
})
